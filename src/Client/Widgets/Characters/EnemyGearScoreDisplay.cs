namespace Ostrevan.Client;

/// <summary>An enemy's gear score, and how hard that is for the player.</summary>
public sealed class EnemyGearScoreDisplay : VyrnBehaviour
{
    public required Label ScoreText { get; init; }
    public Label? DifficultyText { get; init; }
    public int CachedEnemyGearScore { get; private set; }
    public BattleChallengeDifficulty Difficulty { get; private set; }

    public void SetEnemyGearScore(int enemyGearScore, int playerGearScore)
    {
        CachedEnemyGearScore = enemyGearScore;
        Difficulty = (BattleChallengeDifficulty)GameVariables.GetBattleChallengeDifficulty(playerGearScore, enemyGearScore);
        ScoreText.SetLocalizedText(enemyGearScore);
        if (DifficultyText == null) return;
        DifficultyText.Text = Difficulty.Localize();
        DifficultyText.Color = ColorPaletteManager.GetColor($"ChallengeDifficulty_{(int)Difficulty:00}");
    }

    public void RefreshHeroGearScore(int playerGearScore) => SetEnemyGearScore(CachedEnemyGearScore, playerGearScore);
}
