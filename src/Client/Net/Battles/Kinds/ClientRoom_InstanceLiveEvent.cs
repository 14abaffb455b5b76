namespace Ostrevan.Client;

/// <summary>A battle of a live event, with rests at which potions can be used.</summary>
public sealed class ClientRoom_InstanceLiveEvent : ClientRoom_Instance, IClientInstanceWithRests
{
    readonly bool hasRow;

    public ClientRoom_InstanceLiveEvent(InstanceRoomStart start) : base(start)
    {
        EventData = start.RefreshData.UnpackObject<LiveEventData>();
        ShowPotionsOnBattleInitialised = start.RefreshData.UnpackBool();
        var member = Client.Member!;
        hasRow = member.GetLiveEventProgress(EventData.EventId)?.GetStandingOf(member.GetActiveHero()).BattlesWon > 0;
    }

    public LiveEventData EventData { get; }

    /// <summary>The battle opens with a rest.</summary>
    public bool ShowPotionsOnBattleInitialised { get; }

    /// <summary>It has ended during the battle.</summary>
    public bool IsEventOver => Client.Member?.GetDate() >= EventData.EndDate;

    /// <summary>What the last rewards mean for the event.</summary>
    public ChangeSet? LiveEventResultChanges { get; private set; }

    /// <summary>What players are told of it: the score, as a rule.</summary>
    public ResourceChange? Gain =>
        RewardUtility.GetDisplayResourceChangeRewards(LiveEventResultChanges?.Changes ?? []).FirstOrDefault();

    /// <summary>The row of victories ends, and the next enemies are as weak as the first.</summary>
    public override string GetRetreatString() => AddRow(IsEventOver ? base.GetRetreatString() : "[RETREAT_CONFIRM_LIVEEVENT]");

    protected override bool IsRowAtStake => hasRow && !IsEventOver;

    public SyncInfo<List<ResourceChange>> Do_UsePotions(LiveEventData.ConsumableType[] potionsUsed) =>
        Change(Requests.UsePotions, potionsUsed);

    protected override PuzzleGameRewards UnpackRewards(Blob blob)
    {
        var rewards = UnpackRewards<PuzzleGameRewardsLiveEvent>(blob);
        LiveEventResultChanges = rewards.LiveEventChanges;
        return rewards;
    }

    protected override void Accept_UpdateResources(int syncId, Blob message)
    {
        var rewards = UnpackRewards(message);
        Apply(rewards.BattleRewards, LiveEventResultChanges, rewards.LevelUpRewards, rewards.ChestRewards, rewards.MerchantVaultRewards);
        BattleInstance.RegisterGameRewards(rewards);
    }
}
