namespace Ostrevan.Client;

/// <summary>A place of the chest vault.</summary>
/// <param name="Chest">None in one that is empty or closed.</param>
/// <param name="Lock">What would open the place; empty for one that is open.</param>
public sealed record ChestSlot(ChestResource? Chest, string Lock = "")
{
    /// <summary>All that there can ever be.</summary>
    public static ChestSlot[] FindAll(Member member) =>
        [.. Enumerable.Range(0, GameVariables.GetMaxPossibleChestSlots()).Select(index => Find(member, index))];

    static ChestSlot Find(Member member, int index)
    {
        var (open, vip) = (member.MaxStoredChests, GameVariables.Inst.VIPChestSlots);
        if (index < open) return new ChestSlot(member.Chests.ElementAtOrDefault(index));
        return new ChestSlot(null, !member.IsVIP && index < open + vip ? "[CHEST_SLOT_VIP]".Localize()
            : "[LOCKED_BY_GUARD_LEVELS]".Localize(TextUtility.GetColouredRarityName(FindGuardRarity(index - vip))));
    }

    /// <param name="index">Counted without the places of VIPs.</param>
    static int FindGuardRarity(int index)
    {
        var variables = GameVariables.Inst;
        return Array.FindIndex(variables.GuardIncreaseChestSlotCapByRarityLevel, more => index - variables.BaseChestSlotCap < more);
    }
}
