namespace Ostrevan;

/// <summary>Templates with which developers set up an account, and what these may choose from.</summary>
public static class AccountUtility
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

    /// <summary>Flags that a template does not offer.</summary>
    public static readonly AccountFlag[] IGNORE_ACCOUNT_FLAGS_DISPLAYS =
    [
        AccountFlag.None, AccountFlag.FirstPurchase, AccountFlag.LoadToAnchorBase, AccountFlag.AllowBountyNotifications,
        AccountFlag.AllowShopNotifications, AccountFlag.SkipRateUsConversation, AccountFlag.StarterPackAUnlocked,
        AccountFlag.StarterPackBUnlocked,
    ];

    public static readonly string[] ACCOUNT_RESOURCES_OPTIONS =
    [
        "Coin", "Gem", "Crown", "Crests", "Honor", "Food", "Ore", "BountyToken",
        ResourceCache.LootTicketResourceName(BattleData.Type.Skirmish),
        ResourceCache.LootTicketResourceName(BattleData.Type.Dungeon),
    ];

    /// <summary>What templates choose from, as far as the game's data is loaded.</summary>
    public class AccountChangerDataUtility
    {
        const int ChestKeyTiers = 5;

        public string[]? QuestChapterListOptions;
        public int[]? QuestChapterListIds;
        public string[]? AccountFlagOptions =
        [
            .. Enum.GetValues<AccountFlag>().Except(IGNORE_ACCOUNT_FLAGS_DISPLAYS).Select(flag => flag.ToString()),
        ];
        public string[]? AccountResources =
        [
            .. ACCOUNT_RESOURCES_OPTIONS,
            .. Enumerable.Range(0, ChestKeyTiers).Select(ResourceCache.GetChestKeyResourceName),
        ];
        public string[]? CharacterOptions;
        public string[]? CharacterGenderOptions;
        public int[]? CharacterIdOptions;
        public int[]? VIPExperienceAmounts;
        public string[]? VIPExperienceOptions;

        public AccountChangerDataUtility()
        {
            AddQuestChapters(DataManager<ChapterQuestData>.Inst?.AllData);
            AddCharacters(CharacterDataManager.GetAllPlayerCharacterData());
            if (GameVariables.Inst == null) return;
            VIPExperienceAmounts = [.. GameVariables.Inst.VIPSpendLevel];
            VIPExperienceOptions = [.. VIPExperienceAmounts.Select((_, level) => $"VIP Level {level}")];
        }

        void AddQuestChapters(ChapterQuestData[]? quests)
        {
            if (quests == null) return;
            // Seasons count their chapters anew.
            QuestChapterListIds =
                [.. quests.Where(quest => quest.ChapterIndex >= 1 && quest.IsStoryQuest).Select(quest => quest.ChapterIndex).Distinct()];
            QuestChapterListOptions = Array.ConvertAll(QuestChapterListIds, chapter => $"Chapter {chapter}");
        }

        void AddCharacters(CharacterData[]? heroes)
        {
            if (heroes == null) return;
            var latestRelease = Utc.GetDate() + GameVariables.Inst.CharacterUnlockLookAheadDate;
            var offered = Array.FindAll(heroes, hero => hero.ReleaseDate <= latestRelease);
            CharacterOptions = Array.ConvertAll(offered, hero => hero.Name());
            CharacterGenderOptions = Array.ConvertAll(offered, hero => hero.Gender ?? "");
            CharacterIdOptions = Array.ConvertAll(offered, hero => hero.Id);
        }
    }
}
