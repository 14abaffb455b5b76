namespace Ostrevan;

// The number that rates a hero's gear and spells. Minions do not count.
public partial class HeroResource
{
    public int GetGearScore()
    {
        var score = 0f;
        foreach (var collectable in ActiveLoadout?.GetGearAndSpells(Member!) ?? [])
            score += collectable.GetGearScore(Level);
        return (int)MathF.Ceiling(score + GameVariables.Inst.GearScoreHeroLevelWeighting * Level);
    }

    public static float GetCollectableGearScore(int level, int rarity, int heroLevel, float modifier) =>
        GameVariables.Inst.GetCollectableGearScore(level, rarity, heroLevel, modifier);

    public static float GetItemGearScore(int level, int rarity, int heroLevel, GearGroupType gearGroup) =>
        GameVariables.Inst.GetItemGearScore(level, rarity, heroLevel, gearGroup);

    public static float GetSpellGearScore(int level, int rarity, int heroLevel, bool isUltimate) =>
        GameVariables.Inst.GetSpellGearScore(level, rarity, heroLevel, isUltimate);
}
