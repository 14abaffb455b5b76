namespace Ostrevan.Client;

/// <summary>A battle against the hero of another player.</summary>
public sealed class ClientRoom_InstancePvP : ClientRoom_Instance
{
    readonly bool hasRow;

    public ClientRoom_InstancePvP(InstanceRoomStart start) : base(start)
    {
        TourneyId = start.RefreshData.UnpackLong();
        TourneyType = (PvPTourneyData.TourneyType)start.RefreshData.UnpackInt();
        hasRow = Client.Member!.GetTourneyProgress(TourneyId)?.WinStreak > 0;
        if (AlreadyComplete) UnpackScore(start.RefreshData);
    }

    /// <summary>0 for none.</summary>
    public long TourneyId { get; }
    public PvPTourneyData.TourneyType TourneyType { get; } = PvPTourneyData.TourneyType.Count;

    /// <summary>-1 until it is known.</summary>
    public int BattleScore { get; private set; } = -1;

    /// <summary>Whether the score counts for the tourney.</summary>
    public bool ScoreRecorded { get; private set; }

    /// <summary>In a quick duel there is nothing to lose.</summary>
    public override string GetRetreatString() => TourneyId == 0 ? base.GetRetreatString() : AddRow("[RETREAT_CONFIRM_TOURNEY]");

    /// <summary>A tourney that has ended during the duel takes its rows with it.</summary>
    protected override bool IsRowAtStake => hasRow && Client.Member?.GetTourneyProgress(TourneyId)?.Active == true;

    protected override PuzzleGameRewards UnpackRewards(Blob blob) => UnpackRewards<PvPGameRewards>(blob);

    /// <summary>There are no chests to win.</summary>
    protected override void Accept_UpdateResources(int syncId, Blob message)
    {
        var rewards = UnpackRewards<PvPGameRewards>(message);
        Apply(rewards.BattleRewards, rewards.LevelUpRewards, rewards.MerchantVaultRewards, rewards.PvPTourneyChanges);
        BattleInstance.RegisterGameRewards(
            rewards.BattleRewards!.Changes, rewards.LevelUpRewards?.Changes, chestRewards: null,
            rewards.MerchantVaultRewards?.Changes, rewards.PvPTourneyChanges?.Changes, rewards.PvPTourneyGoalBonuses);
        UnpackScore(message);
    }

    void UnpackScore(Blob blob)
    {
        if (TourneyId != 0) (BattleScore, ScoreRecorded) = (blob.UnpackInt(), blob.UnpackBool());
    }
}
