namespace Ostrevan.Client;

/// <summary>About one story battle that was played again and again.</summary>
public sealed class BenchmarkBrisqBattleHeaderData(string testId, string runId) : BenchmarkHeaderData
{
    public string TestId = testId;
    public string RunId = runId;
    public int ExpectedIterations;
    public int IterationsCompleted;
    public int HeroCharacterId;
    public int HeroGearScore;
}
