namespace Ostrevan.Client;

/// <summary>Scripts to try, by name.</summary>
public sealed class SOLuaScriptsData : DataAsset
{
    public Data[]? LuaScripts { get; set; }

    /// <summary>Of two with the same name the later one counts.</summary>
    public Dictionary<string, string> GetLuaScripts()
    {
        var scripts = new Dictionary<string, string>();
        foreach (var (name, text) in LuaScripts ?? [])
            if (text.Exists()) scripts[name] = text.Text;
        return scripts;
    }

    public readonly record struct Data(string Name, TextAsset? TextAsset);
}
