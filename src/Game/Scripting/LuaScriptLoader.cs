namespace Ostrevan;

/// <summary>Answers "require" from the script texts that the game has loaded, never from files.</summary>
public sealed class LuaScriptLoader(
    Func<string, bool> doesScriptExist, Func<string, string> resolveModuleName, Func<string, string> getScript)
    : ILuaModuleLoader
{
    public bool Exists(string moduleName) => doesScriptExist(resolveModuleName(moduleName));

    public ValueTask<LuaModule> LoadAsync(string moduleName, CancellationToken cancellationToken = default) =>
        new(new LuaModule(moduleName, getScript(resolveModuleName(moduleName))));
}
