using System.Runtime.CompilerServices;
using Reltor;

namespace Ostrevan;

static class TestCulture
{
    /// <summary>As every program of the game begins, so that the tests hold under any system language.</summary>
    [ModuleInitializer]
    internal static void Use() => PlainCulture.Use();
}
