namespace Ostrevan.Client;

/// <summary>How the last battle has ended, until the player is back in the hub.</summary>
public sealed class RecentBattleResult
{
    public bool? Victory { get; private set; }
    public BattleData.Type? BattleType { get; private set; }
    public int? BattleId { get; private set; }

    public void Set(bool victory, BattleData.Type battleType, int battleId) =>
        (Victory, BattleType, BattleId) = (victory, battleType, battleId);
    public void Clear() => (Victory, BattleType, BattleId) = (null, null, null);
}
