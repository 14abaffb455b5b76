/*
 * The numbers are stored, and IsWon relies on their order.
 */
namespace Ostrevan;

public enum DailyBattleState
{
    Available = 0,
    Completed = 1,
    RewardCollected = 2,
}
