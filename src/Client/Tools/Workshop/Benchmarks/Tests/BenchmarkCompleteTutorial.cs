namespace Ostrevan.Client;

/// <summary>The lessons of a new player.</summary>
public class BenchmarkCompleteTutorial : BenchmarkPlannedTest
{
    public int CurrentEnvironmentId { get; set; } = -1;
    public int CurrentEnemyId { get; set; } = -1;

    public override string BenchmarkName => $"{base.BenchmarkName}_{CurrentEnvironmentId:D4}_{CurrentEnemyId}";

    /// <summary>Each lesson has a report of its own.</summary>
    protected override void OnTestStart(float testTime, float intervalTime)
    {
        CurrentReport = new BaseBenchmarkReport();
        base.OnTestStart(testTime, intervalTime);
    }

    public sealed class TutorialInitData : InitData
    {
        /// <summary>The hero to begin with.</summary>
        public int TargetTestCharacterId = -1;
    }
}
