namespace Ostrevan.Client;

/// <summary>The next battle of a story, and how far that has come.</summary>
public sealed class PrebattleDisplayQuestProgress : PrebattleDisplay
{
    public QuestProgressBar? QuestProgressDisplayBar { get; init; }
    public required ProgressBar ChapterProgressBar { get; init; }
    public required Label ChapterProgressBarLabel { get; init; }
    public HeroResource? ActiveHero { get; private set; }

    public override void SetData(VyrnMenu owner, PrebattleDisplayData displayData)
    {
        if (displayData is not PrebattleDisplayDataQuestProgress data)
            throw new ArgumentException($"Unsupported data type: {displayData.GetType().Name}");
        data.QuestProgress.GetNextProgress(out var questId, out var flags);
        QuestData.GetProgressIndiciesFromFlags(flags, out var part, out _);
        if (part == -1) throw new InvalidOperationException($"Invalid Part index {part}");
        var chapter = DataManager<ChapterQuestData>.Get(questId)!;
        BattleDetailsTile.SetData(owner, data.Hero, data.NextBattleData, data.Difficulty, 1, new MetroTile.Config
        {
            TitleText = "[CHAPTER_N]".Localize(chapter.ChapterIndex.ToNumeral()),
            BackgroundImageOverride = AssetAddressUtility.EnvironmentPreview(data.NextBattleData.EnvironmentId),
        });
        QuestProgressDisplayBar?.SetData(questId, flags);
        ChapterProgressBar.Initialise(part + 1, chapter.Parts!.Length);
        ChapterProgressBarLabel.SetLocalizedText(
            "[PART_N:_NAME]", part + 1, LocalizationCodesUtility.QuestChapterPartName(questId, part).Localize());
        ActiveHero = data.Hero;
    }

    public void ButtonOpenStoryInfoMenu()
    {
        if (ActiveHero != null) MenuSystem.BeginOpenMenu(
            MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_StoryInfo, new StoryInfoPopupMenu.StoryInfoPopupData(ActiveHero));
    }
}
