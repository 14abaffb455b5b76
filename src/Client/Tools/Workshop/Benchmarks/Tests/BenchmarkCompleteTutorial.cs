using static Ostrevan.Client.BenchmarkUtilities;

namespace Ostrevan.Client;

/// <summary>The lessons of a new player: the prologue, and the making of a hero.</summary>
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

    protected override IEnumerable<IEnumerator<Wait>> PlanFights(InitData initData)
    {
        if (HasHero)
        {
            MessageDialog.ShowMessage("Benchmarks", "Only an account without a hero can play the prologue.");
            yield break;
        }
        var player = new GuidedPlayer
        {
            Fighting = GameVariables.Inst.BattleAI.PlayerAISettings,
            CharacterId = (initData as TutorialInitData)?.TargetTestCharacterId ?? -1,
        };
        while (!HasHero || GuidedPlayer.Screen is not AnchorBase { InputBlocked: false })
            yield return GuidedPlayer.Screen is ConversationMenu or BattleGameController { IsGameOver: false }
                ? MeasureStepAsync(player, initData.TestIntervalTime) : player.GoOnAsync();
    }

    static bool HasHero => StructureController.Inst?.NetClient?.Member?.GetActiveHero() != null;

    /// <summary>A talk, or a battle with all that is taught in it.</summary>
    IEnumerator<Wait> MeasureStepAsync(GuidedPlayer player, float intervalTime)
    {
        var battle = Find<BattleGameController>();
        if (battle != null)
            (CurrentEnvironmentId, CurrentEnemyId) = (
                battle.GetCurrentBattleData!.EnvironmentId, battle.GetCurrentBattleData.EnemyIds!.FirstOrDefault(-1));
        var profile = StartProfiling(0, intervalTime);
        do
        {
            yield return Wait.For(player.GoOnAsync());
            RestartTimeOut();
        }
        while (battle is { IsDestroyed: false, IsGameOver: false } && !IsStopped);
        EndProfile();
        yield return Wait.For(profile);
    }

    public sealed class TutorialInitData : InitData
    {
        /// <summary>The hero to begin with.</summary>
        public int TargetTestCharacterId = -1;
    }
}
