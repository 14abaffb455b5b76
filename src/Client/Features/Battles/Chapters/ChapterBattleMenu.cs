using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A battle for each chapter that the player has come to in the story, to be fought as often as they like. Whoever waits there
/// stands before the map.</summary>
public abstract partial class ChapterBattleMenu : WorldMapMenu, IGuideEnemyIdContainer
{
    /// <summary>The first chapter is the prologue.</summary>
    const int FirstChapter = 1;

    TaskHandle activeTutorialHandle;
    /// <summary>On which the chapter and the difficulty are chosen.</summary>
    SceneObject card = null!;

    public SceneObject UnlockedContent { get; private set; } = null!;
    public SceneObject LockedContent { get; private set; } = null!;
    public Label LockedText { get; private set; } = null!;
    public MetroTileDifficulty DifficultyTile { get; private set; } = null!;
    public MetroTileBattleDetails BattleDetailsTile { get; private set; } = null!;
    public MetroTile LootButtonTile { get; private set; } = null!;
    public Label LootableDifficultyText { get; private set; } = null!;
    public VyrnButton StartBattleButton { get; private set; } = null!;
    public HeaderLoadoutItems Equipment { get; private set; } = null!;

    public ChapterQuestData? ChapterData { get; private set; }
    /// <summary>None when nobody waits in the chapter.</summary>
    public BattleData? BattleData { get; private set; }
    /// <summary>Where on the map; -1 without a battle.</summary>
    public int ChapterPartIndex { get; private set; } = -1;
    /// <summary>Neither the story nor the hero has come so far.</summary>
    public bool Locked { get; private set; }

    /// <summary>Kept for as long as the game runs; below 0 at first.</summary>
    protected abstract int ChosenChapterQuestId { get; set; }
    protected abstract BattleData.Type BattleType { get; }
    /// <summary>Ends with the last of the steps.</summary>
    protected abstract (Tutorials.Id Id, Tutorials.StepId[] Steps) Lesson { get; }
    /// <summary>What the last step is about, and what ends it.</summary>
    protected abstract Selectable LessonTarget { get; }

    protected override float CoveredBelow => MapCardLayout.CoveredBelow;
    protected static int ChosenDifficulty => UserPreferences.PuzzleGame.SelectedBattleDifficulty;

    /// <summary>0 when none is open.</summary>
    protected abstract int FindLastChapter(Member member);
    protected abstract (int BattleId, int PartIndex) FindBattle(Member member, ChapterQuestData chapter);
    protected abstract string GetTitle(ChapterQuestData chapter);
    /// <summary>-1 when there is nothing to loot.</summary>
    protected abstract int FindLootDifficulty(Member member);

    public int[] GetEnemyIds() => BattleDetailsTile.GetCharacterIds();
    public CharacterPreviewDetailedMenu.DetailedInitData? DescribeEnemy(int enemyId) => BattleDetailsTile.DescribeEnemy(enemyId);

    public override void LoadData(MenuData? menuData)
    {
        var member = NetMember!;
        var last = FindLastChapter(NetMember!);
        Locked = last < FirstChapter || !member.CanChoose(BattleType);
        if (Locked) LockedText.SetLocalizedText(BattleLock.Explain(member, BattleType));
        else
        {
            DifficultyTile.RefreshDifficulty(this);
            var chosen = DataManager<ChapterQuestData>.Get(ChosenChapterQuestId)?.ChapterIndex ?? FirstChapter;
            // It may be that of another account.
            var chapter = Math.Clamp(chosen, FirstChapter, last);
            SetChapter(chapter);
            BattleDetailsTile.InitChapterSelector(chapter, last + 1, FirstChapter);
            BattleDetailsTile.ShowSummary(instant: true);
            BattleDetailsTile.MetroTile!.SubTitleText!.Object.SetActive(last > FirstChapter);
        }
        UnlockedContent.SetActive(!Locked);
        LockedContent.SetActive(Locked);
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        if (!Locked && ChapterData != null)
        {
            MetroTileDifficulty.LeaveLocked(NetMember);
            SetChapter(ChapterData.ChapterIndex);
            BeginPlaceLitter(LoadMapLitterAsync());
            RefreshData();
            TryRunTutorials();
        }
        base.OnEnter();
    }

    protected override void WorldMapEnvironmentLoaded() => BeginPlaceLitter(LoadMapLitterAsync());

    public void OnButtonSetChapterIndex(int chapterIndex)
    {
        if (chapterIndex == ChapterData?.ChapterIndex) return;
        SetChapter(chapterIndex);
        BeginPlaceLitter(LoadMapLitterAsync());
        RefreshData();
    }

    public void OnButtonDifficultyChanged() => RefreshData();
    public void OnPlayerLoadoutChanged(HeroResource hero) => BattleDetailsTile.RefreshDisplay();

