namespace Ostrevan.Client;

/// <summary>Has the guard build shelves for gear, spells and minions.</summary>
public sealed class BuildingMenuCraftingInventorySlots : BuildingRecipeMenu
{
    public required InventoryCraftingSlot GearCraftingSlot { get; init; }
    public required InventoryCraftingSlot SpellCraftingSlot { get; init; }
    public required InventoryCraftingSlot MinionCraftingSlot { get; init; }

    InventoryCraftingSlot[] Slots => [GearCraftingSlot, SpellCraftingSlot, MinionCraftingSlot];

    [Template(Address + "Guard")]
    static SceneObject Build()
    {
        BuildingMenuCraftingInventorySlots menu = null!;
        menu = new BuildingMenuCraftingInventorySlots
        {
            GearCraftingSlot = InventoryCraftingSlot.Create("VaultCapacityGearType", "[SHELVES_GEAR]", () => menu.RefreshCost()),
            SpellCraftingSlot = InventoryCraftingSlot.Create("VaultCapacitySpell", "[SHELVES_SPELLS]", () => menu.RefreshCost()),
            MinionCraftingSlot = InventoryCraftingSlot.Create("VaultCapacityMinion", "[SHELVES_MINIONS]", () => menu.RefreshCost()),
        };
        return Build(menu, [.. menu.Slots.Select(slot => slot.Object)]);
    }

    [Sample]
    static MenuData Sample() => new InitData("Guard", 0);

    public override void LoadData(MenuData? menuData)
    {
        ShowRecipe(menuData!.As<InitData>().Follower, "[CRAFT_INVENTORY_SLOTS_HELP]", "[CRAFT_INVENTORY_SLOTS_DESCRIPTION]");
        base.LoadData(menuData);
    }

    protected override void RefreshDisplay()
    {
        var member = NetMember!;
        var guard = Follower;
        GearCraftingSlot.Initialise(member.GetResourceCap(ResourceCapType.GearType), guard.TimesCraftedGearSlots);
        SpellCraftingSlot.Initialise(member.GetResourceCap(ResourceCapType.Spell), guard.TimesCraftedSpellSlots);
        MinionCraftingSlot.Initialise(member.GetResourceCap(ResourceCapType.Minion), guard.TimesCraftedMinionSlots);
        RefreshCost();
    }

    void RefreshCost()
    {
        ShowCost(InventoryCraftingSlot.GetCost(Slots));
        OfferFor(ResourceCost, DoCraftButton, isReady: Array.Exists(Slots, slot => slot.Packs > 0));
    }

    protected override void ButtonDoCraft() => Craft(room => room.Do_FollowerCraftInventorySpace(
        FollowerHash, GearCraftingSlot.Packs, SpellCraftingSlot.Packs, MinionCraftingSlot.Packs, ShownPrice.Of(ResourceCost)));
}
