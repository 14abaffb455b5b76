using Newtonsoft.Json;

namespace Ostrevan.Game.Tests.Content;

/// <summary>Reads content files the way the game does, but notes what the game would skip in silence.</summary>
sealed class ContentFolder(List<Fault> faults)
{
    /// <summary>The names of the files of a folder, without their extension.</summary>
    public static IEnumerable<string> Names(string folder, string extension) =>
        Directory.EnumerateFiles(Path.Combine(ContentFiles.Folder, folder), "*" + extension)
            .Select(file => Path.GetFileName(file)[..^extension.Length]).Order(StringComparer.Ordinal);

    public Table<T> Table<T>(string name, Func<T, string> nameOf) =>
        new(name, Json<T[]>($"{name}.json") ?? [], nameOf);

    /// <summary>None when the file cannot be read.</summary>
    public T? Json<T>(string address, params JsonConverter[] converters) where T : class
    {
        var settings = new JsonSerializerSettings
        {
            Converters = converters,
            MissingMemberHandling = MissingMemberHandling.Error,
            SerializationBinder = new AdventureDataSerializationBinder(),
            TypeNameHandling = TypeNameHandling.Auto,
            Error = (_, error) =>
            {
                if (error.CurrentObject != error.ErrorContext.OriginalObject) return;
                faults.Add(new Fault("rule", address, "the file", error.ErrorContext.Error.Message));
                error.ErrorContext.Handled = true;
            },
        };
        return JsonUtility.DeserializeObject<T>(ContentFiles.Read(address), settings);
    }

    /// <summary>The recipes of a file, without those that cannot be read.</summary>
    public List<ResourceRecipe> Recipes(string address)
    {
        var recipes = new List<ResourceRecipe>();
        var parser = new RecipeParser();
        var tokens = parser.Tokenize(ContentFiles.Read(address));
        while (SkipTo(TokenType.PointyL) is { } start)
            try
            {
                recipes.Add(parser.ExpectRecipe(tokens));
            }
            catch (Exception fault) when (fault is FormatException or ArgumentException or KeyNotFoundException)
            {
                var end = parser.Peek(tokens) is { } next ? $" before \"{next.Value}\"" : "";
                faults.Add(new Fault("rule", address, $"line {start.Line + 1}", fault.Message + end));
            }
        return recipes;

        Token? SkipTo(string type)
        {
            while (parser.Peek(tokens) is { } token && token.Type != type) tokens.Dequeue();
            return parser.Peek(tokens);
        }
    }
}