    public void RefreshData()
    {
        if (ChapterData is not { } chapter || NetMember is not { } member || member.GetActiveHero() is not { } hero) return;
        var background = AssetAddressUtility.DungeonBackground(chapter.ChapterIndex);
        if (BattleData != null)
            BattleDetailsTile.SetData(this, hero, Foresee(BattleData, hero), ChosenDifficulty, layoutConfig: new MetroTile.Config
            {
                TitleText = GetTitle(chapter), SubTitleText = "[CHOOSE_CHAPTER]",
                BackgroundImageOverride = BattlePictures.AddressOf(BattleData, isUpright: false),
            });
        LootableDifficultyText.Text = FindLootDifficulty(member) is >= 0 and var loot ? TicketLoot.DescribeDifficulty(loot)
            : "[LOCKED]".Localize();
        LootButtonTile.SetBackgroundImage(background);
        ShowPrices(() => LootButtonTile.SetCostText(new ChangeIntRemove(ResourceCache.LootTicketResourceName(BattleType), -1), member));
        DifficultyTile.RefreshDifficulty(this);
        Equipment.SetData(member);
        StartBattleButton.Interactable = BattleData != null && member.IsDifficultyUnlockedForHero(ChosenDifficulty, hero.Level);
    }

    /// <summary>As it will be fought, with the sign that it has on the map.</summary>
    BattleData Foresee(BattleData battle, HeroResource hero)
    {
        var fight = battle.Match(battle.GetGearScoreDataForBattle(ChosenDifficulty, hero.Level), BattleType);
        fight.PlayerFacingDifficulty = battle.PlayerFacingDifficulty;
        return fight;
    }

    void SetChapter(int chapterIndex)
    {
        ChapterData = StoryQuestDataManager.GetStoryQuestDataFromChapterIndex(chapterIndex);
        if (ChapterData == null) return;
        ChosenChapterQuestId = ChapterData.Id;
        var (battle, part) = FindBattle(NetMember!, ChapterData);
        BattleData = DataManager<BattleData>.Get(battle);
        ChapterPartIndex = part;
    }

    void TryRunTutorials()
    {
        if (activeTutorialHandle.IsRunning || TutorialMenu.TutorialActive || NetMember?.HasCompletedTutorial(Lesson.Id) != false) return;
        activeTutorialHandle = Engine.Tasks.Start(ExplainAsync(), under: Object);
    }

    /// <summary>First the map, then the difficulties, then what sets these battles apart.</summary>
    IEnumerator<Wait> ExplainAsync()
    {
        // Meanwhile one may go elsewhere.
        yield return Wait.While(() => LoadingFader is { Alpha: > 0 } || !IsOwnersActiveMenu(), mayLast: true);
        var width = Engine.Screen.Width;
        var height = Engine.Screen.Height;
        var steps = Lesson.Steps;
        yield return Wait.For(Explain(steps[0], new Vector3(0, height / 3f, 0)));
        // Without the card its ink could not be read.
        yield return Wait.For(
            Explain(steps[1], new Vector3(0, height / 3f, 0), [card, DifficultyTile.DifficultyIcon.Image!.Object], arrowAt: 1));
        yield return Wait.For(
            Explain(steps[2], new Vector3(-width / 4f, 0, 0), [LessonTarget.Object], [LessonTarget], arrowAt: 0, Lesson.Id));
    }

    /// <param name="about">Without anything it is the whole map, which stays light.</param>
    /// <param name="dismissedBy">Without any, a press anywhere leads on.</param>
    /// <param name="arrowAt">Which of the things it is about; none for no arrow.</param>
    IEnumerator<Wait> Explain(
        Tutorials.StepId step, Vector3 place, SceneObject[]? about = null, Selectable[]? dismissedBy = null, int? arrowAt = null,
        Tutorials.Id completed = Tutorials.Id.Invalid) =>
        TutorialMenu.HighlightTutorial(
            step, place, this, about, TutorialMenu.HorizontalAlignments.Center, TutorialMenu.VerticalAlignments.Center,
            arrowAt != null, dismissedBy, fadeEnabled: about != null, showArrowOnlyAtIndex: arrowAt ?? -1,
            enableInputBlocker: dismissedBy == null,
            tutorialCompleteId: completed, mandatory: true);

    IEnumerator<Wait> LoadMapLitterAsync()
    {
        yield return Wait.While(() => MapController is not { IsLoadingEnvironment: false, LoadedEnvironment: true });
        ClearMapLitter();
        if (Locked || ChapterData?.Parts?.ElementAtOrDefault(ChapterPartIndex) is not { } part) yield break;
        AddMapLitter(ChapterData.Id, ChapterPartIndex, part.TileFilebase, part);
        MapController!.SetToSecondaryLevel();
        LookAtPlace();
    }

    void LookAtPlace()
    {
        if (LitterList is [var place])
            MapController?.BeginMoveCameraOverPosition(place.Transform.Position + MapCardLayout.Shift, canDragTarget: false);
    }

    protected void Loot(Func<ClientRoom_Quests, int, int, SyncInfo<(List<ResourceChange> Found, List<ResourceChange> LevelUps)>> request)
    {
        if (NetMember is not { } member || ChapterData is not { } chapter) return;
        var difficulty = FindLootDifficulty(member);
        TicketLoot.Offer(
            member, BattleType, difficulty, () => Ask((ClientRoom_Quests room) => request(room, chapter.Id, difficulty), ShowLoot));
    }

    protected override void OnLoadoutChosen() => RefreshData();

    void ShowLoot((List<ResourceChange> Found, List<ResourceChange> LevelUps) loot) =>
        TicketLoot.Show(this, loot, AssetAddressUtility.DungeonBackground(ChapterData!.ChapterIndex));
}
