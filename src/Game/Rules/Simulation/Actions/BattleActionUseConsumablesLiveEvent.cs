namespace Ostrevan;

/// <summary>Uses consumables of the kinds in <see cref="LiveEventData.ConsumableType"/>.</summary>
public class BattleActionUseConsumablesLiveEvent : BattleActionUseConsumables
{
    public BattleActionUseConsumablesLiveEvent()
    {
    }

    public BattleActionUseConsumablesLiveEvent(int[] consumablesUsed, bool expectNewEnemy, BattleGame battleGame)
        : base(consumablesUsed, expectNewEnemy, battleGame)
    {
    }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
