/*
 * Reports what a building adds to resource caps and to hero stats. The cap increases all go
 * through Increase, which asks GameVariables for this building's share. Stat bonuses are appended
 * to the caller's list, by GetBonusStats for the role and by GetCitadelBonusStats for spent skill
 * points.
 */
namespace Ostrevan;

// What the building adds to the account's caps and to the stats of its heroes.
public partial class BuildingResource : IGuardBuilding, IDragonBuilding, IBardBuilding, ICitadelBuilding
{
    public int TimesCraftedGearSlots => GetInt(NameHash.TimesCraftedGearSlots);
    public int TimesCraftedSpellSlots => GetInt(NameHash.TimesCraftedSpellSlots);
    public int TimesCraftedMinionSlots => GetInt(NameHash.TimesCraftedMinionSlots);
    public long Experience => GetLong(NameHash.Experience);

    public int IncreaseInventorySlotCap => Increase(ResourceCapType.GearType);
    public int IncreaseChestSlotCap => Increase(ResourceCapType.Chest);
    public int IncreaseCoinCap => Increase(ResourceCapType.Coin);
    public int IncreaseFoodCap => Increase(ResourceCapType.Food);
    public int IncreaseOreCap => Increase(ResourceCapType.Ore);

    int Increase(ResourceCapType capType) => GameVariables.GetFollowerCapIncrease(this, capType);

    /// <summary>
    /// The member's cap for the resource, not this building's share of it as in Increase.
    /// </summary>
    public int GetResourceCap(ResourceCapType resourceCap) => Member!.GetResourceCap(resourceCap);

    public CharacterStats? StaticBonusStats => GameVariables.GetFollowerStaticBonusStats(this);
    public CharacterStats? DynamicBonusStats => GameVariables.GetFollowerDynamicBonusStats(this);
    public float DynamicBonusStatsMultiplier => GameVariables.GetFollowerDynamicBonusStatsMultiplier(this);

    /// <summary>
    /// Either bonus may be null and is handed to AddBonus as it is.
    /// </summary>
    public void GetBonusStats(List<CharacterStats> list, CharacterStats stats)
    {
        list.AddBonus(stats, StaticBonusStats, 1);
        list.AddBonus(stats, DynamicBonusStats, DynamicBonusStatsMultiplier);
    }

    /// <summary>
    /// The field name joins the group's enum name and the index, such as OffenseSkill0, so renaming
    /// an enum member changes which field is read. An index out of range gives 0 without a read.
    /// </summary>
    public int GetSpentSkillPoints(CitadelSkillGroup skillGroup, int skillIndex) =>
        skillIndex is >= 0 and < Constants.CitadelSkillsPerGroup ? GetInt($"{skillGroup}{skillIndex}") : 0;

    /// <summary>
    /// The points act as the multiplier: 3 points in a skill add its stats with factor 3. Skills
    /// without points are skipped before the bonus table is consulted.
    /// </summary>
    public void GetCitadelBonusStats(List<CharacterStats> list, CharacterStats stats)
    {
        for (var group = CitadelSkillGroup.OffenseSkill; group < CitadelSkillGroup.Count; group++)
            for (var skill = 0; skill < Constants.CitadelSkillsPerGroup; skill++)
                if (GetSpentSkillPoints(group, skill) is > 0 and var points)
                    list.AddBonus(
                        stats, GameVariables.Inst.CitadelStatBonusesPerSkillPoint[(int)group][skill].Stats, points);
    }
}
