namespace Ostrevan;

public class BattleActionDealDamage
{
    public enum SourceType
    {
        MatchResolution = 0,
        Spell = 1,
        Item = 2,
        WeaponAttack = 3,
        StatusEffect = 4,
        Cheat = 5,
    }
}
