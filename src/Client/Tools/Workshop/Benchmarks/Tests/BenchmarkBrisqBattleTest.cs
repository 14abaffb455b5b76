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
        if (!IsPrepared && initData is BenchmarkBrisqBattleInitData data) SetSpeedUp(data.UsePuzzleSpeedUp, data.OverrideSpeedUpMultiplier);
        base.OnPreProcessTest(initData);
    }

    protected override void OnTestComplete()
    {
        if (CurrentReport?.HeaderData is BenchmarkBrisqBattleHeaderData header) header.IterationsCompleted = RecordedIntervals;
        base.OnTestComplete();
    }

    protected override IEnumerable<IEnumerator<Wait>> PlanFights(InitData initData)
    {
        var data = initData as BenchmarkBrisqBattleInitData ?? new BenchmarkBrisqBattleInitData();
        if (data.Battle is not { } place || DataManager<BattleData>.Get(place.BattleId) == null) yield break;
        if (data.HeroData != null) yield return BenchmarkUtilities.DressHeroAsync(data.HeroData);
        CurrentBattleId = $"{place.BattleId:000000}";
        var players = Enumerable.Repeat(data.AISettings ?? [], data.Repeats).SelectMany(static players => players).ToArray();
        var header = new BenchmarkBrisqBattleHeaderData(data.TestId ?? "", $"{Guid.NewGuid():N}") { ExpectedIterations = players.Length };
        yield return MeasureFightsAsync(header, players.Select(player => FightAsync(place.BattleId, header, player)));
    }

    IEnumerator<Wait> FightAsync(int battleId, BenchmarkBrisqBattleHeaderData header, AISettings player) => FightToEndAsync(
        BenchmarkUtilities.EnterBattleAsync(battleId),
        battle =>
        {
            if (battle.NetMember?.GetActiveHero() is { } hero)
                (header.HeroCharacterId, header.HeroGearScore) = (hero.CharacterId, hero.GetGearScore());
            var row = CurrentIntervalData;
            row.AIType = player.Type;
            row.StartTime = (float)Engine.Clock.RealTime;
            row.BattleLoadTime = BenchmarkUtilities.LastBattleLoadTime;
            return _ => row.DidWin = battle.Exists() && battle.GameVictory;
        },
        player);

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
        public float OverrideSpeedUpMultiplier = -1;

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
