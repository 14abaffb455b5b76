namespace Ostrevan.Client;

/// <summary>One battle: who waits there and how strong they are, against the hero. The player steps through the enemies.</summary>
public partial class MetroTileBattleDetails : RequestListener
{
    const float FadeSeconds = 0.15f;

    BattleDetails details = BattleDetails.Nobody;

    public MetroTile? MetroTile { get; set; }
    public TWImage? FrameImage { get; set; }
    public Label? LevelLabel { get; set; }
    /// <summary>Chooses between summary and details.</summary>
    public VyrnToggle? DetailsToggle { get; set; }
    public CanvasGroupController? SummaryGroup { get; set; }
    public CanvasGroupController? DetailsGroup { get; set; }
    public CycleValueInt? ChapterSelector { get; set; }
    public Label? HeroGearScoreText { get; set; }
    public EnemyGearScoreDisplay? EnemyGearScore { get; set; }
    public SceneObject? GearScoresGroup { get; set; }
    public TWText? CharacterNameText { get; set; }
    public Label? SummaryChallengeDifficultyText { get; set; }
    public Graphic? SummaryChallengeDifficultyPanel { get; set; }
    public EnemyDifficultyBadge? EnemyDifficultyBadge { get; set; }
    public bool EnableEnemyBadge { get; set; } = true;
    /// <summary>The enemy as a figure, where no other part of the screen shows it.</summary>
    public ConversationCharacterLoader? CharacterPreview { get; set; }
    public CycleValueInt? CharacterSelector { get; set; }
    public CharacterList? CharacterDisplayList { get; set; }
    public PrebattlePhobiaPromptDisplay? PhobiaWarningDisplay { get; set; }

    public HeroResource? Hero { get; private set; }
    public BattleData? BattleData { get; private set; }
    public GearScoreData? GearScoreData { get; private set; }
    /// <summary>The mini-boss and the boss stand last.</summary>
    public int[] EnemyIds { get; private set; } = [];
    public int CurrentEnemyId { get; private set; }
    public int CurrentEnemyLevel { get; private set; }

    /// <summary>The player looks at another enemy, which is as strong as in the battle.</summary>
    public event Action<CharacterDataProgress?>? EnemyShown;

    /// <summary>A battle of the story, a skirmish or a dungeon.</summary>
    /// <param name="difficulty">Below 0 the battle's own score tells.</param>
    public void SetData(VyrnMenu? owner, HeroResource hero, BattleData battleData, int difficulty, int playerCount = 1,
        MetroTile.Config? layoutConfig = null)
    {
        var band = battleData.GetGearScoreDataForBattle(difficulty, hero.Level);
        var level = battleData.EnemyIds?.Length == 1 ? band.EnemyLevels![^1] : band.Level;
        var enemies = difficulty < 0
            ? MeasuredScores.OfStory(battleData, hero.Level) : MeasuredScores.OfChoice(battleData.BattleType, band, hero.Level);
        Show(owner, hero, battleData, band, enemies, level, playerCount, isLiveEvent: false, layoutConfig);
    }

    /// <summary>A battle of a live event or a hunt; without an event nobody is shown.</summary>
    /// <param name="enemies">None where only their level tells how strong they are.</param>
    public void SetData(VyrnMenu? owner, HeroResource hero, GearScoreData battleGearScore, int playerCount, LiveEventData? eventData,
        MetroTile.Config? layoutConfig = null, EnemyGear? enemies = null) => Show(
            owner, hero, eventData == null ? null : DataManager<BattleData>.Get(eventData.BattleId), battleGearScore,
            enemies ?? battleGearScore.GearScoreMax, battleGearScore.Level,
            playerCount, isLiveEvent: eventData != null, layoutConfig);

    /// <summary>A battle that is drawn by rules.</summary>
    public void SetData(VyrnMenu? owner, HeroResource hero, BattleRuleSetData ruleSetBattleData, BattleDifficultyData difficulty,
        int playerCount = 1, MetroTile.Config? layoutConfig = null)
    {
        var (_, band) = difficulty.GetGearScoreForBattle(ruleSetBattleData);
        var score = MeasuredScores.OfStop(ruleSetBattleData, difficulty, hero.Level);
        Show(owner, hero, ruleSetBattleData.CreateMapBattle(), band, score, band.Level, playerCount, isLiveEvent: false, layoutConfig);
    }

    /// <summary>After the hero has put on something else.</summary>
    public virtual void RefreshDisplay()
    {
        if (Hero == null) return;
        HeroGearScoreText?.SetLocalizedText(Hero.GetGearScore());
        EnemyGearScore?.RefreshHeroGearScore(Hero.GetGearScore());
        UpdateChallengeText(EnemyGearScore?.CachedEnemyGearScore ?? 0, Hero.GetGearScore());
    }

    public void SetTheme(int colorScheme, bool instant) => MetroTile?.SetTheme((ShopColorScheme)colorScheme, instant);
    public void InitChapterSelector(int initValue, int exclusiveMax, int minValue) =>
        ChapterSelector?.Init(initValue, exclusiveMax, minValue);
    public void SetFrameImageAddress(string address) => FrameImage?.SetImageAddress(address);
    /// <summary>Of all who may come.</summary>
    public int[] GetCharacterIds() => CharacterDisplayList?.GetCharacterIds() ?? [];
    public CharacterPreviewDetailedMenu.DetailedInitData? DescribeEnemy(int id) => details.DescribeEnemy(id);
    public BattleChallengeDifficulty GetBattleChallengeDifficulty() => EnemyGearScore?.Difficulty ?? BattleChallengeDifficulty.Easy;
    public void ToggleSetDetailsActive(bool active)
    {
        if (active) ShowDetails();
        else ShowSummary(instant: false);
    }

