namespace Ostrevan;

// What the mission asks of its minions. The amount of a stat belongs to its place in the list, not to the stat.
public partial class MinionMissionResource
{
    public ElementType GetRequiredElementForSlot(int slotIndex)
    {
        var requirements = ElementRequirements;
        return slotIndex >= 0 && slotIndex < requirements.Length ? requirements[slotIndex] : ElementType.None;
    }

    /// <returns>-1 when the mission does not ask for the stat.</returns>
    public int GetStatRequirement(MinionStatType statType) => throw new NotImplementedException();

    public int MinionSlots() => GameVariables.Inst.MinionMissions.MinionSlotsPerRarity[(int)Rarity];

    public bool AreStatRequirementsMet(IReadOnlyList<MinionDataProgress?> selectedMinions)
    {
        var statsOverRequired = 0;
        return AreStatRequirementsMet(selectedMinions, ref statsOverRequired);
    }

    /// <param name="statsOverRequired">What the minions bring beyond the requirements that they meet.</param>
    public bool AreStatRequirementsMet(IReadOnlyList<MinionDataProgress?> selectedMinions, ref int statsOverRequired) =>
        throw new NotImplementedException();

    public float CalcBonusRewardChance(Member member) => throw new NotImplementedException();

    public float CalcBonusRewardChance(Member member, IReadOnlyList<MinionDataProgress?> minionData) =>
        throw new NotImplementedException();
}
