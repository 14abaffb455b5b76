namespace Ostrevan.Client;

/// <summary>The story of a season that is told in chapters. Each is a candle on the Duchess's table.</summary>
public sealed partial class SeasonMenuTabPanelStoryQuest() : SeasonMenuTabPanel(SeasonMenu.TabType.StoryQuest)
{
    const int MostCandles = 3;
    const float StartOfPartLoadingScreenDuration = 1.5f, StartOfPartDelayBeforeZoomingOnMap = 0.5f;

    /// <summary>Tells when the story goes on.</summary>
    TaskHandle release;

    /// <summary>To the first talk of a part.</summary>
    TaskHandle way;

    public required TWImage Duchess { get; init; }
    public required Label DuchessWords { get; init; }
    public required Label SeasonName { get; init; }
    public required Label TimeRemaining { get; init; }
    public required SeasonCandle[] Candles { get; init; }
    public required SeasonJar Jar { get; init; }
    /// <summary>In the place of the jar, which past seasons don't have.</summary>
    public required VyrnButton ReplayButton { get; init; }
    public required MetroTileSeasonStoryBattleDetails StoryBattleDetails { get; init; }

    QuestProgressResource Quest =>
        ParentSeasonMenu.Quest ?? throw new InvalidOperationException($"No Quest Progress for Season Id {SeasonData.Id}");

