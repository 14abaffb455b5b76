using static Ostrevan.GameVariables;

namespace Ostrevan.Client;

/// <summary>Changes something about a piece of gear that the player has: its attributes, or its element. What is drawn by chance is
/// shown beside what there was, and the player keeps one of them.</summary>
public sealed partial class BuildingMenuReforge : BuildingRecipeMenu
{
    string recipeName = "";
    ICollectable? original;

    public enum ModeType { Invalid = -1, ReforgeAttribute = 1, ReforgeElement, SelectElement }

    public required InventoryCollectableList InventoryList { get; init; }
    public required Label ReforgeSelectionHelpLabel { get; init; }
    public required VaultCollectableCellView SelectGearOption { get; init; }
    public required ReforgeOutlook Outlook { get; init; }
    public required Label CurrentElementLabel { get; init; }
    public required SceneObject ElementSelectGroup { get; init; }
    /// <summary>By element.</summary>
    public required VyrnToggle[] ElementSelectionButtons { get; init; }

    public ModeType ViewMode { get; private set; } = ModeType.Invalid;
    /// <summary>0 for none.</summary>
    public long SelectedCollectableId { get; private set; }

    /// <summary>−1 for none.</summary>
    public int SelectedElementIndex => Array.FindIndex(ElementSelectionButtons, button => button.IsOn);

    ItemDataProgress? Selected => GetProgress(SelectedCollectableId);

