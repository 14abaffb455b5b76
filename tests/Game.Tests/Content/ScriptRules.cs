using Lua;

namespace Ostrevan.Game.Tests.Content;

/// <summary>Scripts have to run, and to name what there is.</summary>
static class ScriptRules
{
    public static void Check(AuthoredContent content)
    {
        using var names = new ScriptNames(content.Known.StatusEffects.Values);
        foreach (var address in content.Known.Scripts.Values.Order(StringComparer.Ordinal))
        {
            var (file, script) = ($"Lua/{address}", ContentFiles.Read($"Lua/{address}"));
            try
            {
                foreach (var (line, message) in names.FindFaults(script)) Note(file, AuthoredContent.Text($"line {line}"), message);
            }
            catch (LuaCompileException broken)
            {
                Note(file, "the whole file", broken.Message);
            }
        }

        void Note(string file, string place, string message) => content.Faults.Add(new Fault("rule", file, place, message));
    }
}
