using Newtonsoft.Json;
using ErrorEventArgs = Newtonsoft.Json.Serialization.ErrorEventArgs;

namespace Ostrevan.Game.Tests.Content;

/// <summary>Reads content files the way the game does, but notes what the game would skip in silence.</summary>
sealed class ContentFolder(List<Fault> faults)
{
    /// <summary>The names of the files of a folder, without their extension.</summary>
    public static IEnumerable<string> Names(string folder, string extension) =>
        Directory.EnumerateFiles(Path.Combine(ContentFiles.Folder, folder), "*" + extension)
            .Select(file => Path.GetFileName(file)[..^extension.Length]).Order(StringComparer.Ordinal);

    public Table<T> Table<T>(string name, Func<T, string> nameOf)
    {
        var file = name + ".json";
        return new(file, Json<T[]>(file) ?? [], nameOf);
    }

    /// <summary>None when the file cannot be read at all.</summary>
    public T? Json<T>(string address) where T : class
    {
        var settings = new JsonSerializerSettings
        {
            MissingMemberHandling = MissingMemberHandling.Error,
            SerializationBinder = new AdventureDataSerializationBinder(),
            TypeNameHandling = TypeNameHandling.Auto,
            Error = (_, error) => SkipValue(error, address),
        };
        try
        {
            return JsonUtility.DeserializeObject<T>(ContentFiles.Read(address), settings);
        }
        catch (Exception broken) when (broken is JsonException or IOException)
        {
            Note(address, "the whole file", broken);
            return null;
        }
    }

    /// <summary>The recipes of a file, one a line, without those that cannot be read.</summary>
    public IEnumerable<ResourceRecipe> Recipes(string address)
    {
        // Recipes can name earlier ones of their file.
        var parser = new RecipeParser();
        foreach (var (number, line) in ContentFiles.Read(address).Split('\n').Index())
            if (line.Contains('<') && TryRead(parser, line, $"{address}, line {number + 1}") is { } recipe)
                yield return recipe;
    }

    ResourceRecipe? TryRead(RecipeParser parser, string line, string place)
    {
        try
        {
            return parser.ExpectRecipe(parser.Tokenize(line));
        }
        catch (Exception broken) when (broken is FormatException or ArgumentException or KeyNotFoundException)
        {
            Note(place, line.Split('"').ElementAtOrDefault(1) ?? "a recipe", broken);
            return null;
        }
    }

    /// <summary>Goes on behind a value that does not fit its member; a text that is no JSON ends the reading.</summary>
    void SkipValue(ErrorEventArgs error, string address)
    {
        if (error.ErrorContext.Error is not JsonSerializationException fault
            || error.CurrentObject != error.ErrorContext.OriginalObject)
            return;
        Note(address, error.ErrorContext.Path, fault);
        error.ErrorContext.Handled = true;
    }

    void Note(string file, string place, Exception fault) => faults.Add(new Fault("rule", file, place, fault.Message));
}
