namespace Ostrevan;

/// <summary>A mission for several minions, with a bonus reward when they bring more than is required.</summary>
public class MinionMissionResource : WrappedResource
{
    public enum StatusType
    {
        Idle = 0,
        InProgress = 1,
        Skipped = 2,
    }

    public string Name => GetString(NameHash.Name);
    public RarityType Rarity => (RarityType)GetInt(NameHash.Rarity);
    public StatusType Status => (StatusType)GetInt(NameHash.Status);

    /// <summary>By minion slot.</summary>
    public ElementType[] ElementRequirements =>
        Array.ConvertAll(GetIntArray(NameHash.RequiredElements, Constants.EMPTY_ARRAY_INT)!, type => (ElementType)type);

    public MinionStatType[] StatRequirements =>
        Array.ConvertAll(GetIntArray(NameHash.RequiredStats, Constants.EMPTY_ARRAY_INT)!, stat => (MinionStatType)stat);

    public long[] AssignedMinionIds => GetLongArray(NameHash.MinionResourceIds, Constants.EMPTY_ARRAY_LONG)!;

    /// <summary>A recipe of one change.</summary>
    public string RewardChangeString => GetString(NameHash.Reward);

    /// <summary>A recipe of one change; empty when there is no bonus.</summary>
    public string BonusRewardChangeString => GetString(NameHash.BonusReward);

    public long Date => GetLong(NameHash.Date);
    public TimerResource? Timer => GetResource(NameHash.Timer) as TimerResource;

    public bool IsTimerFinished(long date) => Timer?.IsFinished(date) == true;

    /// <summary>Whether the minions are back with what they have found.</summary>
    public bool IsOver(long date) =>
        Status == StatusType.Skipped || Status == StatusType.InProgress && IsTimerFinished(date);

    /// <summary>These missions bring less than chests do, so time costs less here.</summary>
    /// <returns>The price of finishing now; none without a running timer.</returns>
    public ChangeIntRemove? GetSkipCost(long date) => Timer is { } timer
        ? GameVariables.Inst.MinionMissions.GetResourceChangeCostToCompleteMission(timer.GetRemaining(date)) : null;

    /// <param name="parser">Callers keep one, because it is costly to build.</param>
    public ResourceChange GetMainRewardChange(RecipeParser? parser) => ReadReward(RewardChangeString, parser);

    /// <inheritdoc cref="GetMainRewardChange"/>
    public ResourceChange? GetBonusRewardChange(RecipeParser? parser) =>
        BonusRewardChangeString == "" ? null : ReadReward(BonusRewardChangeString, parser);

    static ResourceChange ReadReward(string text, RecipeParser? parser) =>
        StoredChanges.Read(text, parser) is [var reward] ? reward : throw new FormatException("To many rewards");

    public override void OnAdd(WrappedResource? parentResource)
    {
        Member!.MinionMissions.Add(this);
        Member.MinionMissions.Sort((a, b) => a.ResourceId.CompareTo(b.ResourceId));
    }

    public override void OnRemove(WrappedResource? parentResource) => Member!.MinionMissions.Remove(this);

    // What the mission asks of its minions. The amount of a stat belongs to its place in the list, not to the stat.

    public ElementType GetRequiredElementForSlot(int slotIndex)
    {
        var requirements = ElementRequirements;
        return slotIndex >= 0 && slotIndex < requirements.Length ? requirements[slotIndex] : ElementType.None;
    }

    IEnumerable<(MinionStatType Stat, int Amount)> RequiredAmounts =>
        StatRequirements.Zip(GameVariables.Inst.MinionMissions.MinionStatRequirementsPerRarity[(int)Rarity] ?? []);

    /// <returns>-1 when the mission does not ask for the stat.</returns>
    public int GetStatRequirement(MinionStatType statType) =>
        RequiredAmounts.Where(required => required.Stat == statType).Select(required => required.Amount)
            .FirstOrDefault(-1);

    /// <summary>In seconds.</summary>
    public int Duration =>
        GameVariables.Inst.MinionMissions.DurationPerRarity[(int)Rarity] * TimeUtility.HOURS_TO_SECONDS;

    public int MinionSlots() => GameVariables.Inst.MinionMissions.MinionSlotsPerRarity[(int)Rarity];

    public bool AreStatRequirementsMet(IReadOnlyList<MinionDataProgress?> selectedMinions)
    {
        var statsOverRequired = 0;
        return AreStatRequirementsMet(selectedMinions, ref statsOverRequired);
    }

    /// <param name="statsOverRequired">What the minions bring beyond the requirements that they meet.</param>
    public bool AreStatRequirementsMet(IReadOnlyList<MinionDataProgress?> selectedMinions, ref int statsOverRequired)
    {
        statsOverRequired = 0;
        var areMet = true;
        foreach (var (stat, amount) in RequiredAmounts)
        {
            var surplus = selectedMinions.Sum(minion => minion?.GetStat(stat) ?? 0) - amount;
            areMet &= surplus >= 0;
            statsOverRequired += Math.Max(0, surplus);
        }
        return areMet;
    }

    public float CalcBonusRewardChance(Member member) => CalcBonusRewardChance(
        member, [.. AssignedMinionIds.Select(id => member.GetMinion(id)?.GetProgress(0))]);

    public float CalcBonusRewardChance(Member member, IReadOnlyList<MinionDataProgress?> minionData)
    {
        var rules = GameVariables.Inst.MinionMissions;
        var statsOverRequired = 0;
        if (Rarity < rules.BonusRewardMinRarity || !AreStatRequirementsMet(minionData, ref statsOverRequired))
            return 0;
        return member.GetMissionBonusRewardChance() + rules.BonusRewardChancePerStat * statsOverRequired;
    }
}
