namespace Ostrevan;

// The heroes together: levels, difficulties, the active loadout.
public partial class Member
{
    public long MainHeroResourceId => Long(NameHash.MainHeroId);
    public int HighestHeroLevel => Int(NameHash.HighestHeroLevel);
    public int UnlockedDifficulty => Int(NameHash.UnlockedDifficulty);
    public int Difficulty => Int(NameHash.Difficulty);
    public int DifficultyMaxCompletedSkirmish => Int(NameHash.DifficultyMaxCompletedSkirmish);

    public bool CanQuickActionGear => true;
    public bool CanQuickActionSpells => true;
    public bool CanQuickActionMinions => true;

    /// <param name="forceCalculate">Looks at the heroes instead of the stored level.</param>
    public int GetHighestHeroLevel(bool forceCalculate) =>
        !forceCalculate && HighestHeroLevel != 0
            ? HighestHeroLevel
            : Heroes.Select(hero => hero.Level).DefaultIfEmpty().Max();

    public bool IsDifficultyUnlocked(int difficulty) =>
        difficulty <= GameVariables.Inst.BaseDifficultyCount || difficulty <= UnlockedDifficulty;

    public bool IsDifficultyUnlockedForHero(int difficulty, int heroLevel) =>
        (difficulty < GameVariables.Inst.BaseDifficultyCount || heroLevel >= GameVariables.Inst.MaxHeroLevel)
        && IsDifficultyUnlocked(difficulty);

    public int GetSkirmishLootDifficulty() => Math.Min(
        Math.Max(GameVariables.Inst.DefaultDifficultyCompleted, DifficultyMaxCompletedSkirmish),
        GameVariables.Inst.MaxDifficulties - 1);

    LoadoutResource? ActiveLoadout => GetActiveHero()?.ActiveLoadout;

    public SpellResource? GetActiveLoadoutSpell(int equipSlot) =>
        GetSpell(ActiveLoadout?.GetSpellAtEquipSlotIndex(equipSlot) ?? 0);

    /// <param name="equipSlot">The field of the slot, such as "Spell0" or "SpellUltimate".</param>
    public SpellResource? GetActiveLoadoutSpell(string equipSlot) =>
        GetSpell(ActiveLoadout?.GetEquippedCollectable(equipSlot) ?? 0);

    public long[] GetActiveLoadoutSpells(bool includeUltimateSpell) =>
        ActiveLoadout?.GetSpellLoadout(includeUltimateSpell) ?? [];

    public int GetActiveLoadoutSpellEquipSlot(long spellResourceId) =>
        ActiveLoadout?.GetSpellEquipSlotIndex(spellResourceId) ?? -1;

    public ItemResource? GetActiveLoadoutGear(EquipSlotType equipSlot) =>
        equipSlot == EquipSlotType.Count ? null : GetItem(ActiveLoadout?.GetEquippedItemResourceId(equipSlot) ?? 0);

    /// <returns><see cref="EquipSlotType.Count"/> when the item is not equipped.</returns>
    public EquipSlotType GetActiveLoadoutEquipSlot(long resourceId)
    {
        var slot = EquipSlotType.Weapon;
        while (slot < EquipSlotType.Count && ActiveLoadout?.GetEquippedItemResourceId(slot) != resourceId)
            slot++;
        return slot;
    }

    public MinionResource? GetActiveLoadoutMinion(int equipSlot) =>
        GetMinion(ActiveLoadout?.GetEquippedMinionResourceId(equipSlot) ?? 0);

    public int GetActiveLoadoutMinionEquipSlot(long minionResourceId) =>
        ActiveLoadout?.GetMinionEquipSlotIndex(minionResourceId) ?? -1;

    /// <summary>Whether an item fits the slot that the given loadout does not hold yet.</summary>
    public bool HasItemForEquipSlot(EquipSlotType equipSlot, LoadoutResource? currentLoadout) =>
        equipSlot != EquipSlotType.Count && Items.Exists(item =>
            item.GetBaseData<ItemData>() is { } data
            && data.Type.AvailableEquipSlots().Contains(equipSlot)
            && string.IsNullOrEmpty(currentLoadout?.GetItemEquipSlot(item.ResourceId, data.Type)));
}
