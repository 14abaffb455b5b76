namespace Ostrevan.Client;

/// <summary>One story battle, again and again, by several kinds of automatic play.</summary>
public partial class BenchmarkBrisqBattleTest : BenchmarkPlannedTest
{
    public string CurrentBattleId { get; set; } = "N/A";

    /// <summary>The row that is being filled.</summary>
    public BenchmarkBrisqBattleIntervalData CurrentIntervalData { get; private set; } = new();

    public override string BenchmarkName => $"{base.BenchmarkName}_{CurrentBattleId}";

    protected override void RecordIntervalData(List<BenchmarkIntervalData> rows)
    {
        var row = CurrentIntervalData;
        rows.Add(GetCurrentIntervalData(row));
        row.EndTime = (float)Engine.Clock.RealTime;
        row.TimeTaken = row.EndTime - row.StartTime;
        CurrentIntervalData = new();
    }

    protected override void OnPreProcessTest(InitData initData)
    {
        if (!IsPrepared && initData is BenchmarkBrisqBattleInitData data) SetSpeedUp(data.UsePuzzleSpeedUp);
        base.OnPreProcessTest(initData);
    }

    protected override void OnTestComplete()
    {
        if (CurrentReport?.HeaderData is BenchmarkBrisqBattleHeaderData header) header.IterationsCompleted = RecordedIntervals;
        base.OnTestComplete();
    }

    public sealed class BenchmarkBrisqBattleInitData : InitData
    {
        public string? TestId;
        public string? HypothesisStatement;
        public StoryProgress? Battle;
        public CheatUtility.CheatUserDataObject? HeroData;

        /// <summary>The battle is played with each of them.</summary>
        public AISettings[]? AISettings;
        public int Repeats = 1;
        public bool UsePuzzleSpeedUp = true;

        public override void InitDefaultValues()
        {
            Battle ??= new StoryProgress
            {
                BattleId = BattleData.BASE_BATTLE_ID + StructureController.RNG.Range(0, DataManager<BattleData>.Inst!.AllData!.Length),
            };
            Battle.InitData();
            Repeats = Math.Max(1, Repeats);
            var known = GameVariables.Inst.BattleAI;
            if (AISettings is not { Length: > 0 }) AISettings = [known.BenchmarkAISettings];
            AISettings = Array.ConvertAll(AISettings, settings => known.GetAISettingsFromType(settings.Type ?? "", settings));
            if (string.IsNullOrEmpty(HypothesisStatement))
                HypothesisStatement = $"Testing: {Battle}\nRepeats: ({AISettings.Length} * {Repeats})";
            base.InitDefaultValues();
        }
    }
}