    /// <summary>Her picture is taken when it is first asked for.</summary>
    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        base.BeginInit(parent, menuData, initComplete: false);
        Duchess.SetImageAddress(AssetAddressConstants.SeasonHost, _ => InitComplete());
    }

    public override int[] GetEnemyIds() => FindNextBattle()?.GetAllEnemyIds() ?? [];
    public override CharacterPreviewDetailedMenu.DetailedInitData? DescribeEnemy(int enemyId) => FindNextBattle() is { } battle
        ? BattleDetails.Of(battle, battle.GetGearScore(Quest.Difficulty), playerCount: 1, isLiveEvent: false).DescribeEnemy(enemyId) : null;

    BattleData? FindNextBattle() =>
        FindNext() is { IsRepeated: false } next && next.IsOpen(Now) ? next.Place.NextBattleData : null;

    SeasonChapter? FindNext() => SeasonChapter.FindNext(SeasonData, Quest);

    // What the page shows.

    public override void RefreshState() => StateLabel.SetLocalizedText("[CHAPTER_N]", Chapter.ToNumeral());

    /// <summary>Once the season is over, its story begins anew for nobody.</summary>
    int Chapter => DataManager<ChapterQuestData>.Get(
        ParentSeasonMenu.IsSeasonOpen ? SeasonChapter.FindOpen(SeasonData, Quest, Now) : Quest.QuestId)?.ChapterIndex ?? 1;

    public override void RefreshData()
    {
        SeasonName.SetLocalizedText(SeasonData.Name);
        DuchessWords.SetLocalizedText(SeasonData.GetHostWords(Chapter));
        ShowEnd(TimeRemaining);
        Jar.Object.SetActive(!ParentSeasonMenu.IsArchivedSeason);
        ReplayButton.Object.SetActive(
            ParentSeasonMenu is { IsArchivedSeason: true, IsSeasonOpen: true }
            && Quest is { HighestChapterUnlocked: > 1 } or { HighestDifficultyUnlocked: > 0 });
        Jar.Show(SeasonProgress);
        var next = FindNext();
        release.Kill();
        ShowCandles(next is { IsRepeated: false } ? next.Place : null);
        if (!ParentSeasonMenu.IsSeasonOpen) ShowOver();
        else if (next is not { IsRepeated: false }) ShowComplete(next);
        else if (next.IsOpen(Now)) ShowNext(next.Place);
        else ShowWaiting(next);
        base.RefreshData();
    }

    /// <summary>What was something better may be worn by now, or looked at.</summary>
    public override void OnAccountChanged() => RefreshData();

    /// <param name="place">None when all has been told.</param>
    void ShowCandles(QuestProgressUtility.CurrentQuestProgessData? place)
    {
        var chapters = SeasonData.ChapterQuestUnlockDates ?? [];
        var next = Array.FindIndex(chapters, chapter => chapter.Data == place?.QuestId);
        foreach (var (index, candle) in Candles.Index())
        {
            candle.Object.SetActive(index < chapters.Length);
            if (index >= chapters.Length) continue;
            var questId = chapters[index].Data;
            var date = chapters[index].Date;
            var light = next < 0 || index < next ? SeasonCandle.Light.Done : index == next && date <= Now ? SeasonCandle.Light.Lit
                : SeasonCandle.Light.New;
            var hasDate = date > Now;
            candle.Show(light, LocalizationCodesUtility.QuestChapterName(questId), hasDate);
            if (hasDate) CountDown(candle.State, date, "[SEASON_CANDLE_LIT_IN]");
            else if (light == SeasonCandle.Light.Lit)
                candle.State.SetLocalizedText("[PART_N_SLASH_N]", place!.PartsCompletedForChapter, place.PartsForChapter);
            else candle.State.SetLocalizedText(light == SeasonCandle.Light.Done ? "[SEASON_CANDLE_TOLD]" : "[SEASON_CANDLE_WAITS]");
        }
    }

    /// <summary>The first step of all has its own words.</summary>
    void ShowNext(QuestProgressUtility.CurrentQuestProgessData place)
    {
        var isBeginning = Quest.QuestId == SeasonData.ChapterQuestUnlockDates![0].Data
            && Quest is { ProgressFlags: QuestData.InvalidProgress, Difficulty: 0 };
        StoryBattleDetails.SetText(
            Describe(place.ChapterIndex, Quest.Difficulty), place.QuestChapterPartName.Localize(),
            (isBeginning ? SeasonData.NewContentString : SeasonData.Subtitle).Localize());
        StoryBattleDetails.SetRewards(ParentSeasonMenu.SeasonRoomInfo?.StoryQuestRewards ?? []);
        StoryBattleDetails.SetBattle(ParentSeasonMenu, place.NextBattleData, Quest.Difficulty);
        StoryBattleDetails.SetAction(isBeginning ? "[BEGIN_STORY_HEADER]" : "[CONTINUE_STORY_HEADER]");
    }

    void ShowWaiting(SeasonChapter next)
    {
        StoryBattleDetails.SetText(
            LocalizationManager.GetText("[CHAPTER_N_COMPLETE_HEADER]", Chapter.ToNumeral()), "[TO_BE_CONTINUED]".Localize(), "");
        StoryBattleDetails.SetRewards([]);
        StoryBattleDetails.SetBattle(ParentSeasonMenu, null);
        StoryBattleDetails.SetAction("");
        Await(next);
    }

    void Await(SeasonChapter next)
    {
        var (text, name) = SeasonWait.Describe(next);
        release = CountDown(StoryBattleDetails.HelpText, next.Opens, text, name);
    }

    void ShowOver()
    {
        StoryBattleDetails.SetStoryComplete(ParentSeasonMenu);
        StoryBattleDetails.SetText("[STORY]".Localize(), SeasonData.Name.Localize(), "[ERROR_EVENT_HAS_FINISHED]".Localize());
    }

    /// <summary>All of it can be told again, harder, when its day has come.</summary>
    void ShowComplete(SeasonChapter? next)
    {
        StoryBattleDetails.SetStoryComplete(ParentSeasonMenu);
        if (next == null) return;
        if (!next.IsOpen(Now))
        {
            Await(next);
            return;
        }
        var name = LocalizationCodesUtility.GetStoryDifficulty(next.Difficulty).Localize();
        StoryBattleDetails.HelpText.SetLocalizedText("[CAN_START_STORY_DIFFICULTY]", name);
        StoryBattleDetails.SetAction("[BEGIN_STORY_DIFFICULTY_HEADER]", name);
    }

    // What the player does about it.

    public void ButtonOpenStoryInfoMenu() => MenuSystem.BeginOpenMenu(
        MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_StoryInfo,
            new StoryInfoPopupMenu.StoryInfoPopupData(Quest, AssetAddressUtility.SeasonBackground(SeasonData.FileBase ?? "")));

    /// <summary>Whoever leaves the better thing unworn is not asked again.</summary>
    public void ButtonGear()
    {
        if (StoryBattleDetails.Better is not { } better)
        {
            ParentSeasonMenu.ButtonOpenInventoryGear();
            return;
        }
        if (BetterGear.IsWorn(better, NetMember!))
        {
            BetterGear.Improve(better, ParentSeasonMenu);
            return;
        }
        var messages = CollectableKind.Of(better).Messages;
        ParentSeasonMenu.Send(messages.See, better.ResourceId);
        ParentSeasonMenu.Send(messages.ShowDetails, better.CreateLoadoutProgress(NetMember!.GetActiveHero()!.Level));
    }

    public void ButtonReplayChapter() => MenuSystem.BeginOpenMenu(
        MenuSystem.LayerType.Popup, ArchiveChapterReplayMenu.Address, new ArchiveChapterReplayMenu.InitData(SeasonData));

    public void ButtonContinueStory()
    {
        // Behind the loading screen one sees the way over the map.
        if (way.IsRunning || MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu is WorldMapZoomInFocusMenu) return;
        if (FindNext() is not { } next)
            MessageDialog.ShowMessage("[STORY_COMPLETE_HEADER]", "[SEASON_STORY_COMPLETE_BUTTON_DESCRITPION]", "[OKAY]");
        else if (!next.IsOpen(Now))
            MessageDialog.ShowMessage(
                "[LOCKED_HEADER]", next.IsRepeated ? "[DIFFICULTY_LOCKED_MESSAGE]" : "[QUEST_LOCKED_MESSAGE]", "[OKAY]");
        else if (next.IsRepeated)
            ParentSeasonMenu.Ask((ClientRoom_Season room) => room.Do_StartStoryDifficulty(next.Difficulty), _ => ButtonContinueStory());
        else if (next.Place.StepId > 0) StoryUtility.ContinueStoryForced(ParentSeasonMenu, Quest);
        else BeginPart(next.Place);
    }

    void BeginPart(QuestProgressUtility.CurrentQuestProgessData place)
    {
        var name = LocalizationManager.GetText("[PART_N:_NAME]", place.PartId + 1, place.QuestChapterPartName.Localize());
        var chapter = LocalizationManager.GetText(
            "[CHAPTER_N:_NAME]", place.ChapterIndex.ToNumeral(), LocalizationCodesUtility.QuestChapterName(place.QuestId).Localize());
        way = LoadingScreenUtility.DoWithLoadingScreen(
            StoryUtility.BeginContinueStory(
                ParentSeasonMenu, Quest, place.QuestId, place.PartId, StartOfPartLoadingScreenDuration, StartOfPartDelayBeforeZoomingOnMap),
            AssetAddressConstants.Menu_LoadingScreen_QuestPart,
            new LoadingMenu.InitData(
                AssetAddressUtility.SeasonBackground(SeasonData.FileBase ?? ""), mainText: name.InCapitals(),
                subText: chapter));
    }
}
