namespace Ostrevan.Client;

/// <summary>Celebrates a part of a quest over its place on the map: the rewards fly out of it, and the player goes on to the next
/// one.</summary>
public abstract partial class MapRewardsMenu : MapCelebrationMenu
{
    ChapterQuestData chapter = null!;
    TaskHandle travel, ending;
    bool hasMap;

    public LevelUpBanner LevelUp { get; } = LevelUpBanner.Create();

    protected InitData Given { get; private set; } = null!;
    protected int NextPart => Given.PartIndex + 1;

    public override void LoadData(MenuData? menuData) =>
        Engine.Tasks.StartSingle(LoadDataAsync(menuData!.As<InitData>()), Object, SingleRule.Keep, under: Object);

    public override void CloseMenu()
    {
        if (Given.OnCloseOverride is { } close) close();
        else base.CloseMenu();
    }

    public override bool OnControllerEvent(string message, object? eventData)
    {
        var goesOn = message is ControllerEvent_Okay or ControllerEvent_Back;
        // There is nothing left to wait for.
        if (goesOn && isNextPartTold) travel.Kill();
        if (message == MenuEvent_OnPushComplete) Engine.Tasks.Start(RewardAsync(), under: Object);
        else if (goesOn && IsShowingRewards) SkipRewardPush();
        else if (goesOn && LevelUp.IsPlaying) LevelUp.Hurry();
        else if (goesOn && travel.IsRunning) SkipTravel();
        else if (InputBlocked) return true;
        else if (goesOn && !travel.IsValid) GoOn();
        else if (goesOn && AsksForRating()) return true;
        else if (goesOn) CloseMenu();
        else return base.OnControllerEvent(message, eventData);
        return true;
    }

    /// <summary>Their experience may lead to a new level, which is celebrated as after a battle.</summary>
    IEnumerator<Wait> RewardAsync()
    {
        yield return Wait.For(BeginRewards());
        if (Rewards.Rewards.OfType<ChangeExperienceAdd>().FirstOrDefault() is not { } gain
            || NetMember?.GetActiveHero() is not { } hero) yield break;
        foreach (var step in ExperienceTrack.Hero.Follow(hero.Experience, gain.GetXPComponents(hero, NetMember).Hero))
        {
            if (step.IsFirst) continue;
            RewardCanvasGroup.Deactivate();
            yield return Wait.For(LevelUp.Play(step.Level, step.IsLast ? Given.LevelUpRewards : []));
            RewardCanvasGroup.Activate();
        }
    }

    protected override void OnDestroyed()
    {
        WorldMapController.UnregisterOnWorldMapLoadedEvent(OnWorldMapEnvironmentLoaded);
        base.OnDestroyed();
    }

    void OnWorldMapEnvironmentLoaded(bool alreadyLoaded) => Engine.Tasks.Start(PrepareMapAsync(), under: Object);

    IEnumerator<Wait> PrepareMapAsync()
    {
        yield return Wait.For(SetOutPlacesAsync());
        hasMap = true;
    }

    /// <summary>Also finds the place of the part.</summary>
    protected abstract IEnumerator<Wait> SetOutPlacesAsync();

    IEnumerator<Wait> LoadDataAsync(InitData given)
    {
        Given = given;
        chapter = DataManager<ChapterQuestData>.Get(Given.QuestId)
            ?? throw new InvalidOperationException($"No quest data for {Given.QuestId}");
        _ = GetPart(Given.PartIndex);
        WriteTitle();
        WorldMapController.RegisterOnWorldMapLoadedEvent(OnWorldMapEnvironmentLoaded);
        WorldMapController.LoadWorldMap();
        yield return Wait.For(LoadRewardsAsync(Given.Rewards));
        yield return Wait.Until(() => hasMap);
        RateUsManager.Inst?.CheckStoryProgressTrigger(Given.QuestId, Given.PartIndex, NetMember!);
        OnDataLoaded();
    }

    protected ChapterPartQuestData GetPart(int index) =>
        chapter.GetPart(index) ?? throw new InvalidOperationException($"Part Index ({index}) out of range of Quest {Given.QuestId} parts");

    void WriteTitle()
    {
        var name = LocalizationCodesUtility.QuestChapterName(Given.QuestId).Localize();
        ChapterNameLabel.SetLocalizedText(
            "[CHAPTER_N:_NAME_HEADER]", chapter.ChapterIndex.ToNumeral(), name.InCapitals());
        PartCompleteLabel.SetLocalizedText("[PART_N_COMPLETE]", Given.PartIndex + 1);
    }

    /// <summary>To the next part, or out of the chapter.</summary>
    void GoOn()
    {
        if (Given.PartIndex + 1 < chapter.GetNumParts()) travel = Engine.Tasks.Start(TravelAsync(), under: Object);
        else if (!ending.IsRunning) ending = Engine.Tasks.Start(EndChapterAsync());
    }

    /// <summary>Seasons and followers have stories of their own.</summary>
    bool IsEndOfStory => chapter is { NextChapterId: QuestData.NO_QUEST_ID, IsStoryQuest: true } && Given.SeasonName == "";

    IEnumerator<Wait> EndChapterAsync()
    {
        if (IsEndOfStory) RateUsManager.Inst?.ForgetPending();
        yield return Wait.For(MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_EndOfChapterEffect,
            new EndOfChapterMenu.InitData(IsEndOfStory ? EndOfChapterMenu.WholeStory : chapter.ChapterIndex, returnToAnchor: true)));
        CloseMenu();
    }
}
