namespace Ostrevan;

// What the mission asks of its minions. The amount of a stat belongs to its place in the list, not to the stat.
public partial class MinionMissionResource
{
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

    public int MinionSlots() => GameVariables.Inst.MinionMissions.MinionSlotsPerRarity[(int)Rarity];

    public bool AreStatRequirementsMet(IReadOnlyList<MinionDataProgress?> selectedMinions)
    {
        var statsOverRequired = 0;
        return AreStatRequirementsMet(selectedMinions, ref statsOverRequired);
    }

    /// <param name="statsOverRequired">What the minions bring beyond the requirements that they meet.</param>
    public bool AreStatRequirementsMet(IReadOnlyList<MinionDataProgress?> selectedMinions, ref int statsOverRequired)
    {
        int[] totals =
        [
            selectedMinions.Sum(minion => minion?.Might ?? 0),
            selectedMinions.Sum(minion => minion?.Speed ?? 0),
            selectedMinions.Sum(minion => minion?.Cunning ?? 0),
        ];

        statsOverRequired = 0;
        var areMet = true;
        foreach (var (stat, amount) in RequiredAmounts)
        {
            var surplus = totals[(int)stat] - amount;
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
