namespace Ostrevan.Client;

/// <summary>The difficulty of battles that the player may choose.</summary>
public sealed partial class MetroTileDifficulty : VyrnBehaviour
{
    public required CycleValueInt DifficultyCycle { get; init; }
    public required TWImage DifficultyIcon { get; init; }
    /// <summary>Also tells why a difficulty is locked.</summary>
    public required Label DifficultyNameLabel { get; init; }
    public SelectableVisualController? VisualController { get; init; }

    public VyrnMenu? ParentMenu { get; private set; }
    public Member? NetMember => ParentMenu?.NetMember;
    public int CurrentDifficulty => DifficultyCycle.Value;

    static GameVariables Variables => GameVariables.Inst;

    /// <summary>For a screen that opens: what was chosen last may only have been looked at, or be another hero's.</summary>
    public static void LeaveLocked(Member? member)
    {
        if (member?.GetActiveHero() is not { } hero) return;
        var chosen = UserPreferences.PuzzleGame.SelectedBattleDifficulty;
        UserPreferences.PuzzleGame.SelectedBattleDifficulty = member.FindPlayableDifficulty(chosen, hero.Level);
    }

    public void RefreshDifficulty(VyrnMenu parentMenu) =>
        RefreshDifficulty(parentMenu, UserPreferences.PuzzleGame.SelectedBattleDifficulty);

    /// <summary>A stored difficulty that does not exist any more becomes the first one.</summary>
    public void RefreshDifficulty(VyrnMenu parentMenu, int difficulty)
    {
        ParentMenu = parentMenu;
        DifficultyCycle.Init(difficulty, Variables.MaxDifficulties, 0);
        SetDifficulty(DifficultyCycle.Value, HeroLevel, instant: true);
    }

    int HeroLevel => NetMember?.GetActiveHero()?.Level ?? 1;

    public void SetDifficulty(int difficultyIndex, int heroLevel, bool instant)
    {
        DifficultyIcon.SetImageAddress(AssetAddressUtility.DifficultyIcon(difficultyIndex));
        var advanced = difficultyIndex - Variables.BaseDifficultyCount;
        var isUnlocked = NetMember?.IsDifficultyUnlockedForHero(difficultyIndex, heroLevel) ?? advanced < 0;
        VisualController?.SetVisualThemeOnTargets(isUnlocked ? "" : "Locked", instant);
        if (advanced < 0) DifficultyNameLabel.SetLocalizedText(LocalizationCodesUtility.GetDifficulty(difficultyIndex));
        else if (isUnlocked) DifficultyNameLabel.SetLocalizedText("[DIFFICULTY_N]", (advanced + 1).ToNumeral());
        else if (heroLevel < Variables.MaxHeroLevel)
            DifficultyNameLabel.SetLocalizedText("[DIFFICULTY_LOCKED_HARDER]", Variables.MaxHeroLevel);
        else DifficultyNameLabel.SetLocalizedText("[DIFFICULTY_LOCKED_N]", advanced.ToNumeral());
    }

    public void CycleSetDifficulty(int newDifficulty)
    {
        SetDifficulty(newDifficulty, HeroLevel, instant: false);
        ParentMenu?.Send(MenuMessages.SetBattleDifficulty, newDifficulty);
    }
}
