namespace Ostrevan;

public class BattleActionAddPlayerRevive : BattleAction
{
    [BlobPack] public int AddedRevives;

    public BattleActionAddPlayerRevive()
    {
    }

    public BattleActionAddPlayerRevive(int addedRevives, BattleGame battleGame) : base(battleGame) =>
        AddedRevives = addedRevives;

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        battleGame.AddPlayerRevives(AddedRevives);
}
