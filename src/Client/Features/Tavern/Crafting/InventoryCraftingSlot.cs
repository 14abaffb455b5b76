namespace Ostrevan.Client;

/// <summary>How many packs of shelves the player wants for one kind of thing.</summary>
public sealed class InventoryCraftingSlot : VyrnBehaviour
{
    const float ButtonSize = 60, IconSize = 68, RowHeight = 84;

    int timesAlreadyCrafted, initialSlotCount;

    public required TWButton IncrementButton { get; init; }
    public required TWButton DecrementButton { get; init; }
    public required Label TotalSlotsLabel { get; init; }
    public required Label NewSlotsLabel { get; init; }
    /// <summary>What the chosen packs cost.</summary>
    public required Label CostLabel { get; init; }
    public required Action OnCraftingCountChanged { get; init; }

    public int Packs { get; private set; }
    public int OreCost => GameVariables.GetGuardCraftingOreCost(timesAlreadyCrafted, Packs);
    public int CrystalCost => GameVariables.GetGuardCraftingCrystalCost(timesAlreadyCrafted, Packs);

    int Total => initialSlotCount + GameVariables.GuardCraftingIncrementSize * Packs;
    bool HasRoom => GameVariables.HasRoomForShelves(Total, packs: 1);

    /// <summary>Of all packs together that are chosen in these.</summary>
    public static ResourceChange[] GetCost(params InventoryCraftingSlot[] slots) =>
    [
        new ChangeIntRemove("Ore", -slots.Sum(slot => slot.OreCost)),
        new ChangeIntRemove("Crystal_Guard", -slots.Sum(slot => slot.CrystalCost)),
    ];

    /// <param name="kind">The resource that counts the room.</param>
    public static InventoryCraftingSlot Create(string kind, string name, Action onChanged)
    {
        InventoryCraftingSlot slot = null!;
        slot = new InventoryCraftingSlot
        {
            IncrementButton = TWButton.On(Kit.IconButton("SA_MenuIcons[plus]", () => slot.Change(1), ButtonSize)),
            DecrementButton = TWButton.On(Kit.IconButton("SA_MenuIcons[minus]", () => slot.Change(-1), ButtonSize)),
            TotalSlotsLabel = Kit.Text("", color: Palette.Ink, bold: true, alignment: Anchor.MiddleRight),
            NewSlotsLabel = Kit.Note("", Palette.QuietInk), CostLabel = Kit.Note("", Palette.QuietInk),
            OnCraftingCountChanged = onChanged,
        };
        Kit.Row(12, Kit.Icon(AssetAddressUtility.ResourceIcon(kind), IconSize).Object,
            Kit.Column(0, Kit.Text(name, color: Palette.Ink), slot.CostLabel).Sized(flexible: 1), slot.NewSlotsLabel, slot.TotalSlotsLabel,
            slot.DecrementButton.Object, slot.IncrementButton.Object).Tall(RowHeight).Add(slot);
        return slot;
    }

    /// <summary>What the player has chosen stays until there is more room.</summary>
    /// <param name="slotCount">The room that there is now.</param>
    /// <param name="timesCrafted">Packs that have been bought before.</param>
    public void Initialise(int slotCount, int timesCrafted)
    {
        if (slotCount != initialSlotCount) Packs = 0;
        initialSlotCount = slotCount;
        timesAlreadyCrafted = timesCrafted;
        Refresh();
    }

    void Change(int packs)
    {
        Packs += packs;
        Refresh();
        OnCraftingCountChanged();
    }

    void Refresh()
    {
        TotalSlotsLabel.Text = Total.Localize();
        NewSlotsLabel.Text = !HasRoom ? "[MAX_HEADER]".Localize() : Packs > 0 ? (Total - initialSlotCount).Localize(showSign: true) : "";
        CostLabel.Object.SetActive(Packs > 0);
        CostLabel.Text = RewardUtility.GetDisplayResourceCosts(GetCost(this), iconFirst: true);
        IncrementButton.SetInteratable(HasRoom);
        DecrementButton.SetInteratable(Packs > 0);
    }
}
