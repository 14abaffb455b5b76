namespace Ostrevan;

public abstract class BattleActionUseConsumables : BattleAction
{
    /// <summary>In the order of use.</summary>
    [BlobPack] public int[] ConsumablesUsed = [];

    /// <summary>For the client.</summary>
    [BlobPack] public bool ExpectNewEnemy;

    protected BattleActionUseConsumables()
    {
    }

    protected BattleActionUseConsumables(int[] consumablesUsed, bool expectNewEnemy, BattleGame battleGame)
        : base(battleGame)
    {
        ConsumablesUsed = consumablesUsed;
        ExpectNewEnemy = expectNewEnemy;
    }
}
