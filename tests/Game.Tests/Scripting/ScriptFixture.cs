/*
 * Gives scripting tests a LuaManager and the machine under VmId, built in the constructor and torn
 * down in Dispose. As xUnit creates an instance per test, globals do not carry over.
 */
using Lua;

namespace Ostrevan.Game.Tests.Scripting;

/// <summary>A Lua machine for each test.</summary>
public abstract class ScriptFixture : IDisposable
{
    protected const int VmId = 5;

    protected readonly LuaManager manager = new();
    protected readonly TWScript script;

    protected ScriptFixture() => script = manager.GetVM(VmId);

    public void Dispose()
    {
        manager.DestroyAllVMs();
        manager.CleanUp();
    }

    protected LuaValue Run(string source) => script.Run(source, "Test.lua");

    protected static string MessageOf(Action action) => Assert.ThrowsAny<Exception>(action).Message;
}
