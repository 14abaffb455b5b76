namespace Ostrevan.Client;

/// <summary>A fight against the boss that threatens the whole kingdom.</summary>
public sealed class ClientRoom_InstanceKingdomDefense(InstanceRoomStart start) : ClientRoom_Instance(start)
{
    /// <summary>To the boss, in this battle.</summary>
    public int PlayerDamageDone { get; private set; }

    /// <summary>By the whole kingdom.</summary>
    public int TotalDamageDone { get; private set; }

    public override string GetRetreatString() => "[RETREAT_CONFIRM_KINGDOM_DEFENSE]";

    protected override PuzzleGameRewards UnpackRewards(Blob blob)
    {
        var rewards = UnpackRewards<PuzzleGameRewardsKingdomDefense>(blob);
        PlayerDamageDone = rewards.PlayerDamageDone;
        TotalDamageDone = rewards.TotalDamageDone;
        return rewards;
    }
}
