namespace Ostrevan.Client;

/// <summary>A follower who makes one kind of thing.</summary>
public abstract class BuildingCrafter : BuildingTimerPanel
{
    const float Hour = TimeUtility.HOURS_TO_SECONDS, CostHeight = 150;

    protected BuildingCrafter() => MissingResources.RewardItemPrefab = CollectableUpgradeEntry.CostTemplate;

    /// <summary>What the player has too little of. A press tells where there is more.</summary>
    public ResourceList MissingResources { get; } = ResourceList.Create(CostHeight);

    ResourceChange[] CraftingCost => BuildingResource.GetCraftingCostRecipe().Changes.GetResourceCostChanges();

    protected override IEnumerable<string> Describe()
    {
        yield return $"[CRAFT_NEW_{UpperRole}]".Localize();
        var hours = CountHours(BuildingResource);
        var before = CompareBuildingResource is { } other ? CountHours(other) : (int?)null;
        var time = before is { } compare && compare != hours
            ? BuildingTexts.AppendCompareValue(hours.Localize(), hours - compare, compare - hours) : hours.Localize();
        yield return (hours > 1 ? "[CRAFTING_TIME_N]" : "[CRAFTING_TIME_1]")
            .Localize(BuildingTexts.GetHexColor(BuildingResource.CurrentRarity), time);
    }

    static int CountHours(BuildingResource building) => (int)Math.Round(building.CraftDuration / Hour);

    public override void Refresh()
    {
        MissingResources.Object.SetActive(false);
        base.Refresh();
    }

    protected override void ShowIdle()
    {
        var cost = CraftingCost;
        ResourceChange[] missing = [.. cost.Where(part => RewardUtility.GetMissingAmount(part, NetMember.RootResource) > 0)];
        ShowButton("[CRAFT_HEADER]", cost, isNext: true);
        Menu.OfferFor(cost, ButtonAction);
        MissingResources.Object.SetActive(missing.Length > 0);
        MissingResources.SetResources(missing, showPlayerResources: true);
    }

    protected override void DoAction()
    {
        if (CurrentMode == ModeType.Idle)
            Menu.ShowResourceSpendConfirmationOrUpsellMenu(CraftingCost, () => Ask(room => room.Do_FollowerCraft(BuildingResource.Hash)));
        else base.DoAction();
    }
}
