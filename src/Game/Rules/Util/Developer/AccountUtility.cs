namespace Ostrevan;

/// <summary>Templates with which developers set up an account, and what these may choose from.</summary>
public static partial class AccountUtility
{
    static readonly Lazy<AccountChangerDataUtility> CachedAccountChangerData = new(() => new());
    static readonly Lazy<string> CachedAccountChangerJson =
        new(() => JsonUtility.SerializeObject(GetAccountRangeData()));

    public static AccountChangerDataUtility GetAccountRangeData() => CachedAccountChangerData.Value;

    public static string GetAccountRangeDataJson() => CachedAccountChangerJson.Value;

    public static AccountChangerUtility? ConvertJsonToAccountTemplate(string json) =>
        JsonUtility.DeserializeObject<AccountChangerUtility>(json);

    /// <summary>The templates by name.</summary>
    public static Dictionary<string, AccountChangerUtility>? ConvertJsonToAccountTemplateDictionary(string json) =>
        JsonUtility.DeserializeObject<Dictionary<string, AccountChangerUtility>>(json);

    public static AccountChangerDataUtility? ConvertJsonToAccountChangerData(string json) =>
        JsonUtility.DeserializeObject<AccountChangerDataUtility>(json);

    /// <summary>What a template sets; what it leaves out stays as it is.</summary>
    public class AccountChangerUtility
    {
        public string? MemberName;
        public int? CharacterId;
        public int? HeroLevel;
        public (int Lowest, int Highest)? GearLevelRange;
        public (string Flag, bool IsSet)[]? AccountFlags;
        public bool? SkipTutorials;
        public (string Resource, int Amount)[]? BaseResources;
        public int? VIPLevel;
        public int[]? GearLoadoutElements;
        public int? Minions;
        public (int Chapter, int Part, int Step)? QuestProgress;
        public int? FollowerLevel;
        public int? CitadelLevel;
        public int? CohortId;
    }
}
