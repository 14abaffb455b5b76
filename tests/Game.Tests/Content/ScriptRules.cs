namespace Ostrevan.Game.Tests.Content;

/// <summary>Scripts have to name what there is, and to run.</summary>
static class ScriptRules
{
    const string Shared = "Shared/";

    public static void Check(AuthoredContent content)
    {
        using var names = new ScriptNames(content.Known.StatusEffects.Values);
        var scripts = content.Known.Scripts.Values.Order(StringComparer.Ordinal)
            .ToDictionary(address => address, address => ContentFiles.Read($"Lua/{address}"));
        var manager = new LuaManager();
        LuaManager.LoadLuaScripts(scripts.Where(script => script.Key.StartsWith(Shared, StringComparison.Ordinal)).ToDictionary());
        foreach (var (address, script) in scripts)
            try
            {
                var faults = names.FindFaults(script).ToArray();
                foreach (var (line, message) in faults) Note(address, AuthoredContent.Text($"line {line}"), message);
                if (faults.Length == 0) manager.LoadLuaScript(manager.GetMasterVM(), script, address);
            }
            catch (Exception broken)
            {
                Note(address, "the whole file", broken.Message);
            }
        manager.CleanUp();

        void Note(string address, string place, string message) =>
            content.Faults.Add(new Fault("rule", $"Lua/{address}", place, message));
    }
}
