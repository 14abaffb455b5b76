using System.Text.RegularExpressions;
using Tabletop;

namespace Ostrevan.Client.Tests.Core;

/// <summary>Texts on the screen that nobody has written: the player reads their keys.</summary>
static partial class ShownKeys
{
    public static IEnumerable<string> Find(Engine engine) =>
        from root in engine.Scenes.Roots
        from label in root.GetComponentsInChildren<Label>()
        where label.Text.Contains('[') && Key().IsMatch(label.Text)
        select label.Text;

    [GeneratedRegex(@"\[[A-Z][A-Z0-9_:+!?.]{2,}\]")]
    private static partial Regex Key();
}
