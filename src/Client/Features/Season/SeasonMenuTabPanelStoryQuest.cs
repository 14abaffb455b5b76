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

    public override int[] GetEnemyIds() => FindNextBattle()?.EnemyIds ?? Constants.EMPTY_ARRAY_INT;

    BattleData? FindNextBattle()
    {
        Quest.GetNextProgress(out var questId, out var flags);
        return IsOpen(questId) ? FindBattle(questId, flags) : null;
    }

    static BattleData? FindBattle(int questId, int flags)
    {
        var steps = DataManager<ChapterQuestData>.Get(questId)?.GetPart(QuestData.GetPartIndexByFlag(flags))?.Steps ?? [];
        return DataManager<BattleData>.Get(steps.Skip(QuestData.GetStepIndexByFlag(flags)).FirstOrDefault(BattleData.IsInBattleIdRange));
    }

    bool IsOpen(int questId) => QuestData.IsInQuestIdRange(questId) && SeasonData.IsQuestUnlocked(questId, Now);

    // What the page shows.

    public override void RefreshState() => StateLabel.SetLocalizedText("[CHAPTER_N]", Chapter.ToNumeral());

    int Chapter => DataManager<ChapterQuestData>.Get(SeasonChapter.FindOpen(SeasonData, Quest, Now))?.ChapterIndex ?? 1;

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
        Quest.GetNextProgress(out var questId, out var flags);
        release.Kill();
        ShowCandles(questId);
        if (!ParentSeasonMenu.IsSeasonOpen) ShowOver();
        else if (!QuestData.IsInQuestIdRange(questId)) ShowComplete();
        else if (SeasonData.IsQuestUnlocked(questId, Now)) ShowNext(questId, flags);
        else ShowWaiting(questId);
        base.RefreshData();
    }

    void ShowCandles(int nextQuest)
    {
        var chapters = SeasonData.ChapterQuestUnlockDates ?? [];
        var next = Array.FindIndex(chapters, chapter => chapter.Data == nextQuest);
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
            else if (light == SeasonCandle.Light.Lit) ShowPart(candle.State, questId);
            else candle.State.SetLocalizedText(light == SeasonCandle.Light.Done ? "[SEASON_CANDLE_TOLD]" : "[SEASON_CANDLE_WAITS]");
        }
    }

    void ShowPart(Label label, int questId)
    {
        Quest.GetNextProgress(out _, out var flags);
        label.SetLocalizedText(
            "[PART_N_SLASH_N]", QuestData.GetPartIndexByFlag(flags) + 1, DataManager<ChapterQuestData>.Get(questId)!.GetNumParts());
    }

    /// <summary>The first step of all has its own words.</summary>
    void ShowNext(int questId, int flags)
    {
        var isBeginning = Quest.QuestId == SeasonData.ChapterQuestUnlockDates![0].Data
            && Quest is { ProgressFlags: QuestData.InvalidProgress, Difficulty: 0 };
        var chapter = DataManager<ChapterQuestData>.Get(questId)!;
        var part = QuestData.GetPartIndexByFlag(flags);
        StoryBattleDetails.SetText(
            Describe(chapter.ChapterIndex, Quest.Difficulty), LocalizationCodesUtility.QuestChapterPartName(questId, part).Localize(),
            (isBeginning ? SeasonData.NewContentString : SeasonData.Subtitle).Localize());
        StoryBattleDetails.SetRewards(ParentSeasonMenu.SeasonRoomInfo?.StoryQuestRewards ?? []);
        StoryBattleDetails.SetBattle(ParentSeasonMenu, FindBattle(questId, flags), Quest.Difficulty);
        StoryBattleDetails.SetAction(isBeginning ? "[BEGIN_STORY_HEADER]" : "[CONTINUE_STORY_HEADER]");
    }

    void ShowWaiting(int questId)
    {
        var next = DataManager<ChapterQuestData>.Get(questId)!.ChapterIndex;
        StoryBattleDetails.SetText(
            LocalizationManager.GetText("[CHAPTER_N_COMPLETE_HEADER]", Chapter.ToNumeral()), "[TO_BE_CONTINUED]".Localize(), "");
        StoryBattleDetails.SetRewards([]);
        StoryBattleDetails.SetBattle(ParentSeasonMenu, null);
        StoryBattleDetails.SetAction("");
        release = CountDown(StoryBattleDetails.HelpText, SeasonData.GetQuestUnlockDate(questId), "[CHAPTER_N_RELEASES_IN]",
            next.ToNumeral());
    }

    void ShowOver()
    {
        StoryBattleDetails.SetStoryComplete(ParentSeasonMenu);
        StoryBattleDetails.SetText("[STORY]".Localize(), SeasonData.Name.Localize(), "[ERROR_EVENT_HAS_FINISHED]".Localize());
    }

    /// <summary>All of it can be told again, harder, when its day has come.</summary>
    void ShowComplete()
    {
        StoryBattleDetails.SetStoryComplete(ParentSeasonMenu);
        if (SeasonData.GetNextDifficultyUnlock(Quest.Difficulty) is not { } next) return;
        var name = LocalizationCodesUtility.GetStoryDifficulty(next.Data).Localize();
        if (next.Date > Now) release = CountDown(StoryBattleDetails.HelpText, next.Date, "[DIFFICULTY_RELEASES_IN]", name);
        else
        {
            StoryBattleDetails.HelpText.SetLocalizedText("[CAN_START_STORY_DIFFICULTY]", name);
            StoryBattleDetails.SetAction("[BEGIN_STORY_DIFFICULTY_HEADER]", name);
        }
    }

    // What the player does about it.

    public void ButtonOpenStoryInfoMenu() => MenuSystem.BeginOpenMenu(
        MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_StoryInfo,
            new StoryInfoPopupMenu.StoryInfoPopupData(Quest, AssetAddressUtility.SeasonBackground(SeasonData.FileBase ?? "")));

    public void ButtonReplayChapter() => MenuSystem.BeginOpenMenu(
        MenuSystem.LayerType.Popup, ArchiveChapterReplayMenu.Address, new ArchiveChapterReplayMenu.InitData(SeasonData));

    public void ButtonContinueStory()
    {
        // Behind the loading screen one sees the way over the map.
        if (way.IsRunning || MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu is WorldMapZoomInFocusMenu) return;
        Quest.GetNextProgress(out var questId, out var flags);
        if (!QuestData.IsInQuestIdRange(questId)) BeginDifficulty();
        else if (!SeasonData.IsQuestUnlocked(questId, Now))
            MessageDialog.ShowMessage("[LOCKED_HEADER]", "[QUEST_LOCKED_MESSAGE]", "[OKAY]");
        else if (QuestData.GetStepIndexByFlag(flags) > 0) StoryUtility.ContinueStoryForced(ParentSeasonMenu, Quest);
        else BeginPart(questId, QuestData.GetPartIndexByFlag(flags));
    }

    void BeginPart(int questId, int part)
    {
        var name = LocalizationManager.GetText(
            "[PART_N:_NAME]", part + 1, LocalizationCodesUtility.QuestChapterPartName(questId, part).Localize());
        var chapter = LocalizationManager.GetText(
            "[CHAPTER_N:_NAME]", DataManager<ChapterQuestData>.Get(questId)!.ChapterIndex.ToNumeral(),
            LocalizationCodesUtility.QuestChapterName(questId).Localize());
        way = LoadingScreenUtility.DoWithLoadingScreen(
            StoryUtility.BeginContinueStory(
                ParentSeasonMenu, Quest, questId, part, StartOfPartLoadingScreenDuration, StartOfPartDelayBeforeZoomingOnMap),
            AssetAddressConstants.Menu_LoadingScreen_QuestPart,
            new LoadingMenu.InitData(
                AssetAddressUtility.SeasonBackground(SeasonData.FileBase ?? ""), mainText: name.InCapitals(),
                subText: chapter));
    }

    void BeginDifficulty()
    {
        if (SeasonData.GetNextDifficultyUnlock(Quest.Difficulty) is not { } next)
            MessageDialog.ShowMessage("[STORY_COMPLETE_HEADER]", "[SEASON_STORY_COMPLETE_BUTTON_DESCRITPION]", "[OKAY]");
        else if (next.Date > Now) MessageDialog.ShowMessage("[LOCKED_HEADER]", "[DIFFICULTY_LOCKED_MESSAGE]", "[OKAY]");
        else ParentSeasonMenu.Ask((ClientRoom_Season room) => room.Do_StartStoryDifficulty(next.Data), _ => ButtonContinueStory());
    }
}
