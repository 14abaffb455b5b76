namespace Ostrevan;

// The number that rates a hero's gear and spells. Minions do not count.
public partial class HeroResource
{
    public int GetGearScore() => throw new NotImplementedException();

    public static float GetCollectableGearScore(int level, int rarity, int heroLevel, float modifier) =>
        GameVariables.Inst.GetCollectableGearScore(level, rarity, heroLevel, modifier);

    public static float GetItemGearScore(int level, int rarity, int heroLevel, GearGroupType gearGroup) =>
        GameVariables.Inst.GetItemGearScore(level, rarity, heroLevel, gearGroup);

    public static float GetSpellGearScore(int level, int rarity, int heroLevel, bool isUltimate) =>
        GameVariables.Inst.GetSpellGearScore(level, rarity, heroLevel, isUltimate);
}
