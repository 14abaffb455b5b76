namespace Ostrevan;

public static partial class Requests
{
    /// <summary>In place of a loadout's id: the one that the hero wears.</summary>
    public const long ActiveLoadout = -1;

    // What the hero wears and casts. Flags are always complete; those of an item, spell or minion that exists once are told as such.

    public static readonly Request<long, ChangeSet> ChooseLoadout = new("Generic_SetActiveLoadout");
    public static readonly Request<string, ChangeSet> RenameLoadout = new("Generic_RenameActiveLoadout");
    public static readonly Request<(long Item, EquipSlotType Slot, long Loadout), ChangeSet> EquipItem = new("Generic_EquipItem");
    public static readonly Request<(long Spell, int Slot, long Loadout), ChangeSet> EquipSpell = new("Generic_EquipSpell");
    public static readonly Request<(long Minion, int Slot, long Loadout), ChangeSet> EquipMinion = new("Generic_EquipMinion");
    public static readonly CollectableRequests Item = new("Item"), Spell = new("Spell"), Minion = new("Minion");

    // Chests, and the minions that go out to open them. The contents follow the changes.

    public static readonly Request<(long Chest, bool AllowKeys, bool AllowGems), (ChangeSet Changes,
        List<ResourceChange> Contents)> OpenChest = new("Generic_ChestUnlock");
    public static readonly Request<long, ChangeSet> SalvageChest = new("Generic_ChestSalvage");
    public static readonly Request<(long Chest, long Minion), ChangeSet> SendMinion = new("Generic_MissionNew");
    public static readonly Request<long, (ChangeSet Changes, List<ResourceChange> Contents, ResourceChange Bonus)> SkipMission =
        new("Generic_MissionSkip");
    public static readonly Request<long, (ChangeSet Changes, List<ResourceChange> Contents, ResourceChange Bonus)> EndMission =
        new("Generic_MissionAccept");
    public static readonly Request<long, ChangeSet> CancelMission = new("Generic_MissionCancel");
    public static readonly Request<long, ChangeSet> SkipRest = new("Generic_MinionSkipRest");
}

/// <summary>What can be asked alike of items, spells and minions.</summary>
public sealed class CollectableRequests(string kind)
{
    /// <summary>As records have it, too.</summary>
    public string Kind => kind;

    public Request<(long Id, long Loadout), ChangeSet> Unequip { get; } = new($"Generic_Unequip{kind}");
    public Request<(long Id, int Flags, bool IsUnique), (ChangeSet Changes, long Id)> Mark { get; } = new($"Generic_Update{kind}Flags");
    public Request<(long Id, int Level, int Rarity, int NewLevel, int NewRarity), ChangeSet> Upgrade { get; } =
        new($"Generic_Upgrade{kind}");
    public Request<long, ChangeSet> Salvage { get; } = new($"Generic_Salvage{kind}");
    public Request<long[], ChangeSet> SalvageAll { get; } = new($"Generic_MassSalvage{kind}");
}
