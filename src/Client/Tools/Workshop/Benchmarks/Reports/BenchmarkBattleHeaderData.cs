namespace Ostrevan.Client;

/// <summary>About a fight against one enemy in one place.</summary>
public sealed class BenchmarkBattleHeaderData(int environmentId, string environmentName, int enemyId) : BenchmarkHeaderData
{
    public int EnvironmentId = environmentId;
    public string EnvironmentName = environmentName;
    public int EnemyId = enemyId;
    public float BattleLoadTime;
}
