namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A ranking with long names, huge values, one's own place, and more rewards than fit.</summary>
static class RanksPage
{
    static readonly string[] names =
        ["Aldra", "Tusk the Loud", "Somebody whose parents could not agree on any one name at all", "Old Pim", "Mother Bramble",
            "Winifred", "The Quiet One"];

    static readonly ResourceChange[] prizes =
        [new ChangeIntAdd("Gem", 500), new ChangeIntAdd("Coin", 1_000_000), new ChangeIntAdd("ChestKey4", 1), new ChangeIntAdd("Crown", 50),
            new ChangeIntAdd("Relic3", 2)];

    public static SceneObject Build()
    {
        var list = LeaderboardList.Create(valueLocalizationCode: "[X_N]");
        list.SetData([.. Enumerable.Range(0, 500).Select(rank => new LeaderboardList.Data(
            new Place(rank == 6 ? -1 : rank, 2_000_000_000 / (rank + 1), names[rank % names.Length]), prizes[..Math.Max(0, 5 - rank)],
            rank == 5))], parentMenu: null);
        return Kit.Panel(Kit.Heading("Who went furthest"), Kit.Divider(), list);
    }

    sealed record Place(int Rank, int Value, string EntryName) : ILeaderboardEntry
    {
        public bool IsMember => false;
        public long OwnerId => Rank;
    }
}
