namespace Ostrevan;

/// <summary>A tourney of players against players, as the server describes it.</summary>
[BlobPack]
public class PvPTourneyData
{
    public enum TourneyType
    {
        Open = 0,
        Restricted = 1,
        Elite = 2,
        Count = 3,
    }

    public string? EnterCostRecipeNameBase = "";
    [BlobPack] public TourneyType Type;
    [BlobPack] public long TourneyId;
    [BlobPack] public string? Name;
    [BlobPack] public long StartDate;
    [BlobPack] public long EndDate;
    [BlobPack] public ResourceChange[]? EnterCost;

    /// <summary>The element and the weapon kind that heroes are restricted to, if any.</summary>
    [BlobPack] public ElementType TourneyElement = ElementType.None;
    [BlobPack] public string? TourneyWeapon = "";
    [BlobPack] public int LevelRequirement = 1;
    [BlobPack] public int[]? RewardTierPointRequirement;
    public string? TierRewardsRecipeBase;
    public string? LeaderboardRewardsRecipeBase;

    ShopColorScheme _colorScheme = ShopColorScheme.None;

    public ShopColorScheme ColorScheme
    {
        get
        {
            if (_colorScheme == ShopColorScheme.None)
                _colorScheme = TourneyElement == ElementType.None
                    ? ShopColorScheme.Teal
                    : TourneyElement.ToColorScheme();
            return _colorScheme;
        }
    }

    /// <summary>The same tourney, at another time.</summary>
    public PvPTourneyData Repeat(long id, long start, long end)
    {
        var repeated = (PvPTourneyData)MemberwiseClone();
        repeated.TourneyId = id;
        repeated.StartDate = start;
        repeated.EndDate = end;
        return repeated;
    }

    public bool IsActive(long date) => date >= StartDate && date < EndDate;
}
