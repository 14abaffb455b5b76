namespace Ostrevan;

public static partial class AccountUtility
{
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
            var chapters = quests.Where(quest => quest.ChapterIndex >= 1 && quest.IsStoryQuest);
            QuestChapterListIds = [.. chapters.Select(chapter => chapter.ChapterIndex)];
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
