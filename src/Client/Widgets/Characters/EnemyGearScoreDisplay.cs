namespace Ostrevan.Client;

/// <summary>An enemy's gear score, and how hard that is for the player. Pressed, it tells what the difference does.</summary>
public sealed class EnemyGearScoreDisplay : VyrnBehaviour
{
    public required Label ScoreText { get; init; }
    public Label? DifficultyText { get; init; }
    /// <summary>Takes the colour of the challenge; without one, the text does.</summary>
    public Graphic? DifficultyBackground { get; init; }
    /// <summary>Is only there for challenges that are hard enough.</summary>
    public SceneObject? DifficultyHolder { get; init; }
    public BattleChallengeDifficulty MinDifficultyToShowText { get; init; } = BattleChallengeDifficulty.Count;
    /// <summary>Gets the challenge as its theme.</summary>
    public VyrnButton? VisualStyleControllerButton { get; init; }
    public Anchor ToolTipAnchorPoint { get; init; } = Anchor.LowerLeft;
    public EnemyGear Enemies { get; private set; }
    public int CachedEnemyGearScore => Enemies.GearScore;
    public BattleChallengeDifficulty Difficulty { get; private set; }

    /// <summary>How much harder the enemy hits, in per cent.</summary>
    public float DamageModifier { get; private set; }
    string ChallengeColor => $"ChallengeDifficulty_{(int)Difficulty:00}";

    public void SetEnemyGearScore(EnemyGear enemyGearScore, int playerGearScore)
    {
        Enemies = enemyGearScore;
        Difficulty = (BattleChallengeDifficulty)GameVariables.GetBattleChallengeDifficulty(playerGearScore, CachedEnemyGearScore);
        DamageModifier = GameVariables.GetGearScoreDamageModifier(Enemies.Worn, playerGearScore) * 100;
        ScoreText.SetLocalizedText(CachedEnemyGearScore);
        SetDifficultyTextForDifficulty(Difficulty);
        VisualStyleControllerButton?.SetVisualTheme($"{Difficulty}", instant: false);
    }

    public void SetDifficultyTextForDifficulty(BattleChallengeDifficulty difficulty)
    {
        DifficultyHolder?.SetActive(difficulty >= MinDifficultyToShowText);
        DifficultyText?.Text = difficulty.Localize();
        (DifficultyBackground ?? DifficultyText)?.Color = ColorPaletteManager.GetColorForChallengeDifficulty(difficulty);
    }

    /// <summary>After the hero has put on something else.</summary>
    public void RefreshHeroGearScore(int playerGearScore) => SetEnemyGearScore(Enemies, playerGearScore);

    public void OnInfoButton()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Popup) is not { } popups) return;
        var key = DamageModifier > 0 ? "[GEAR_SCORE_DAMAGE_BONUS]" : DamageModifier < 0
            ? "[GEAR_SCORE_DAMAGE_PENALTY]" : "[GEAR_SCORE_EQUAL]";
        var text = key.Localize(TextUtility.ColorToHex(ChallengeColor), MathF.Round(MathF.Abs(DamageModifier), 2).Localize());
        var button = ScoreText.Object.GetComponentInParent<VyrnButton>()!;
        popups.BeginPushChildMenu(AssetAddressConstants.Menu_SimpleTooltip, new TooltipMenu.InitData(
            TooltipMenu.PositionBeside(button.Rectangle!, popups, ToolTipAnchorPoint), "", text, iconAddress: "",
            iconBackgroundAddress: "", rarityIndex: 0, ToolTipAnchorPoint));
    }
}