    public void ShowSummary(bool instant)
    {
        DetailsGroup?.Deactivate();
        if (!instant)
        {
            Fade(DetailsGroup, SummaryGroup);
            return;
        }
        DetailsToggle?.SetWithoutNotify(false);
        DetailsGroup?.SetAlpha(0);
        SummaryGroup?.SetAlpha(1);
        SummaryGroup?.Activate();
    }

    public void ShowDetails()
    {
        SummaryGroup?.Deactivate();
        Fade(SummaryGroup, DetailsGroup);
    }

    static void Fade(CanvasGroupController? leaving, CanvasGroupController? coming)
    {
        leaving?.BeginFade(leaving.Alpha, 0, FadeSeconds);
        coming?.BeginFade(coming.Alpha, 1, FadeSeconds, coming.Activate);
    }

    void Show(
        VyrnMenu? owner, HeroResource hero, BattleData? battle, GearScoreData band, EnemyGear enemyScore, int level, int playerCount,
        bool isLiveEvent, MetroTile.Config? layout)
    {
        (Hero, BattleData, GearScoreData, EnemyIds) = (hero, battle, band, battle?.GetAllEnemyIds() ?? []);
        var heroScore = hero.GetGearScore();
        HeroGearScoreText?.SetLocalizedText(heroScore);
        EnemyGearScore?.SetEnemyGearScore(enemyScore, heroScore);
        UpdateChallengeText(enemyScore.GearScore, heroScore);
        LevelLabel?.SetLocalizedText("[LV_N]", level);
        PhobiaWarningDisplay?.SetData(owner, battle);
        details = BattleDetails.Of(battle, band, playerCount, isLiveEvent);
        CharacterDisplayList?.SetCharacters(details.Certain, details.DrawnCount, details.Possible);
        if (layout != null) MetroTile?.SetLayout(layout);
        CharacterSelector?.Object.SetActive(EnemyIds.Length > 1);
        if (EnemyIds.Length > 1) CharacterSelector?.Init(0, EnemyIds.Length, 0);
        SetCharacterDataByIndex(0);
    }

    void UpdateChallengeText(int enemyGearScore, int heroGearScore)
    {
        var challenge = GameVariables.GetBattleChallengeDifficulty(heroGearScore, enemyGearScore);
        SummaryChallengeDifficultyText?.SetLocalizedText("[CHALLENGE_DIFFICULTY_N]", $"[CHALLENGE_DIFFICULTY_{challenge:00}]".Localize());
        if (SummaryChallengeDifficultyPanel.Exists())
            SummaryChallengeDifficultyPanel.Color = ColorPaletteManager.GetColor($"ChallengeDifficulty_{challenge:00}");
    }

    /// <summary>Who is feared looks different from now on, and the hero may put something on in a window above.</summary>
    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.EquipItem, Requests.EquipSpell) && Object.ActiveInHierarchy) RefreshDisplay();
        if (!sync.Is(Requests.ChangePhobiaSetting) || CurrentEnemyId == 0) return;
        CharacterDisplayList?.Scroller.RefreshActiveCells();
        ShowFigure(DataManager<CharacterData>.Get(CurrentEnemyId));
    }

    // One enemy after the other, from the strongest on.

    public void CycleSetCharacterPreviewIndex(int index) => SetCharacterDataByIndex(index);

    public void SetCharacterDataByIndex(int characterIndex)
    {
        if (EnemyIds.Length == 0) return;
        var place = EnemyIds.Length - 1 - characterIndex;
        CurrentEnemyId = EnemyIds[place];
        // Where some are drawn by lot, nobody's place is that in the list.
        CharacterListItem.Data[] all = details.DrawnCount > 0 ? [.. details.Certain, .. details.Possible] : [];
        CurrentEnemyLevel = Array.Find(all, enemy => enemy.Id == CurrentEnemyId)?.Level ?? FindLevel(place);
        LevelLabel?.SetLocalizedText("[LV_N]", CurrentEnemyLevel);
        CharacterNameText?.SetTextFade(LocalizationCodesUtility.GetCharacterName(CurrentEnemyId));
        var character = DataManager<CharacterData>.Get(CurrentEnemyId);
        ShowFigure(character);
        if (!EnableEnemyBadge || EnemyDifficultyBadge == null || character == null) return;
        // Its own level is that of the battle's first difficulty.
        EnemyDifficultyBadge.SetData(character, CurrentEnemyLevel, (EnemyDifficultyType)BattleData!.PlayerFacingDifficulty);
        SetFrameImageAddress(AssetAddressUtility.EnemyDifficultyFrame(character, BattleData.PlayerFacingDifficulty));
    }

    /// <summary>In a live event any of the common enemies comes first.</summary>
    int FindLevel(int place) => BattleData!.BattleType == BattleData.Type.LiveEvent && place < EnemyIds.Length - 1
        ? GearScoreData!.EnemyLevels![0]
        : GearScoreData!.GetEnemyLevel(place, EnemyIds.Length, BattleData.BattleType);

    void ShowFigure(CharacterData? character)
    {
        EnemyShown?.Invoke(BattleEnemy.Find(BattleData!, GearScoreData!, CurrentEnemyId, CurrentEnemyLevel));
        if (character != null) CharacterPreview?.BeginSetCharacter(character.Id, null, mirror: true, isEpic: character.IsEpic());
    }
}
