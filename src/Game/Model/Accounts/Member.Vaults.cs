/*
 * Compares the vaults for gear, spells and minions with their caps and finds chests that can be
 * opened or have no room. AreVaultsOverflowing builds a single error for all vaults that are too
 * full, and CanStartBattle refuses a battle on that error or when no weapon is equipped. A vault
 * that is exactly full does not overflow. Chests are matched with their missions by resource id.
 */
namespace Ostrevan;

// Vaults that hold more than they may, and chests.
public partial class Member
{
    /// <param name="cap">The cap that bounds collectables of this type.</param>
    public int GetNumCollectablesOfType(int resourceHash, out ResourceCapType cap)
    {
        (cap, var count) = resourceHash == NameHash.Item ? (ResourceCapType.GearType, Items.Count)
            : resourceHash == NameHash.Spell ? (ResourceCapType.Spell, NormalSpells.Count)
            : resourceHash == NameHash.Minion ? (ResourceCapType.Minion, Minions.Count)
            : throw new ArgumentException("Unknown collectable type " + ResourceCache.HashType[resourceHash]);
        // Spells are counted from NormalSpells, the same list that the overflow check measures.
        return count;
    }

    /// <param name="addErrorParameters">Whether the error also leads to the first vault that is too full.</param>
    public bool AreVaultsOverflowing(out string error, bool addErrorParameters)
    {
        (string Name, string DeepLink)[] vaults =
        [
            .. Overflowing(Items.Count, ResourceCapType.GearType, "GEAR_", "menu0=Inventory&data0=Gear"),
            .. Overflowing(NormalSpells.Count, ResourceCapType.Spell, "SPELL_", "menu0=Inventory&data0=Spell"),
            .. Overflowing(Minions.Count, ResourceCapType.Minion, "MINION_", "menu0=Tavern&tab0=MinionVault"),
        ];
        // Set before the early return, so that callers get an empty error when nothing overflows.
        error = "";
        if (vaults.Length == 0)
            return false;

        // Gear and minions together give "[ERROR_GEAR_MINION_VAULT_OVERFLOW]", so each combination
        // needs its own text.
        error = $"[ERROR_{string.Concat(vaults.Select(vault => vault.Name))}VAULT_OVERFLOW]";
        // Only one link fits, so the order of the array above decides: gear, then spells, then
        // minions.
        if (addErrorParameters)
            error = new MessageUtility.ParameterizedMessageVariables { Message = error, DeepLink = vaults[0].DeepLink }
                .ConvertToParameterString();
        return true;
    }

    (string, string)[] Overflowing(int count, ResourceCapType cap, string name, string deepLink) =>
        count > GetResourceCap(cap) ? [(name, deepLink)] : [];

    public bool CanStartBattle(out string error, bool addErrorParameters)
    {
        // Checked before the weapon, so its error wins when both apply.
        if (AreVaultsOverflowing(out error, addErrorParameters))
            return false;
        // Without a loadout the comparison is with null and false, which counts as no weapon. On
        // success the error is still the empty one set above.
        if (ActiveLoadout?.GetEquippedItemResourceId(EquipSlotType.Weapon) > 0)
            return true;
        error = "[ERROR_NO_WEAPON_EQUIPPED]";
        return false;
    }

    public bool CanOpenChest(out string error)
    {
        error = "";
        return true;
    }

    /// <summary>
    /// An unlocked chest counts at once, a locked one only when its mission's timer has run out by
    /// the given date.
    /// </summary>
    public bool HasAvailableChestToOpen(long date) => Chests.Exists(chest => chest.IsUnlocked
        || (TryGetChestMission(chest.ResourceId, out var mission) && mission.IsTimerFinished(date)));

    /// <returns>The first chest beyond the cap that no minion is opening.</returns>
    public ChestResource? GetOverflowChest() => Chests.Count <= GetResourceCap(ResourceCapType.Chest)
        ? null
        : Chests.Find(chest => !TryGetChestMission(chest.ResourceId, out _));

    public int GetNumCompletedChestMissions(long date) => ChestMissions.Count(mission => mission.IsTimerFinished(date));
}
