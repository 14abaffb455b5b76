namespace Ostrevan;

public class BattleActionAltarPowerSelected : BattleAction
{
    [BlobPack] public int DungeonLevel;
    [BlobPack] public DungeonAltarType SelectedAltar;

    public int newStatusEffectStackCount;

    public BattleActionAltarPowerSelected()
    {
    }

    public BattleActionAltarPowerSelected(BattleGame battleGame, int dungeonLevel, DungeonAltarType selectedAltar)
        : base(battleGame)
    {
        DungeonLevel = dungeonLevel;
        SelectedAltar = selectedAltar;
    }

    public string StatusEffectId => "AltarOf" + SelectedAltar;

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
