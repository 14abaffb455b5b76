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

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        battleGame.ClearAvailableAltars();
        var amount = GameVariables.GetDungeonAltarBoostAmount(SelectedAltar, DungeonLevel);
        var player = battleGame.PlayerCharacter;
        switch (SelectedAltar)
        {
            case DungeonAltarType.War:
                newStatusEffectStackCount = player.AddStatusEffect(
                    battleGame.LoadedStatusEffectLuaObjects[StatusEffectId], duration: -1, player.CharacterId,
                    stackCount: 1, out _, statusEffectElement: -1, canCleanse: true);
                break;
            case DungeonAltarType.Protection:
                player.HealAmount(BattleActionHeal.HealType.Armor, amount, out _, addBonusHealing: true);
                player.HealAmount(BattleActionHeal.HealType.Resistance, amount, out _, addBonusHealing: true);
                break;
            case DungeonAltarType.Healing:
                player.HealAmount(BattleActionHeal.HealType.Life, amount, out _, addBonusHealing: true);
                break;
            case DungeonAltarType.Magic:
                player.ApplyManaToAllSpells(amount);
                break;
        }
    }
}
