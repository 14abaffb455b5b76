using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Ostrevan.Game.Tests.Content;

/// <summary>What records can name, by kind.</summary>
sealed class References
{
    const string Language = "_enUS.json";

    readonly Dictionary<string, string> drawnElsewhere =
        JObject.Parse(ContentFiles.Read("Sprites/Variants.json"))["Pictures"]!.ToObject<Dictionary<string, string>>()!;

    public References(AuthoredContent content)
    {
        Characters = new("character", content.Characters.Rows.Select(row => row.Id));
        StatBlocks = new("stat block", content.StatBlocks.Rows.Select(row => row.Id));
        Items = new("item", content.Items.Rows.Select(row => row.Id));
        ItemAttributes = new("table of item attributes", content.ItemAttributes.Rows.Select(row => row.Id));
        Spells = new("spell", content.Spells.Rows.Select(row => row.Id));
        Minions = new("minion", content.Minions.Rows.Select(row => row.Id));
        Battles = new("battle", content.Battles.Rows.Select(row => row.Id));
        Chapters = new("chapter", content.Chapters.Rows.Select(row => row.Id));
        Conversations = new("conversation", content.Conversations.Rows.Select(row => row.Id));
        Steps = new("battle or conversation", Battles.Values.Concat(Conversations.Values));
        Seasons = new("season", content.Seasons.Rows.Select(row => row.Id));
        Adventures = new("adventure", content.Adventures.Rows.Select(row => row.Id));
        Tasks = new("task", content.Tasks.Rows.Select(row => row.Id!));
        Recipes = new("recipe", content.Recipes.Rows.Select(row => row.Name));
        Texts = new("text", ContentFolder.Names("Localization", Language)
            .Where(name => !name.Contains("_Conv_", StringComparison.Ordinal)).SelectMany(TextsOf));
        Environments = new("environment", Texts.Values
            .Where(key => key.StartsWith("[SCN_ENV_", StringComparison.Ordinal))
            .Select(key => int.Parse(key[9..^1], CultureInfo.InvariantCulture)));
        Scripts = new("script", Files("Lua", ".lua"));
        StatusEffects = new("status effect", ContentFolder.Names("Lua/StatusEffects", ".lua"));
        Figures = new("figure", ContentFolder.Names("Figures", ".json"));
        Sprites = new("sprite", Files("Sprites", ".svg").Select(path => path[..^4].Replace("/", "[") + "]"), ShowsAnother);
    }

    public Known<int> Characters { get; }
    public Known<int> StatBlocks { get; }
    public Known<int> Items { get; }
    public Known<int> ItemAttributes { get; }
    public Known<int> Spells { get; }
    public Known<int> Minions { get; }
    public Known<int> Battles { get; }
    public Known<int> Chapters { get; }
    public Known<int> Conversations { get; }
    public Known<int> Steps { get; }
    public Known<int> Seasons { get; }
    public Known<int> Adventures { get; }
    public Known<string> Tasks { get; }
    public Known<string> Recipes { get; }

    /// <summary>Texts by their keys, without those that only one conversation uses.</summary>
    public Known<string> Texts { get; }

    /// <summary>An environment exists when it has a name.</summary>
    public Known<int> Environments { get; }
    public Known<string> Scripts { get; }
    public Known<string> StatusEffects { get; }
    public Known<string> Figures { get; }
    public Known<string> Sprites { get; }
    public Known<string> Resources { get; } = new("resource", ResourceCache.TypeHash.Keys);
    public Known<string> Stats { get; } = new("stat", CharacterStatFields.ByName.Keys);

    /// <summary>None when nobody has written them yet.</summary>
    public static Known<string>? TextsOf(ConversationData conversation)
    {
        var name = AuthoredContent.Text($"Tarnwyrd_Conv_{conversation.Id}");
        return ContentFiles.Exists($"Localization/{name}{Language}") ? new Known<string>("text", TextsOf(name)) : null;
    }

    static IEnumerable<string> TextsOf(string name) =>
        JsonUtility.DeserializeObject<Dictionary<string, string>>(
            ContentFiles.Read($"Localization/{name}{Language}"))!.Keys;

    /// <summary>One picture can stand for many sprites: the first rule that fits a sprite names it, or a sprite that has a rule itself.
    /// </summary>
    bool ShowsAnother(string sprite)
    {
        var path = sprite.TrimEnd(']').Replace('[', '/');
        var found = drawnElsewhere.Select(rule => (Match: Regex.Match(path, $"^(?:{rule.Key})$"), rule.Value))
            .FirstOrDefault(rule => rule.Match.Success);
        return found.Match != null && Sprites.Contains(found.Match.Result(found.Value).Split(' ')[0].Replace("/", "[") + "]");
    }

    /// <summary>The addresses of all files below a folder.</summary>
    static IEnumerable<string> Files(string folder, string extension)
    {
        var root = Path.Combine(ContentFiles.Folder, folder);
        return Directory.EnumerateFiles(root, "*" + extension, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(root, file).Replace('\\', '/'));
    }
}
