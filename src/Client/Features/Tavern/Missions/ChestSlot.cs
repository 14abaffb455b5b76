namespace Ostrevan.Client;

/// <summary>A place of the chest vault.</summary>
/// <param name="Chest">None in one that is empty or closed.</param>
/// <param name="IsForVip">Whether the place comes with a seat by the fire, and goes with it.</param>
/// <param name="GuardRarity">How rare the guard has to be before the place opens; −1 for the others.</param>
public sealed record ChestSlot(ChestResource? Chest, bool IsForVip, bool IsOpen, int GuardRarity = -1)
{
    public bool IsForSale => IsForVip && !IsOpen;

    /// <summary>What would open the place; empty for one that is open.</summary>
    public string Lock => IsOpen ? "" : IsForVip ? "[CHEST_SLOT_VIP]".Localize()
        : "[LOCKED_BY_GUARD_LEVELS]".Localize(TextUtility.GetColouredRarityName(GuardRarity));

    /// <summary>All that there can ever be.</summary>
    public static ChestSlot[] FindAll(Member member)
    {
        var chests = member.GetStoredChests().ToArray();
        return [.. Enumerable.Range(0, GameVariables.GetMaxPossibleChestSlots())
            .Select(index => Find(member, index, chests.ElementAtOrDefault(index)))];
    }

    static ChestSlot Find(Member member, int index, ChestResource? chest)
    {
        var vip = GameVariables.Inst.VIPChestSlots;
        return index < member.ChestPlaces
            ? new ChestSlot(
                chest, IsForVip: index >= member.ChestPlaces - vip, IsOpen: index < member.MaxStoredChests || chest != null)
            : new ChestSlot(null, IsForVip: false, IsOpen: false, FindGuardRarity(index - vip));
    }

    /// <param name="index">Counted without the places of VIPs.</param>
    static int FindGuardRarity(int index)
    {
        var variables = GameVariables.Inst;
        return Array.FindIndex(variables.GuardIncreaseChestSlotCapByRarityLevel, more => index - variables.BaseChestSlotCap < more);
    }
}
