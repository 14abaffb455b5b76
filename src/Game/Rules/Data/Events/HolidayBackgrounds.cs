namespace Ostrevan;

/// <summary>Pictures that fit what an event's title speaks of.</summary>
static class HolidayBackgrounds
{
    const int DungeonCount = 25;

    static readonly (string[] Keywords, int[] Environments, int[] Dungeons)[] Table =
    [
        (["ST_PAT"], [2, 9, 10, 13, 24], [13]),
        (["EASTER"], [0, 2, 9, 13, 14, 16, 20, 24, 25], [11, 13]),
        (["GOLDEN"], [4, 11, 13, 14, 16, 18, 20, 23, 25, 30, 35], [4, 7, 10, 11]),
        (["CINCO"], [4, 5, 6], [1, 13]),
        (["VALENTINE"], [20, 26, 32, 33, 34, 35, 36], [0, 10, 11, 12]),
        (["DRAGON"], [31, 32, 33], [3, 5, 10]),
        (["INDEPENDENCE", "BASTILLE"], [6], []),
        (["BIRTHDAY", "ANNIVERSARY"], [], [0]),
        (["HALLOWEEN"], [1, 4, 19, 21, 22, 24], [2, 8, 14, 15]),
        (["CLOWN"], [6, 26, 27, 29, 30, 34], [15]),
        (["PIRATE"], [], [10]),
        (["THANKSGIVING", "TURKEY"], [6, 26, 29, 30, 34], [1, 7, 11, 13]),
        (["CHRISTMAS", "HOLIDAYS"], [11, 15, 17], [3]),
    ];

    /// <summary>The first row counts that the title speaks of; events take its pictures in turn.</summary>
    public static string Choose(string title, int eventId)
    {
        var (_, environments, dungeons) = Array.Find(Table, row => row.Keywords.Any(
            keyword => title.ContainsCaseInsenitive(keyword, StringComparison.OrdinalIgnoreCase)));
        if (environments == null)
            return AssetAddressConstants.DungeonBackground(Math.Abs(eventId) % DungeonCount + 1);
        string[] pictures =
        [
            .. environments.Select(AssetAddressConstants.EnvironmentRenderBackground),
            .. dungeons.Select(AssetAddressConstants.DungeonBackground),
        ];
        return pictures.CycledGet(Math.Abs(eventId));
    }
}
