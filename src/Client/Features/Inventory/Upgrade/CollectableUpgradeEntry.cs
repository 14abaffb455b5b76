namespace Ostrevan.Client;

/// <summary>One step on the way of a collectable or a follower: the next level, or the next rarity, and what it costs.</summary>
public sealed partial class CollectableUpgradeEntry : VyrnScrollListCellView
{
    Action<int>? onSelected;

    public required Label TitleLabel { get; init; }
    /// <summary>The level that is reached.</summary>
    public Label? DisplayLabel { get; init; }
    public required TWImage BackgroundImage { get; init; }
    public required ResourceList CostList { get; init; }
    /// <summary>Shown while no hero is far enough.</summary>
    public required SceneObject LockedGroup { get; init; }
    /// <summary>Shown when it can be paid.</summary>
    public required SceneObject UpgradableGroup { get; init; }
    /// <summary>Tells that the step brings an element.</summary>
    public required SceneObject ElementEvolutionHelpGroup { get; init; }
    public required VyrnToggle ToggleComponent { get; init; }
    public bool IsEvolutionEntry { get; init; }

    /// <param name="onSelected">Gets the place in the list, and −1 when the step is no longer chosen.</param>
    public void Initialise(Action<int> onSelected, ToggleGroup? group)
    {
        this.onSelected = onSelected;
        CostList.BeginInitialise();
        ToggleComponent.Group = group;
    }

    /// <param name="showPlayerResources">Tells beside the price what the player has.</param>
    public void SetLevelData(ICollectable collectable, int targetLevel, bool showPlayerResources, bool locked, bool canUpgrade)
    {
        var variables = GameVariables.Inst;
        var start = Math.Max(targetLevel - 1, collectable.ActualLevel);
        var rarity = Math.Max(variables.GetRarityForLevel(targetLevel), collectable.RarityIndex);
        ShowLevel(targetLevel, rarity);
        ShowCost(variables.GetCollectableLevelUpCost(collectable, start, targetLevel, rarity), showPlayerResources, locked, canUpgrade);
    }

    /// <inheritdoc cref="SetLevelData(ICollectable, int, bool, bool, bool)"/>
    public void SetLevelData(BuildingResource follower, int targetLevel, bool showPlayerResources, bool locked, bool canUpgrade)
    {
        ShowLevel(targetLevel, Math.Max(GameVariables.GetFollowerRarityByLevel(targetLevel), follower.CurrentRarity));
        ShowCost(
            GameVariables.Inst.GetFollowerLevelUpCost(Math.Max(targetLevel - 1, follower.Level), targetLevel, follower.Type),
            showPlayerResources, locked, canUpgrade);
    }

    /// <inheritdoc cref="SetLevelData(ICollectable, int, bool, bool, bool)"/>
    public void SetEvolutionData(ICollectable collectable, int newRarity, bool showPlayerResources, bool locked, bool canUpgrade)
    {
        var variables = GameVariables.Inst;
        ShowEvolution(newRarity,
            bringsElement: collectable.ElementIndex == -1 && collectable.IsGear() && newRarity == (int)variables.ItemElementUnlockRarity);
        ShowCost(variables.GetCollectableEvolveCostForRarity(collectable, (RarityType)newRarity), showPlayerResources, locked, canUpgrade);
    }

    /// <inheritdoc cref="SetLevelData(ICollectable, int, bool, bool, bool)"/>
    public void SetEvolutionData(BuildingResource follower, int newRarity, bool showPlayerResources, bool locked, bool canUpgrade)
    {
        ShowEvolution(newRarity, bringsElement: false);
        // The rarities on the way there are steps of their own.
        var before = BuildingResource.CreateTargetResourceState(follower.Member!, follower.Type, follower.Level, newRarity - 1);
        ShowCost(GameVariables.Inst.GetFollowerEvolveCost(before, newRarity), showPlayerResources, locked, canUpgrade);
    }

    public void SetToggleSelected(bool isSelected) => ToggleComponent.SetIsOnWithoutNotify(isSelected);
    public void SetResourceListInteractable(bool interactable) => CostList.SetInteractable(interactable);
    public void ToggleSelected(bool isOn) => onSelected?.Invoke(isOn ? DataIndex : -1);

    void ShowLevel(int level, int rarity)
    {
        TitleLabel.SetLocalizedText("[LEVEL_HEADER]");
        DisplayLabel?.SetLocalizedText(level);
        BackgroundImage.SetImageAddress(AssetAddressUtility.ResourceBackground(rarity, small: true));
    }

    void ShowEvolution(int newRarity, bool bringsElement)
    {
        TitleLabel.SetLocalizedText(LocalizationCodesUtility.GetRarityEvolution(newRarity));
        DisplayLabel?.SetLocalizedText("");
        BackgroundImage.SetImageAddress(AssetAddressUtility.EvolveBackground(newRarity - 1));
        ElementEvolutionHelpGroup.SetActive(bringsElement);
    }

    void ShowCost(IEnumerable<ResourceChange>? cost, bool showPlayerResources, bool locked, bool canUpgrade)
    {
        // A step that is shown anew does not fade in once more.
        CostList.SetResources(cost ?? [], [], showPlayerResources: showPlayerResources, delay: 0);
        LockedGroup.SetActive(locked);
        UpgradableGroup.SetActive(canUpgrade);
    }
}
