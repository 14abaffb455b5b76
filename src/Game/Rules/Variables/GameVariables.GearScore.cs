namespace Ostrevan;

public sealed partial class GameVariables
{
    public float GearScoreRarityWeighting = 0.2f;
    public float GearScoreWeaponWeighting = 3;
    public float GearScoreArmorWeighting = 2;
    public float GearScoreAccessoryWeighting = 1.8f;
    public float GearScoreUltimateSpellWeighting;
    public float GearScoreSpellWeighting = 2;
    public float GearScoreHeroLevelWeighting = 2;
    public float GearScoreMinionWeighting;
    public float GearScoreHuntHintMutiplier = 1.7f;

    public float GearScoreDifferenceDamageBonus { get; private set; } = 0.001f;
    public float GearScoreDifferenceDamageBonusCap { get; private set; }
    public float GearScoreDifferenceDamagePenalty { get; private set; } = 0.0005f;
    public float GearScoreDifferenceDamagePenaltyCap { get; private set; }

    public float GetItemGearScore(ICollectable item, int heroLevel, GearGroupType group) =>
        GetItemGearScore(item.Level, item.RarityIndex, heroLevel, group);

    public float GetItemGearScore(int level, int rarityIndex, int heroLevel, GearGroupType group) =>
        GetCollectableGearScore(level, rarityIndex, heroLevel, group switch
        {
            GearGroupType.Weapon => GearScoreWeaponWeighting,
            GearGroupType.Armor => GearScoreArmorWeighting,
            GearGroupType.Accessory => GearScoreAccessoryWeighting,
            _ => 1,
        });

    public float GetSpellGearScore(ICollectable spell, int heroLevel, bool isUltimate) =>
        GetSpellGearScore(spell.Level, spell.RarityIndex, heroLevel, isUltimate);

    public float GetSpellGearScore(int level, int rarityIndex, int heroLevel, bool isUltimate) =>
        GetCollectableGearScore(
            level, rarityIndex, heroLevel, isUltimate ? GearScoreUltimateSpellWeighting : GearScoreSpellWeighting);

    public float GetMinionGearScore(ICollectable minion, int heroLevel) =>
        GetCollectableGearScore(minion.Level, minion.RarityIndex, heroLevel, GearScoreMinionWeighting);

    /// <summary>Until the highest level, a hero gets nothing from levels above its own.</summary>
    public float GetCollectableGearScore(int level, int rarityIndex, int heroLevel, float weight)
    {
        if (heroLevel < MaxHeroLevel) level = Math.Min(heroLevel, level);
        return level * weight * (GearScoreRarityWeighting * rarityIndex + 1);
    }

    public static float GetGearScoreDamageModifier(int ownGearScore, int targetGearScore)
    {
        var difference = ownGearScore - targetGearScore;
        return difference switch
        {
            > 0 => Math.Min(Inst.GearScoreDifferenceDamageBonus * difference, Inst.GearScoreDifferenceDamageBonusCap),
            < 0 => Math.Max(
                Inst.GearScoreDifferenceDamagePenalty * difference, Inst.GearScoreDifferenceDamagePenaltyCap),
            _ => 0,
        };
    }
}
