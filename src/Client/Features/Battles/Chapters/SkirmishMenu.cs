namespace Ostrevan.Client;

/// <summary>One of the small battles of a chapter again. After each victory it is another.</summary>
public sealed class SkirmishMenu : ChapterBattleMenu
{
    /// <summary>Also known when the menu opens the next time.</summary>
    public static int SkirmishChapterQuestId { get; set; } = -1;

    protected override int ChosenChapterQuestId { get => SkirmishChapterQuestId; set => SkirmishChapterQuestId = value; }
    protected override BattleData.Type BattleType => BattleData.Type.Skirmish;
    protected override (Tutorials.Id Id, Tutorials.StepId[] Steps) Lesson =>
        (Tutorials.Id.Skirmish, [Tutorials.StepId.Skirmish1, Tutorials.StepId.Skirmish2, Tutorials.StepId.Skirmish3]);
    protected override Selectable LessonTarget => BattleDetailsTile.DetailsToggle!;

    [Template(AssetAddressConstants.Menu_Skirmish)]
    static SceneObject Build()
    {
        var menu = new SkirmishMenu();
        return Build(menu, menu.OnButtonStartSkirmish, menu.OnButtonLootSkirmish, menu.OnButtonShowRewards);
    }

    public void OnButtonStartSkirmish()
    {
        if (ChapterData is { } chapter) Send(MenuMessages.StartSkirmish, (chapter.Id, ChosenDifficulty));
    }

    public void OnButtonLootSkirmish() => Loot((room, chapter, difficulty) => room.Do_LootSkirmish(chapter, difficulty));

    public void OnButtonShowRewards() => MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_SkirmishRewards);

    /// <summary>The chapter that the hero is in counts once they have won a battle there.</summary>
    protected override int FindLastChapter(Member member)
    {
        if (member.GetFurthestQuestProgress() is not { } furthest || DataManager<ChapterQuestData>.Get(furthest.QuestId) is not { } chapter)
            return 0;
        return member.GetSkirmishBattleId(furthest.QuestId) < 1 ? chapter.ChapterIndex - 1 : chapter.ChapterIndex;
    }

    protected override (int BattleId, int PartIndex) FindBattle(Member member, ChapterQuestData chapter) =>
        (member.GetSkirmishBattleId(chapter.Id, out var part), part);
    protected override string GetTitle(ChapterQuestData chapter) =>
        LocalizationManager.GetText("[CHAPTER_N]", chapter.ChapterIndex.ToNumeral());
    protected override int FindLootDifficulty(Member member) => member.GetSkirmishLootDifficulty();
}
