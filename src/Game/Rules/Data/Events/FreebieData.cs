namespace Ostrevan;

/// <summary>A gift that can be collected once, for some days.</summary>
public class FreebieData : IGameData
{
    /// <summary>Also the number of its bit in the account's flags of collected gifts.</summary>
    public int Id;
    public long StartDate;

    /// <summary>In days.</summary>
    public long Duration = 30;
    public string? RecipeName;
    public string? AltCollectText;
    public string? Heading;
    public string? Subheading;
    public string? PreviewTitle;
    public int MinLevel = -1;

    /// <summary>The days before the start on which it is shown already.</summary>
    public int PreviewDays = 30;
    public int PreviewMainRewardIndex = -1;
    public string? PreviewIconAddress;
    public string? SkinIconOverride;
    public string[]? RequiredPlatforms;

    public long EndDate => StartDate + Duration * TimeUtility.SECONDS_IN_DAY;

    public int GetId() => Id;

    public bool IsAvailableOnPlatform(PlatformType platform) =>
        RequiredPlatforms is not { Length: > 0 }
        || RequiredPlatforms.Contains(platform.ToString(), StringComparer.InvariantCultureIgnoreCase);
}

public class FreebieDataManager : DataManager<FreebieData>
{
    public static FreebieDataManager? InstType => Inst as FreebieDataManager;

    public static void AddFreebies(string? freebieDataJson, string dataHash) =>
        Instance.AddData(freebieDataJson, dataHash);

    /// <summary>The first gift that the member can collect now or later, once it is shown. Those behind it wait, even
    /// when they are shown earlier.</summary>
    public FreebieData? GetNextFreebieData(long date, Member member)
    {
        var next = Array.Find(AllData ?? [], freebie =>
            freebie.EndDate >= date
            && freebie.IsAvailableOnPlatform(member.GetCurrentPlatform())
            && freebie.MinLevel <= member.HighestHeroLevel
            && !member.HasCollectedFreebie(freebie.Id));
        return next != null && date >= next.StartDate - next.PreviewDays * TimeUtility.SECONDS_IN_DAY ? next : null;
    }
}
