using static Ostrevan.CheatUtility;

namespace Ostrevan.Client;

/// <summary>One step of the story, with the hero as he stood there.</summary>
public sealed partial class BenchmarkCampaignDataIntervalData : BenchmarkIntervalData
{
    public int ChapterIndex;
    public int PartIndex;
    public int StepIndex;
    public int StepId;
    public string? StepType;
    public float EstTimeTaken;
    public float TimeSinceStartup;
    public long MemoryStart = BenchmarkHeaderData.GetCurrentMemoryUsage();
    public long MemoryEnd;
    public float LoadTime;
    public PerformanceStatsData? Performance;
    public int Level;
    public int GearScore;
    public Dictionary<EquipSlotType, ItemResourceDataHolder>? EquippedGear;
    public List<SpellResourceDataHolder>? EquippedSpells;
    public BattleDataHolder? BattleData;

    public void AddMemberData(Member member)
    {
        if (member.GetActiveHero() is { } hero) (Level, GearScore) = (hero.Level, hero.GetGearScore());
    }

    /// <summary>Places without anything are told too.</summary>
    public void AddLoadoutData(Member member)
    {
        if (member.GetActiveHero()?.ActiveLoadout is not { } loadout) return;
        EquippedGear = Enumerable.Range(0, (int)EquipSlotType.Count).Select(slot => (EquipSlotType)slot).ToDictionary(
            slot => slot, slot => new ItemResourceDataHolder(member.GetItem(loadout.GetEquippedItemResourceId(slot))));
        EquippedSpells = [.. loadout.GetSpellLoadout(true).Select(spell => new SpellResourceDataHolder(member.GetSpell(spell)))];
    }
}
