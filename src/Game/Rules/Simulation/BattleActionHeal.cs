namespace Ostrevan;

public class BattleActionHeal
{
    public enum HealType
    {
        Life = 0,
        Armor = 1,
        Resistance = 2,
    }
}
