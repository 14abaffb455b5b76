namespace Ostrevan.Client;

/// <summary>About fights against many enemies in one place.</summary>
public sealed class BenchmarkEnemiesHeader(int environmentId, string environmentName, int[]? enemies) : BenchmarkHeaderData
{
    public int EnvironmentId = environmentId;
    public string EnvironmentName = environmentName;
    public float BattleLoadTime;
    public int TestEnemies = enemies?.Length ?? 0;
    public int[]? SkippedEnemyIds;
}
