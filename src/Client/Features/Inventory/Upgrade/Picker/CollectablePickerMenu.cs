namespace Ostrevan.Client;

/// <summary>Lets the player choose what an evolution uses up: copies of the collectable, or flux in their place.</summary>
public partial class CollectablePickerMenu : VyrnMenu, IListSource
{
    readonly List<long> selectedCollectables = [];
    readonly List<int> selectedFlux = [];
    ICollectable baseCollectable = null!;
    PickerMaterials materials = null!;
    Action<bool, long[], int[]>? onClosed;
    int desiredCount;
    bool isConfirmed;

    public required Label TextHelp { get; init; }
    public required Label TextFluxHelp { get; init; }
    public required PopupMenuEffectColor HeaderEffectColor { get; init; }
    public required CurrencyDisplayList CurrencyDisplay { get; init; }
    public required ListView Scroller { get; init; }
    public required SceneObject ListGroup { get; init; }
    public required SceneObject NoItemsGroup { get; init; }
    public required Label SelectionCountLabel { get; init; }
    public required Button ConfirmButton { get; init; }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        baseCollectable = data.BaseCollectable;
        desiredCount = data.PickCount;
        onClosed = data.OnMenuClosed;
        materials = new PickerMaterials(baseCollectable, NetMember!, desiredCount);
        HeaderEffectColor.SetColor(baseCollectable.RarityIndex);
        TextHelp.SetLocalizedText(data.PickerHelpText);
        ShowFlux([.. materials.FluxTypes.Distinct()], data.PickerHelpTextCode.TrimEnd(']'));
        ListGroup.SetActive(!materials.IsEmpty);
        NoItemsGroup.SetActive(materials.IsEmpty);
        SelectionCountLabel.Object.SetActive(!materials.IsEmpty);
        CountSelection();
        Scroller.Source = this;
        base.LoadData(menuData);
    }

    void ShowFlux(string[] types, string helpKey)
    {
        CurrencyDisplay.Object.SetActive(types.Length > 0);
        TextFluxHelp.Object.SetActive(types.Length > 0);
        if (types.Length == 0) return;
        CurrencyDisplay.UpdateDisplayedCurrencies(types, NetMember!);
        TextFluxHelp.SetLocalizedText(helpKey + (types.Length == 1 ? "_FLUX]" : "_FLUX_MULTIPLE]"), Name(types[0]), desiredCount);

        static string Name(string type)
        {
            var hash = ResourceCache.TypeHash[type];
            return TextUtility.ColorString(
                RewardUtility.GetResourceRarityColorIndex(hash), LocalizationCodesUtility.GetResourceName(hash).Localize());
        }
    }

    // The list.

    public int GetNumberOfCells(ListView list) => materials.CountRows(CollectablePickerRowCellView.CellCount);
    public float GetCellViewSize(ListView list, int dataIndex) => CollectablePickerRowCellView.Height;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var row = list.TakeCell(CollectablePickerRowCellView.Template);
        foreach (var (at, cell) in row.Cells.Index()) Fill(cell, dataIndex * row.Cells.Count + at);
        return row;
    }

    void Fill(CollectableItemToggle cell, int index)
    {
        cell.Toggled = null;
        var collectable = materials.GetCollectable(index, CollectablePickerRowCellView.CellCount);
        if (index < materials.FluxTypes.Count)
        {
            cell.SetData(ResourceCache.TypeHash[materials.FluxTypes[index]], selectedFlux.Contains(index));
            cell.Toggled = isOn => Select(selectedFlux, index, isOn);
        }
        else if (collectable != null)
        {
            cell.SetData(collectable, selectedCollectables.Contains(collectable.ResourceId));
            cell.Toggled = isOn => Select(selectedCollectables, collectable.ResourceId, isOn);
        }
        cell.Object.SetActive(cell.Toggled != null);
    }

    /// <summary>Too many can be chosen, but not confirmed.</summary>
    void Select<T>(List<T> selected, T chosen, bool isOn)
    {
        selected.Remove(chosen);
        if (isOn) selected.Add(chosen);
        CountSelection();
    }

    void CountSelection()
    {
        var count = selectedCollectables.Count + selectedFlux.Count;
        SelectionCountLabel.SetLocalizedText("[ITEMS_SELECTED:N/N]", count, desiredCount);
        SelectionCountLabel.Color = count > desiredCount ? Palette.Bad : Palette.Cream;
        ConfirmButton.Interactable = count == desiredCount;
    }

    // The choice.

    /// <summary>What is locked or in use is not used up without a warning.</summary>
    public void OnConfirmSelection()
    {
        var chosen = materials.Collectables.Where(collectable => selectedCollectables.Contains(collectable.ResourceId)).ToList();
        var locked = chosen.Where(collectable => collectable.IsLocked())
            .Select(collectable => "\n" + "[COLLECTABLE_NAME_LEVEL]".Localize(collectable.GetName().Localize(), collectable.ActualLevel))
            .ToArray();
        var loadouts = chosen.SelectMany(collectable =>
            collectable.IsEquippedInAnyLoadout(NetMember!, out var holders) ? holders : []).Distinct().Count();
        if (locked.Length > 0 || loadouts > 0) Ask(Warn(locked, loadouts, chosen.Count));
        else Confirm();
    }

    static string Warn(string[] locked, int loadouts, int chosen)
    {
        if (locked.Length == 0) return "[EVOLVE_WARNING_ITEMS_EQUIPPED]".Localize(loadouts, chosen);
        var names = string.Concat(locked);
        return loadouts == 0
            ? "[EVOLVE_WARNING_ITEMS_LOCKED]".Localize(names, locked.Length)
            : "[EVOLVE_WARNING_ITEMS_LOCKED_AND_EQUIPPED]".Localize(names, loadouts, locked.Length, chosen);
    }

    void Ask(string warning) => MessageDialog.ShowRiskyQuestion("[WARNING_HEADER]", warning, "[CANCEL_HEADER]", "[EVOLVE_HEADER]", result =>
    {
        if (result == MessageDialog.Result.Accept && Object.Exists()) Confirm();
    });

    void Confirm()
    {
        isConfirmed = true;
        CloseMenu();
    }

    public override void CloseMenu()
    {
        onClosed?.Invoke(isConfirmed, [.. selectedCollectables],
            [.. selectedFlux.Select(index => ResourceCache.TypeHash[materials.FluxTypes[index]])]);
        onClosed = null;
        base.CloseMenu();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked || message != ControllerEvent_Back) return base.OnControllerEvent(message, data);
        OnCloseButton();
        return true;
    }

    /// <param name="baseCollectable">What the others go into.</param>
    /// <param name="onMenuClosed">Whether the choice holds, the resource ids of the chosen ones and the types of the flux in place of
    /// others.</param>
    /// <param name="pickerHelpTextCode">Is told how many, and of which rarity.</param>
    public sealed class InitData(
        ICollectable baseCollectable, int pickCount, Action<bool, long[], int[]>? onMenuClosed, string pickerHelpTextCode) : MenuData
    {
        public ICollectable BaseCollectable { get; } = baseCollectable;
        public int PickCount { get; } = pickCount;
        public Action<bool, long[], int[]>? OnMenuClosed { get; } = onMenuClosed;
        public string PickerHelpTextCode { get; } = pickerHelpTextCode;
        public string PickerHelpText { get; } = pickerHelpTextCode.Localize(
            pickCount, TextUtility.GetColouredRarityName(baseCollectable.RarityIndex));
    }
}
