namespace Ostrevan.Client;

/// <summary>Shown before a battle: its name, its place, tips that suit it and, as soon as they are known, the enemies.</summary>
public partial class BattleLoadingMenu : LoadingMenu
{
    double realStartTime;
    EnemyGear? enemies;

    public BattleData? LoadingBattleData { get; private set; }
    public string BackgroundAddress { get; private set; } = "";
    public string BattleType { get; private set; } = "";
    public CharacterList? EnemyList { get; set; }
    public CanvasGroupController? EnemyListCanvasController { get; set; }
    public EnemyGearScoreDisplay? EnemyGearScore { get; set; }
    public Label? BattleNameLabel { get; set; }

    public override void LoadData(VyrnMenu.MenuData? menuData)
    {
        if (menuData is not InitData data)
            throw new ArgumentException($"[BattleLoadingMenu] Invalid menu data type {menuData?.GetType().Name}");
        (realStartTime, BattleType, enemies) = (Engine.Clock.RealTime, data.BattleType, data.Enemies);
        LoadingBattleData = DataManager<BattleData>.Get(data.BattleId);
        BackgroundAddress = data.BackgroundAddress != "" ? data.BackgroundAddress : PlaceOf(data);
        ShowBackground(BackgroundAddress);
        ShowTitle(BattleNameLabel, data.BattleName);
        SetFadeIn(data.FadeInDuration, data.FadeInDelay);
        OnDataLoaded();
    }

    /// <summary>The enemies take the place of the tips when the present tip has had its time.</summary>
    public void SetEnemyBattleData(IReadOnlyList<CharacterDataProgress> enemyProgress, int heroGearScore, int environmentId)
    {
        EnemyList?.SetCharacters(enemyProgress, environmentId);
        EnemyGearScore?.SetEnemyGearScore(
            enemies ?? enemyProgress.Select(enemy => enemy.GearScore).DefaultIfEmpty().Max(), heroGearScore);
    }

    protected override void OnDestroyed()
    {
        ReportLoadTime();
        base.OnDestroyed();
    }

    string PlaceOf(InitData data)
    {
        var environment = data.IsSingleBattle
            ? NetMember?.GetActiveHero()?.GetSingleBattle(data.BattleIndex)?.EnvironmentId
            : LoadingBattleData?.EnvironmentId;
        return environment is { } id ? AssetAddressUtility.EnvironmentRenders(id) : "";
    }

    void ReportLoadTime()
    {
        if (Owner?.GetCurrentRoomController()?.NetClientRoom is ClientRoom_Instance room)
            room.Do_SendGameStartEvent(
                (int)Math.Round(Engine.Clock.RealTime - realStartTime), new SettingsDataUtility.SetingsAnalyticsData().ConvertToJson());
        else Debug.LogWarning("Failed to find ClientRoom_Instance to send load time?");
    }

    /// <summary>Tells what is loaded. Times below 0 leave it to the menu.</summary>
    public new sealed class InitData : MenuData
    {
        InitData()
        {
        }

        /// <summary>Whether <see cref="BattleIndex"/> counts among the active hero's own battles.</summary>
        public bool IsSingleBattle { get; private init; }
        public int BattleId { get; private init; } = -1;
        public int BattleIndex { get; private init; } = -1;

        /// <summary>Empty for the place of the battle.</summary>
        public string BackgroundAddress { get; private init; } = "";
        public float FadeInDuration { get; private init; } = -1;
        public float FadeInDelay { get; private init; } = -1;
        public string BattleType { get; private init; } = "";

        /// <summary>As the screens before have told it; none where only the enemies themselves tell.</summary>
        public EnemyGear? Enemies { get; private set; }

        /// <summary>The key of a text.</summary>
        public string BattleName { get; private init; } = "";

        public InitData Against(EnemyGear? enemies)
        {
            Enemies = enemies;
            return this;
        }

        /// <summary>For the next battle of a story. It has the name of its part.</summary>
        public static InitData OfStory(int battleId, QuestProgressResource story, int heroLevel, int difficulty = 0)
        {
            story.GetNextProgress(out var questId, out var flags);
            var name = LocalizationCodesUtility.QuestChapterPartName(questId, QuestData.GetPartIndexByFlag(flags));
            return CreateInitData(battleId, -1, -1, BattleData.Type.Regular, name)
                .Against(MeasuredScores.OfStory(DataManager<BattleData>.Get(battleId), heroLevel, difficulty));
        }

        public static InitData CreateInitData(
            int battleId, float fadeInDuration, float fadeInDelay, BattleData.Type battleType, string battleName) => new()
            {
                BattleId = battleId, FadeInDuration = fadeInDuration, FadeInDelay = fadeInDelay,
                BattleType = battleType.ToString(), BattleName = battleName,
            };

        public static InitData CreateInitData(
            string backgroundAddress, float fadeInDuration, float fadeInDelay, BattleData.Type battleType, string battleName) =>
            CreateInitDataWithCustomBattleType(backgroundAddress, fadeInDuration, fadeInDelay, battleType.ToString(), battleName);

        public static InitData CreateSingleBattleInitData(
            int battleIndex, float fadeInDuration, float fadeInDelay, BattleData.Type battleType) => new()
            {
                IsSingleBattle = true, BattleIndex = battleIndex, BattleId = BattleData.BASE_BATTLE_ID + battleIndex,
                FadeInDuration = fadeInDuration, FadeInDelay = fadeInDelay, BattleType = battleType.ToString(),
            };

        public static InitData CreateInitDataWithCustomBattleType(
            string backgroundAddress, float fadeInDuration, float fadeInDelay, string battleType, string battleName) => new()
        {
            BackgroundAddress = backgroundAddress, FadeInDuration = fadeInDuration, FadeInDelay = fadeInDelay,
            BattleType = battleType, BattleName = battleName,
        };

        public static InitData CreateLiveEventInitData(
            string backgroundAddress, float fadeInDuration, float fadeInDelay, LiveEventType eventType, string battleName) =>
            CreateInitDataWithCustomBattleType(backgroundAddress, fadeInDuration, fadeInDelay, eventType.ToString(), battleName);
    }

    const string OwnTip = "UNIQUE_";
    const float OwnTipChance = 0.1f, EnemyFadeTime = 0.25f;

    protected override string GetNewLoadingTipBase(string avoidBase)
    {
        if (EnemyList is { HasCharacterData: true })
        {
            ShowEnemies();
            return "";
        }
        if (LoadingBattleData != null && IsNewTip(OwnTip + LoadingBattleData.Id, avoidBase)) return OwnTip + LoadingBattleData.Id;

        var typeTip = OwnTip + BattleType.ToUpperInvariant();
        var isWanted = !UserPreferences.PuzzleGame.GetHasPlayedGameTypeBefore(BattleType) || Random.Shared.NextSingle() < OwnTipChance;
        if (!isWanted || !IsNewTip(typeTip, avoidBase)) return base.GetNewLoadingTipBase(avoidBase);
        UserPreferences.PuzzleGame.SetHasPlayedGameTypeBefore(BattleType, true);
        return typeTip;
    }

    static bool IsNewTip(string tip, string avoidBase) =>
        tip != avoidBase && LocalizationManager.Inst?.EntryExists(LocalizationCodesUtility.GetLoadingTip(tip)) == true;

    void ShowEnemies()
    {
        TipsHandle.Kill();
        EnemyListCanvasController?.BeginSetActivatedStateAndFade(activated: true, EnemyFadeTime, onlyRaycasts: false);
    }
}
