namespace Ostrevan;

public abstract class BattleInstanceAction : PuzzleInstanceAction
{
    protected BattleInstanceAction()
    {
    }

    protected BattleInstanceAction(BattleInstance battleInstance) : base(battleInstance)
    {
    }

    public override void Execute(PuzzleInstance instance) => Execute((BattleInstance)instance);

    public abstract void Execute(BattleInstance battleInstance);
}
