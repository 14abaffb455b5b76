namespace Ostrevan.Client;

/// <summary>Makes room for things, and when he has learned everything sells more of it.</summary>
public sealed class BuildingGuard : BuildingPanel
{
    static GameVariables Variables => GameVariables.Inst;

    bool CanCraft => GameVariables.CanBuildShelves(BuildingResource);

    public override void Refresh()
    {
        base.Refresh();
        ButtonAction.Object.SetActive(CanCraft);
        ButtonAction.SetText("[CRAFT_INVENTORY_SLOTS]");
        ButtonAction.SetCostText("");
    }

    protected override void DoAction() => Menu.Send(MenuMessages.ShowCraftingSlots, Role);

    protected override IEnumerable<string> Describe()
    {
        if (BuildingResource.IncreaseInventorySlotCap > 0)
            yield return "[CITADEL_DESC_GUARD_INVENTORY_CAP_N]".Localize(
                BuildingTexts.LevelColor, CountSlots(building => building.TimesCraftedGearSlots),
                CountSlots(building => building.TimesCraftedSpellSlots), CountSlots(building => building.TimesCraftedMinionSlots));
        yield return DescribeChests();
        if (!CanCraft || CompareBuildingResource != null)
            yield return (CanCraft ? "[CITADEL_DESC_NEW_ABILITY_GUARD]" : "[CITADEL_DESC_GUARD_UNLOCK_CRAFTING]")
                .Localize(Variables.GuardCraftingLevelRequirement);
    }

    /// <summary>What has been made stays, whatever the building is compared with.</summary>
    string CountSlots(Func<BuildingResource, int> countPacks)
    {
        var packs = Math.Max(countPacks(BuildingResource), CompareBuildingResource is { } other ? countPacks(other) : 0);
        var made = GameVariables.GuardCraftingIncrementSize * packs;
        return BuildingTexts.AppendCompare(
            BuildingResource.IncreaseInventorySlotCap + made, CompareBuildingResource?.IncreaseInventorySlotCap + made);
    }

    string DescribeChests() => BuildingResource.IncreaseChestSlotCap > 0
        ? "[CITADEL_DESC_GUARD_CHEST_CAP_N]".Localize(
            BuildingTexts.GetHexColor(BuildingResource.CurrentRarity),
            BuildingTexts.AppendCompare(BuildingResource.IncreaseChestSlotCap, CompareBuildingResource?.IncreaseChestSlotCap))
        : "[CITADEL_DESC_GUARD_CHEST_CAP_UNLOCK]".Localize(BuildingTexts.GetHexColor(BuildingResource.CurrentRarity + 1));
}
