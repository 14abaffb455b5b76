namespace Ostrevan.Client;

/// <summary>What the player can choose from when a reward or a price leaves the choice. The owner applies it.</summary>
public sealed class ChangeWithChoiceSelectionList : ScrollerList<ResourceChange>
{
    Action<int>? onSelectedOptionChanged;

    /// <summary>At most one is chosen.</summary>
    public required ToggleGroup ScrollerToggleGroup { get; init; }
    /// <summary>The length of a cell; below 0 that of its template.</summary>
    public float EntrySize { get; init; } = -1;
    /// <summary>−1 for none.</summary>
    public int ChosenIndex { get; set; } = -1;

    public static ChangeWithChoiceSelectionList Create()
    {
        var view = Kit.List(horizontal: true);
        var list = new ChangeWithChoiceSelectionList { Scroller = view, ScrollerToggleGroup = new ToggleGroup { AllowsNone = true } };
        view.Spacing = 12;
        view.CentersCells = true;
        view.Object.Add(list);
        view.Object.Add(list.ScrollerToggleGroup);
        view.Object.Sized(height: ((RectTransform)ChooseCraftingAttributeToggle.Template.Prototype.Transform).SizeDelta.Y + 20);
        return list;
    }

    public override void SetData(IReadOnlyList<ResourceChange>? data, Action? onListLoaded = null) =>
        throw new NotSupportedException("Unsupported, please use SetData(ChangeWithChoice changeWithChoice) instead");

    public void SetData(ChangeWithChoice changeWithChoice, Action<int>? onOptionToggled)
    {
        onSelectedOptionChanged = onOptionToggled;
        base.SetData(changeWithChoice.PossibleChanges);
    }

    public override float GetCellViewSize(ListView list, int dataIndex) =>
        EntrySize > 0 ? EntrySize : base.GetCellViewSize(list, dataIndex);

    public override ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var cell = list.TakeCell(ChooseCraftingAttributeToggle.Template);
        cell.SetIcon(Data![dataIndex], active: true);
        cell.Toggle.SetIsOnWithoutNotify(dataIndex == ChosenIndex);
        return cell;
    }

    protected override Template GetTemplate(int dataIndex) => ChooseCraftingAttributeToggle.Template;
    protected override void BeginLoadTemplates() => OnEntryReferencesLoaded();

    protected override void OnCellViewInstantiated(ListCell cell)
    {
        var choice = (ChooseCraftingAttributeToggle)cell;
        choice.Toggle.Group = ScrollerToggleGroup;
        choice.OnSelect = chosen => Choose(chosen.DataIndex);
        choice.OnDeselect = _ => Choose(-1);
    }

    void Choose(int index)
    {
        ChosenIndex = index;
        onSelectedOptionChanged?.Invoke(index);
    }
}
