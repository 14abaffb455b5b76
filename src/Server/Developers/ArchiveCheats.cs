namespace Ostrevan.Server.Developers;

/// <summary>What developers may do about past seasons.</summary>
static class ArchiveCheats
{
    /// <param name="values">An amount, or the ids of seasons.</param>
    /// <returns>None for other cheats.</returns>
    public static IEnumerable<ResourceChange>? Find(string cheat, int[] values) => (cheat, values) switch
    {
        ("AddAncientCoins", [var amount]) => [new ChangeIntAdd("AncientCoin", amount)],
        ("GainArchiveAccess", _) =>
            values.Where(IsSeason).Select(season => new ChangeBitArrayFlagAdd(ResourceCache.SeasonPassOwned, season)),
        ("RemoveArchiveAccess", _) =>
            values.Where(IsSeason).Select(season => new ChangeBitArrayFlagRemove(ResourceCache.SeasonPassOwned, season)),
        _ => null,
    };

    static bool IsSeason(int id) => SeasonDataManager.Get(id) != null;
}
