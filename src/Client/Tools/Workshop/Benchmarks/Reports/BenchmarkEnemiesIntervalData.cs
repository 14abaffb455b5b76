using static Ostrevan.Client.BenchmarkCampaignDataIntervalData.BattleDataHolder;

namespace Ostrevan.Client;

/// <summary>How one enemy did.</summary>
public sealed class BenchmarkEnemiesIntervalData : BenchmarkIntervalData
{
    /// <summary>Seconds; below 0 while he stands.</summary>
    public float TimeAlive = -1;
    public string? EnemyName;
    public int SpellsCast;
    public int TurnsTaken;
    public EnemyDataHolder EnemyData = new();

    public BenchmarkEnemiesIntervalData(PuzzleCharacter? enemyCharacter)
    {
        EnemyName = enemyCharacter?.GetName().Localize();
        if (enemyCharacter != null) EnemyData = new EnemyDataHolder(enemyCharacter) { EnemyId = enemyCharacter.CharacterId };
    }

    public void AddOnEndData(PuzzleCharacter? character, float timeAlive)
    {
        TimeAlive = timeAlive;
        if (character != null) (SpellsCast, TurnsTaken) = (character.SpellsCast, character.TurnsTaken);
    }
}
