namespace Ostrevan.Client.Tests.Core;

public sealed class FolderTests
{
    const string Root = "/src/Client/";

    /// <summary>From below to above: each uses only itself and what stands before it.</summary>
    static readonly string[] order =
    [
        "Core", "Platform", "Net", "Presentation", "Widgets",
        .. ((string[])[
            "Settings", "Help", "Cheats", "Conversations", "News", "WorldMap",
            "Heroes", "Pause", "Social", "Friends", "Chat",
            "Inventory", "Chests", "Rewards", "Shop",
            "Rooms", "Prologue", "Results", "Battles", "Story", "Adventure", "Versus",
            "Party", "Kingdom", "Mail",
            "Tavern", "Bounties", "Events", "LiveEvents", "QuestPass", "Season",
            "Today", "Hub", "Links",
        ]).Select(static feature => "Features/" + feature),
        "Battle", "Tools", "Start",
    ];

    /// <summary>What may be used from below all the same, and why.</summary>
    static readonly Dictionary<string, string> exceptions = new()
    {
        ["MessageDialog"] = "What stands in for a platform's services has no screens of its own.",
        ["BenchmarkUtilities"] = "The player's switches for automatic play act at once, also in a battle.",
    };

    [Fact]
    public void NothingUsesWhatStandsAboveIt()
    {
        using var source = new SourceReferences(typeof(Client).Assembly);
        var upward = (from use in source.Read()
                      let above = use.To.MinBy(LevelOf)!
                      where LevelOf(use.From) < LevelOf(above) && !above.Contains("/obj/")
                      let type = ClassOf(use.Used as Type ?? use.Used.DeclaringType!)
                      select (Type: type, Text: $"{NameOf(use.From)} uses {type} of {NameOf(above)}")).Distinct().ToList();

        var wrong = upward.Where(use => !exceptions.ContainsKey(use.Type)).Select(use => use.Text).Order().ToArray();
        Assert.True(wrong.Length == 0, string.Join('\n', wrong));
        Assert.Equal(exceptions.Keys.Order(), upward.Select(use => use.Type).Distinct().Order());
    }

    static string ClassOf(Type type) => type.DeclaringType is { } outer ? ClassOf(outer) : type.Name.Split('`')[0];

    /// <summary>A folder without a place stands below all, so that whatever it uses is named.</summary>
    static int LevelOf(string file) => Array.FindIndex(order, folder => NameOf(file).StartsWith(folder + '/', StringComparison.Ordinal));

    static string NameOf(string file) => file[(file.IndexOf(Root, StringComparison.Ordinal) + Root.Length)..];
}
