namespace Ostrevan.Client;

/// <summary>A ranking with what each place wins. Who is not on it stands below.</summary>
public sealed class LeaderboardMenu : VyrnMenu
{
    public const string Address = AssetAddressConstants.Menu_Leaderboard;
    const float Width = 1000, ListHeight = 560;

    public required LeaderboardList Leaderboard { get; init; }
    public required Label TitleLabel { get; init; }
    public required Label HelpLabel { get; init; }
    public required LeaderboardListEntry UnrankedPlayerEntry { get; init; }

    [Template(Address)]
    static SceneObject Build()
    {
        var title = Kit.Heading("");
        var unranked = LeaderboardListEntry.Template.Build().GetComponent<LeaderboardListEntry>()!;
        var menu = new LeaderboardMenu
        {
            TitleLabel = title, HelpLabel = Kit.Text("", alignment: Anchor.MiddleCenter), Leaderboard = LeaderboardList.Create(),
            UnrankedPlayerEntry = unranked,
        };
        return Kit.Popup(title, menu, Width, menu.HelpLabel.Object, menu.Leaderboard.Object.Sized(height: ListHeight), unranked.Object);
    }

    [Sample]
    static InitData CreateSample(Member member)
    {
        string[] names = ["Odo", "Marigold", "Pim", "Hester", "Wat"];
        ILeaderboardEntry[] rows = [.. names.Select((name, rank) => new LiveEventLeaderboardEntry
            { MemberId = rank + 1, Name = name, Points = 5_000 - 700 * rank, Rank = rank })];
        var prize = new ResourceRecipe("", [new ChangeNavigate(1, new CheckIntLte("Rank", 2))], [new ChangeIntAdd("Gem", 50)]);
        return new("[LEADERBOARDS_HEADER]", "", rows, [prize], -1, new LeaderboardList.Data(
            new LiveEventLeaderboardEntry { MemberId = member.MemberId, Name = member.Name, Points = 240, Rank = -1 }));
    }

    public override void LoadData(MenuData? menuData)
    {
        var given = menuData!.As<InitData>();
        TitleLabel.SetLocalizedText(given.Title);
        HelpLabel.SetLocalizedText(given.HelpText);
        var startIndex = 0;
        Leaderboard.SetData([.. given.LeaderboardEntries.Select((entry, index) => new LeaderboardList.Data(
            entry, GetLeaderboardRewardsForRank(given.LeaderboardRewards, entry.Rank, ref startIndex), index == given.FocusOnDataIndex))],
            this);
        if (given.FocusOnDataIndex > 0) Leaderboard.SetInitialDataIndex(given.FocusOnDataIndex);
        UnrankedPlayerEntry.Object.SetActive(given.UnrankedPlayerEntryData != null);
        if (given.UnrankedPlayerEntryData is { } own)
        {
            UnrankedPlayerEntry.SetData(own, this);
            UnrankedPlayerEntry.SetHighlighted(true);
        }
        base.LoadData(menuData);
    }

    /// <summary>The way to a player's profile leads through here.</summary>
    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == MenuMessages.ShowMember.Name) CloseMenu();
        return base.OnControllerEvent(message, data);
    }

    /// <param name="startIndex">Where the search begins, and then where it has ended: for ranks that rise.</param>
    public static ResourceChange[]? GetLeaderboardRewardsForRank(IReadOnlyList<ResourceRecipe> recipes, int rank, ref int startIndex)
    {
        for (var index = startIndex; index < recipes.Count; index++)
        {
            if (!Fits(recipes[index], rank)) continue;
            startIndex = index;
            return recipes[index].Changes;
        }
        return null;
    }

    /// <summary>A recipe names its ranks in the first record that it looks into.</summary>
    static bool Fits(ResourceRecipe recipe, int rank) =>
        recipe.Requirements?.OfType<ChangeNavigate>().FirstOrDefault()?.Then is not { } checks
        || Array.TrueForAll(checks, check => check is not CheckIntField field || field.Holds(rank));

    /// <param name="focusOnDataIndex">The player's own row; −1 for none.</param>
    public sealed class InitData(
        string title, string helpText, IReadOnlyList<ILeaderboardEntry> leaderboardEntries,
        IReadOnlyList<ResourceRecipe> leaderboardRewards,
        int focusOnDataIndex, LeaderboardList.Data? unrankedPlayerEntryData = null) : MenuData
    {
        public string Title { get; } = title;
        public string HelpText { get; } = helpText;
        public IReadOnlyList<ILeaderboardEntry> LeaderboardEntries { get; } = leaderboardEntries;
        public IReadOnlyList<ResourceRecipe> LeaderboardRewards { get; } = leaderboardRewards;
        public int FocusOnDataIndex { get; } = focusOnDataIndex;
        public LeaderboardList.Data? UnrankedPlayerEntryData { get; } = unrankedPlayerEntryData;
    }
}