    ItemDataProgress? GetProgress(long itemId) =>
        NetMember!.GetItem(itemId)?.GetProgress(NetMember.GetActiveHero()!.Level, disableItemAbilities: false);

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        recipeName = GetFollowerCraftingRecipeName(data.Recipe, ResourceCache.TypeHash[data.Follower]).RecipeName;
        ViewMode = CrafterRecipeNames.IsFollowerAttributeReforge(recipeName) ? ModeType.ReforgeAttribute
            : CrafterRecipeNames.IsFollowerElementReforge(recipeName) ? ModeType.ReforgeElement : ModeType.SelectElement;
        ShowRecipe(data.Follower, LocalizationUtility.TradeRecipeName(recipeName), $"[{recipeName.ToUpperInvariant()}_DESCRIPTION]");
        DoCraftButton.SetText("[REFORGE_BEGIN]");
        InventoryList.Initialise(this, Select);
        InventoryList.BeginSetData(InventoryMenu.DisplayModeType.Gear, CreateFilter());
        base.LoadData(menuData);
    }

    /// <summary>Gear is only as good as the hero who is played now.</summary>
    public override void OnEnter()
    {
        InventoryList.BeginRefreshData(reloadData: false, useLoadingWheel: false, preventScrollChanges: true);
        base.OnEnter();
    }

    /// <summary>Only what the follower can change.</summary>
    VaultFilter CreateFilter()
    {
        var least = ViewMode == ModeType.ReforgeAttribute ? Inst.MinimumRarityRequiredForAttributeReforge : RarityType.Common;
        var filter = new VaultFilter { ShowEquipped = true, LeastRarity = least };
        foreach (var type in GetFollowerCraftingGearTypes(FollowerHash)) filter.FilterGearType |= type.AsFlag();
        for (var rarity = RarityType.Common; rarity < least; rarity++) filter.SetRarityActive(rarity, false);
        if (ViewMode != ModeType.ReforgeAttribute)
        {
            filter.SetElementActive(ElementType.None, false);
            filter.SetElementLocked(ElementType.None, true);
        }
        return filter;
    }

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.ReforgeAttributes)) LetChoose(sync, MenuMessages.ConfirmAttributes);
        else if (sync.Is(Requests.ReforgeElement)) LetChoose(sync, MenuMessages.ConfirmElement);
        else if (sync.Is(Requests.ConfirmAttributes, Requests.ConfirmElement, Requests.SelectElement))
        {
            InventoryList.BeginRefreshData(reloadData: true, useLoadingWheel: false, preventScrollChanges: true);
            if (original != null && Selected is { } changed) Celebrate(original, changed);
            // Nothing is chosen for the next time.
            Select(Selected);
        }
    }

    void Celebrate(ICollectable before, ICollectable after) => Engine.Tasks.Start(CollectableUpgradeEffect.PlayAsync(
        UpgradedThing.Of(before), UpgradedThing.Of(after), Owner!, Owner!.Transform, SelectGearOption.Rectangle,
        onUpdateCollectable: null, isAwaited: () => true), under: Owner.Object);

    void LetChoose(SyncInfo reforged, MenuMessage<(long Item, bool TakesNew)> answer) => LetChoose(
        new ReforgeConfirmationMenu.InitData(FollowerType, SelectedCollectableId, reforged.GetResult<ItemDataProgress>()!, answer));

    static void LetChoose(ReforgeConfirmationMenu.InitData drawn) =>
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_ReforgeComplete, drawn);

    public void Select(ICollectable? item)
    {
        SelectedCollectableId = item?.ResourceId ?? 0;
        foreach (var button in ElementSelectionButtons) button.SetIsOnWithoutNotify(false);
        RefreshDisplay();
    }

    /// <summary>What the player is about to give away.</summary>
    public void ShowDetails()
    {
        if (Selected is { } item)
            Owner!.BeginPushChildMenu(
                AssetAddressUtility.CollectableDetailsMenu(item), new CollectableDetailsMenu.InitData(item, onAction: null, default));
    }

    protected override void RefreshDisplay()
    {
        ShowCost(GetFollowerCraftingCostRecipe(recipeName, FollowerType, Follower.Level).Changes);
        var item = Selected;
        ReforgeSelectionHelpLabel.Object.SetActive(item == null);
        SelectGearOption.Object.SetActive(item != null);
        var isSelecting = ViewMode == ModeType.SelectElement;
        Outlook.Object.SetActive(item != null && !isSelecting);
        CurrentElementLabel.Object.SetActive(item != null && isSelecting);
        ElementSelectGroup.SetActive(item != null && isSelecting);
        if (item != null)
        {
            SelectGearOption.SetData(item, NetMember, CollectableVaultMode.View);
            SelectGearOption.RefreshCellView();
            if (ViewMode == ModeType.ReforgeAttribute) Outlook.ShowAttributes(item, BetterGear.FindWorn(item, NetMember!));
            else Outlook.ShowElements(item.ElementIndex);
            CurrentElementLabel.SetLocalizedText("[REFORGE_ELEMENT_NOW]", LocalizationUtility.Element(item.ElementIndex).Localize());
            for (var element = 0; element < ElementSelectionButtons.Length; element++)
                ElementSelectionButtons[element].Object.SetActive(element != item.ElementIndex);
        }
        RefreshButton();
    }

    void RefreshButton() => OfferFor(
        ResourceCost, DoCraftButton, isReady: Selected != null && (ViewMode != ModeType.SelectElement || SelectedElementIndex >= 0));

    /// <summary>What was drawn on another visit would be lost with the next draw, so it is chosen first. The room asks before anything
    /// is paid.</summary>
    protected override void ButtonDoCraft()
    {
        var member = NetMember!;
        if (ReforgeConfirmationMenu.InitData.Find(member) is { } drawn) LetChoose(drawn);
        else if (CanPay(ResourceCost)) Reforge();
        else ShowResourceSpendConfirmationOrUpsellMenu(ResourceCost, Reforge);
    }

    void Reforge()
    {
        if (ViewMode == ModeType.ReforgeAttribute) Send(MenuMessages.ReforgeAttributes, (FollowerHash, SelectedCollectableId));
        else if (ViewMode == ModeType.ReforgeElement) Send(MenuMessages.ReforgeElement, (FollowerHash, SelectedCollectableId));
        else
        {
            original = Selected;
            Send(MenuMessages.SelectElement, (FollowerHash, SelectedCollectableId, SelectedElementIndex));
        }
    }
}
