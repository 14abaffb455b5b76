namespace Ostrevan.Client;

/// <summary>The dungeon of a chapter, which opens when its story has been played.</summary>
public sealed class DungeonMenu : ChapterBattleMenu
{
    /// <summary>Also known when the menu opens the next time.</summary>
    public static int DungeonChapterQuestId { get; set; } = -1;

    protected override int ChosenChapterQuestId { get => DungeonChapterQuestId; set => DungeonChapterQuestId = value; }
    protected override BattleData.Type BattleType => BattleData.Type.Dungeon;
    protected override (Tutorials.Id Id, Tutorials.StepId[] Steps) Lesson =>
        (Tutorials.Id.Dungeons, [Tutorials.StepId.Dungeons1, Tutorials.StepId.Dungeons2, Tutorials.StepId.Dungeons3]);
    protected override Selectable LessonTarget => LootButtonTile.Button!;

    [Template(AssetAddressConstants.Menu_Dungeon)]
    static SceneObject Build()
    {
        var menu = new DungeonMenu();
        return Build(menu, menu.OnButtonStartDungeon, menu.OnButtonLootDungeon, menu.OnButtonShowRewards);
    }

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is InitData data) DungeonChapterQuestId = data.ChapterId;
        base.LoadData(menuData);
    }

    public void OnButtonStartDungeon()
    {
        if ((ChapterData, BattleData) is ({ } chapter, { } battle))
            Send(MenuMessages.StartDungeon, (chapter.Id, battle.Id, ChosenDifficulty));
    }

    public void OnButtonLootDungeon() => Loot((room, chapter, difficulty) => room.Do_LootDungeon(chapter, difficulty));
    public void OnButtonShowRewards() => PushDungeonPopupScreen(AssetAddressConstants.Menu_Dungeon_Rewards);

    public void PushDungeonPopupScreen(string address)
    {
        if ((ChapterData, BattleData) is ({ } chapter, { } battle))
            MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, address, new DungeonPopupMenu.InitData(battle.Id, chapter.Id));
    }

    protected override int FindLastChapter(Member member)
    {
        if (member.GetFurthestQuestProgress() is not { } furthest || DataManager<ChapterQuestData>.Get(furthest.QuestId) is not { } chapter)
            return 0;
        return member.HasUnlockedDungeonByChapterId(furthest.QuestId) ? chapter.ChapterIndex : chapter.ChapterIndex - 1;
    }

    /// <summary>It is where the chapter ends.</summary>
    protected override (int BattleId, int PartIndex) FindBattle(Member member, ChapterQuestData chapter) =>
        (chapter.GetDungeonId() ?? -1, (chapter.Parts?.Length ?? 0) - 1);
    protected override string GetTitle(ChapterQuestData chapter) => LocalizationCodesUtility.GetDungeonName(chapter.Id);
    protected override int FindLootDifficulty(Member member) =>
        ChapterData is { } chapter && member.GetDungeonByChapterId(chapter.Id) is { } dungeon ? dungeon.GetDungeonLootDifficulty() : -1;

    /// <summary>Opens the menu at the dungeon of a chapter.</summary>
    public sealed class InitData(int chapterId) : MenuData
    {
        /// <summary>The chapter's quest.</summary>
        public int ChapterId { get; } = chapterId;
    }
}
