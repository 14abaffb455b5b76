namespace Ostrevan.Client;

/// <summary>One time through a story battle.</summary>
public sealed class BenchmarkBrisqBattleIntervalData : BenchmarkIntervalData
{
    public string? AIType;
    public float StartTime;
    public float EndTime;
    public float BattleLoadTime;
    public float TimeTaken;
    public bool DidWin;
}
