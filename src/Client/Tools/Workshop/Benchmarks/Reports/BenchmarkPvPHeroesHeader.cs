namespace Ostrevan.Client;

/// <summary>About fights against many heroes in one place.</summary>
public sealed class BenchmarkPvPHeroesHeader(
    int environmentId, string environmentName, int[]? heroes, int[]? weapons, int[]? rarities, int[]? elements) : BenchmarkHeaderData
{
    public int EnvironmentId = environmentId;
    public string EnvironmentName = environmentName;
    public float BattleLoadTime;
    public int TestHeroes = heroes?.Length ?? 0;
    public int TestWeapons = weapons?.Length ?? 0;
    public int TestRarities = rarities?.Length ?? 0;
    public int TestElements = elements?.Length ?? 0;
}
