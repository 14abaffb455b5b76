namespace Ostrevan;

/// <summary>Marks the moment at which the client offers consumables.</summary>
public class BattleActionShowConsumables : BattleAction
{
    public BattleActionShowConsumables()
    {
    }

    public BattleActionShowConsumables(BattleGame battleGame) : base(battleGame)
    {
    }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) { }
}
