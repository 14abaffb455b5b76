namespace Ostrevan.Client;

/// <summary>What menus say alike of items, spells and minions.</summary>
public sealed class CollectableMessages(string kind)
{
    /// <summary>With a field of the loadout.</summary>
    public MenuMessage<(long Id, string Slot)> Equip { get; } = new($"Equip{kind}");
    public MenuMessage<long> Unequip { get; } = new($"Unequip{kind}");
    public MenuMessage<long> Salvage { get; } = new($"Salvage{kind}");
    public MenuMessage<long[]> SalvageAll { get; } = new($"MassSalvage{kind}s");
    public MenuMessage<(long Id, bool IsLocked)> Lock { get; } = new($"Lock{kind}");
    public MenuMessage<long> See { get; } = new($"Seen{kind}");
    public MenuMessage<CollectableUpgradeData> Upgrade { get; } = new($"Upgrade{kind}");

    /// <summary>What it is about decides which screen opens, not the name.</summary>
    public MenuMessage<ICollectable> ShowDetails { get; } = new($"Show{kind}Details");
    public MenuMessage<CollectableUpgradeData> ShowUpgrade { get; } = new($"Show{kind}UpgradeMenu");
    public MenuMessage HideUpgrade { get; } = new($"Hide{kind}UpgradeMenu");
    public MenuMessage UpgradeClosed { get; } = new($"{kind}UpgradeMenuClosed");
}
