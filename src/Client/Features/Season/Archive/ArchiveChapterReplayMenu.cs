using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>Turns the story of an old season back to one of its chapters, by any light that it was told by.</summary>
public sealed class ArchiveChapterReplayMenu : VyrnMenu
{
    public const string Address = AssetAddressConstants.Menu_SeasonArchiveChapterReplay;
    const int Difficulties = 3, Chapters = 3;
    const float Width = 1060, TabHeight = 70;

    SeasonData season = null!;
    AdventureData? map;
    int difficultySelection;

    public required Toggle[] TabToggles { get; init; }
    public required MetroTileChapterSelect[] ChapterTiles { get; init; }

    [Template(Address)]
    static SceneObject Build()
    {
        ArchiveChapterReplayMenu menu = null!;
        var group = new ToggleGroup();
        menu = new ArchiveChapterReplayMenu
        {
            TabToggles = [.. Enumerable.Range(0, Difficulties).Select(difficulty =>
                Kit.Tab($"[STORY_DIFFICULTY_{difficulty:00}]", group, () => menu.SelectDifficulty(difficulty)))],
            ChapterTiles = [.. Enumerable.Range(0, Chapters).Select(chapter =>
                MetroTileChapterSelect.Create(() => menu.ButtonSelectChapter(chapter)))],
        };
        menu.PageTabs = menu.TabToggles;
        var tabs = Kit.Row(10, [.. menu.TabToggles.Select(tab => tab.Object.Growing())]).Tall(TabHeight);
        tabs.Add(group);
        return Kit.Popup("[REPLAY_CHAPTER_TITLE]", menu, Width, [tabs, .. menu.ChapterTiles.Select(tile => tile.Object)]);
    }

    [Sample]
    static InitData CreateSample() => new(SeasonDataManager.Get(1)!);

    public override void LoadData(MenuData? menuData)
    {
        (season, map) = (menuData!.As<InitData>().SeasonData, menuData!.As<InitData>().AdventureData);
        TabToggles[0].IsOn = true;
        RefreshData();
        base.LoadData(menuData);
    }

    void SelectDifficulty(int difficulty)
    {
        if (difficulty == difficultySelection) return;
        difficultySelection = difficulty;
        RefreshData();
    }

    void RefreshData()
    {
        var hero = NetMember!.GetActiveHero()!.GetGearScore();
        var chapters = (map == null ? FindTold() : FindPlayed(map)).ToArray();
        foreach (var (index, tile) in ChapterTiles.Index())
        {
            tile.Object.SetActive(index < chapters.Length);
            if (index >= chapters.Length) continue;
            var (number, name, enemies, isOpen) = chapters[index];
            tile.SetLayout(number, name, season.FileBase ?? "", enemies, hero, isOpen ? "" : LocalizationManager.GetText(
                map == null ? "[STORY_DIFFICULTY_INCOMPLETE]" : "[REPLAY_CHAPTER_UNFINISHED]",
                LocalizationCodesUtility.GetStoryDifficulty(difficultySelection).Localize()));
        }
    }

    /// <summary>By a light that was never lit only the chapters before it are known.</summary>
    IEnumerable<(int Number, string Name, EnemyGear Enemies, bool IsOpen)> FindTold()
    {
        var quest = NetMember!.GetSeasonQuestProgress(season.Id);
        foreach (var chapter in (season.ChapterQuestUnlockDates ?? []).Select(unlock => DataManager<ChapterQuestData>.Get(unlock.Data)!))
        {
            var battle = chapter.Parts![0].Steps!.Select(DataManager<BattleData>.Get).OfType<BattleData>().FirstOrDefault();
            yield return (chapter.ChapterIndex, LocalizationCodesUtility.QuestChapterName(chapter.Id),
                battle == null ? -1 : MeasuredScores.OfStory(battle, NetMember!.GetActiveHero()!.Level, difficultySelection),
                quest?.HighestDifficultyUnlocked > difficultySelection || quest?.HighestDifficultyUnlocked == difficultySelection
                && quest.HighestChapterUnlocked >= chapter.ChapterIndex);
        }
    }

    /// <summary>Of a story on a map each light has a run of its own, and a chapter has to be played to its end first.</summary>
    IEnumerable<(int Number, string Name, EnemyGear Enemies, bool IsOpen)> FindPlayed(AdventureData played)
    {
        var run = NetMember!.GetAdventureProgressByAdventureIdAndDifficulty<AdventureProgressResource>(played.Id, difficultySelection);
        foreach (var (index, chapter) in played.NodeGroups!.Index())
        {
            var battle = chapter.Nodes!.SelectMany(node => node.StepData!).OfType<NodeStepBattle>().FirstOrDefault()?.GetRules();
            yield return (chapter.ChapterNumber, chapter.Name ?? "",
                battle == null ? -1 : MeasuredScores.OfStop(
                    battle, BattleDifficultyData.CreateOriginal(difficultySelection), NetMember!.GetActiveHero()!.Level),
                index <= (run?.HighestChapterIndexCompleted ?? -1));
        }
    }

    public void ButtonSelectChapter(int chapterIndex) => MessageDialog.ShowRiskyQuestion(
        "[REPLAY_CHAPTER_TITLE]", "[CHAPTER_REPLAY_CONFIRM]", "[CANCEL_HEADER]", "[REPLAY_CHAPTER_TITLE]", result =>
        {
            if (result == MessageDialog.Result.Accept)
                Ask((ClientRoom_Season room) => room.Do_ReplayChapter(chapterIndex, difficultySelection), _ => Return());
        });

    void Return()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Primary)?.TryGetMenu<SeasonMenu>(out var menu) == true)
        {
            menu!.RefreshData();
            MenuEnvironmentController.LoadScene(menu.GetEnvironmentId());
        }
        CloseMenu();
    }

    /// <param name="adventureData">For a season whose story is played on a map.</param>
    public sealed class InitData(SeasonData seasonData, AdventureData? adventureData = null) : MenuData
    {
        public SeasonData SeasonData { get; } = seasonData;
        public AdventureData? AdventureData { get; } = adventureData;
    }
}
