using Newtonsoft.Json;

namespace Ostrevan.Server;

/// <summary>Reads every authored table, text and script once, so that a damaged one is told of by its name before anybody plays.</summary>
public static class ContentCheck
{
    /// <exception cref="ContentException">One of them is damaged.</exception>
    public static void Run(string folder)
    {
        using var names = new ScriptNames(
            Directory.EnumerateFiles(Path.Combine(folder, "Lua/StatusEffects")).Select(Path.GetFileNameWithoutExtension)!);
        Read(folder, "*.json", SkimJson);
        Read(folder, "*.recipes", text => AccountRecipes.Read(text, now: 0));
        Read(folder, "*.lua", text => LookUp(names, text), part: "Lua");
    }

    static void Read(string folder, string pattern, Action<string> read, string part = "")
    {
        foreach (var path in Directory.EnumerateFiles(Path.Combine(folder, part), pattern, SearchOption.AllDirectories))
            try
            {
                var text = File.ReadAllText(path);
                if (string.IsNullOrWhiteSpace(text)) throw new InvalidDataException("it is empty");
                read(text);
            }
            catch (Exception exception) when (exception is not OutOfMemoryException)
            {
                throw new ContentException(Path.GetRelativePath(folder, path), exception.Message, exception);
            }
    }

    static void LookUp(ScriptNames names, string script)
    {
        foreach (var (line, fault) in names.FindFaults(script)) throw new InvalidDataException($"line {line}: {fault}");
    }

    /// <summary>Finds what breaks off in the middle, too.</summary>
    static void SkimJson(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text));
        reader.Read();
        reader.Skip();
        if (reader.TokenType is not (JsonToken.EndObject or JsonToken.EndArray) || reader.Read())
            throw new JsonException("it is not one whole object or list");
    }
}
