namespace Ostrevan.Client;

/// <summary>Two hunts to choose from.</summary>
public sealed class PanelHuntsData : FadingPanel
{
    public required MetroTileDifficulty DifficultyTile { get; init; }
    /// <summary>How many chapters the hunts are drawn from.</summary>
    public required Label DifficultyChapterText { get; init; }
    /// <summary>For heroes who learn faster here than others.</summary>
    public required Label HasBonusText { get; init; }
    public required Label NoBonusText { get; init; }
    public required HuntTile LeftTile { get; init; }
    public required HuntTile RightTile { get; init; }

    public HuntsMenu? ParentMenu { get; private set; }
    public int[] HuntChoiceIds { get; private set; } = [];

    HeroResource? Hero => ParentMenu?.NetMember?.GetActiveHero();

    internal static PanelHuntsData Create()
    {
        PanelHuntsData panel = null!;
        var difficulty = MetroTileDifficulty.Create();
        var chapters = Kit.Text("", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter);
        panel = new PanelHuntsData
        {
            DifficultyTile = difficulty, DifficultyChapterText = chapters, LeftTile = HuntTile.Create(() => panel.OnLeftHuntSelected()),
            RightTile = HuntTile.Create(() => panel.OnRightHuntSelected()),
            HasBonusText = Kit.Text("[HUNT_HAS_BONUS]", FontSizes.Note, Palette.Good, alignment: Anchor.MiddleCenter),
            NoBonusText = Kit.Text("[HUNT_NO_BONUS]", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter),
        };
        difficulty.DifficultyCycle.OnValueChanged += _ => panel.RefreshGearScoreData();
        panel.PutOn(Kit.Panel(
            Kit.Heading("[CHOOSE_HUNT]"), chapters, Kit.Halves(panel.LeftTile.Tile.Object, panel.RightTile.Tile.Object),
            panel.HasBonusText, panel.NoBonusText, difficulty));
        return panel;
    }

    public void Initialise(HuntsMenu parent) => ParentMenu = parent;

    public override void Show()
    {
        if (!IsShowing) MetroTileDifficulty.LeaveLocked(ParentMenu?.NetMember);
        RefreshData();
        if (!IsShowing && ParentMenu != null) DifficultyTile.RefreshDifficulty(ParentMenu);
        base.Show();
        WorldMapController.Inst.IfExists()?.SetToPrimaryLevel();
    }

    public void RefreshData()
    {
        if (ParentMenu?.NetMember is not { } member || Hero is not { } hero) return;
        HuntChoiceIds = member.GetAllHuntChoiceIds();
        var last = Math.Max(1, member.GetHighestCompletedChapterIndex());
        DifficultyChapterText.SetLocalizedText(last == 1 ? "[CHAPTER_N]" : "[CHAPTERS_N_TO_N]", 1.ToNumeral(), last.ToNumeral());
        HasBonusText.Object.SetActive(hero.IsBehind);
        NoBonusText.Object.SetActive(!hero.IsBehind);
        foreach (var (choice, tile) in new[] { LeftTile, RightTile }.Index())
        {
            var hunt = DataManager<HuntData>.Get(HuntChoiceIds.ElementAtOrDefault(choice));
            tile.Tile.Object.SetActive(hunt != null);
            if (hunt != null) tile.SetData(hunt);
        }
        RefreshGearScoreData();
    }

    /// <summary>No hunt begins at a difficulty that the hero has not unlocked.</summary>
    public void RefreshGearScoreData()
    {
        if (ParentMenu?.NetMember is not { } member || Hero is not { } hero) return;
        var difficulty = UserPreferences.PuzzleGame.SelectedBattleDifficulty;
        foreach (var tile in (HuntTile[])[LeftTile, RightTile])
        {
            tile.SetGearScore(GearScoreDataManager.GetDataByDifficultyIndex(difficulty, hero.Level), hero);
            tile.Tile.Interactable = member.IsDifficultyUnlockedForHero(difficulty, hero.Level);
        }
    }

    public void OnLeftHuntSelected() => Begin(0);
    public void OnRightHuntSelected() => Begin(1);

    void Begin(int choice) => ParentMenu?.BeginHunt(choice, HuntChoiceIds[choice]);
}
