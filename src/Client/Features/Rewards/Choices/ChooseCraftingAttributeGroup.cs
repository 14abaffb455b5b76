using static Ostrevan.Client.ChooseCraftingAttribute.CraftingAttribute;

namespace Ostrevan.Client;

/// <summary>What the player can choose for one attribute of a piece of gear, or the only one that it can have.</summary>
public sealed class ChooseCraftingAttributeGroup : VyrnBehaviour, IListSource
{
    const int None = -1;
    /// <summary>Room for the frame round what is chosen.</summary>
    const float MarkEdge = 10;

    readonly record struct Option(string Icon, string Name, Action Choose);

    bool canChoose;
    Option[] options = [];
    Action onNoneSelected = () => { };

    public required ListView Scroller { get; init; }
    /// <summary>At most one is chosen.</summary>
    public required ToggleGroup ScrollerToggleGroup { get; init; }
    public ChooseCraftingAttribute.CraftingAttribute AttributeType { get; private set; }
    /// <summary>−1 for none.</summary>
    public int SelectedCellIndex { get; private set; } = None;
    public int AttributeCount => canChoose ? options.Length : 0;

    static Template<ChooseCraftingAttributeToggle> Entry => ChooseCraftingAttributeToggle.SmallTemplate;

    public static ChooseCraftingAttributeGroup Create()
    {
        var view = Kit.List(horizontal: true);
        var group = new ChooseCraftingAttributeGroup { Scroller = view, ScrollerToggleGroup = new ToggleGroup { AllowsNone = true } };
        view.Object.Add(group);
        view.Object.Add(group.ScrollerToggleGroup);
        view.CellCreated += group.OnCellCreated;
        view.Padding = new Padding(MarkEdge, MarkEdge, MarkEdge, 16);
        view.Spacing = 2 * MarkEdge;
        view.Object.Sized(height: ((RectTransform)Entry.Prototype.Transform).SizeDelta.Y + MarkEdge + 16);
        return group;
    }

    /// <summary>Only the callback of the attribute is called; without a choice it hears "None", or an empty name.</summary>
    public void SetData(ChooseCraftingAttribute.CraftingAttribute attributeType, ChangeItemObjectAddWithChoice change,
        Action<GearType> onGearTypeSelected, Action<ElementType> onElementTypeSelected, Action<string> onGearSetSelected, int selectedIndex)
    {
        AttributeType = attributeType;
        SelectedCellIndex = selectedIndex;
        switch (attributeType)
        {
            case Slot:
                Offer(change.CanChooseGearTypeOption, change.PossibleGearTypes, GearType.None, onGearTypeSelected,
                    AssetAddressUtility.GearIcon, type => $"[GEAR_TYPE_{(int)type:00}]");
                break;
            case Element:
                Offer(change.CanChooseElementOption, change.PossibleElements, ElementType.None, onElementTypeSelected,
                    AssetAddressUtility.GemTypeIcon, element => $"[ELEMENT_{(int)element:00}_NAME]");
                break;
            case Set:
                Offer(change.CanChooseGearSetOption, change.PossibleGearSets, "", onGearSetSelected, AssetAddressUtility.GearSetIcon, set =>
                    $"[GEARSET_{set.ToUpperInvariant()}_SET_NAME]");
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(attributeType), attributeType, "There is nothing to choose.");
        }
        (Scroller.StartIndex, Scroller.Source) = (selectedIndex, this);
    }

    public int GetNumberOfCells(ListView list) => Math.Max(1, AttributeCount);

    public float GetCellViewSize(ListView list, int dataIndex) => ((RectTransform)Entry.Prototype.Transform).SizeDelta.X;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var cell = list.TakeCell(Entry);
        var isActive = AttributeCount > 0;
        cell.Toggle.SetIsOnWithoutNotify(isActive && dataIndex == SelectedCellIndex);
        if (isActive || options.Length == 1)
        {
            cell.SetIcon(options[dataIndex].Icon, isActive);
            cell.SetDescription(options[dataIndex].Name);
            return cell;
        }
        cell.SetData(AttributeType, active: false, theme: "");
        cell.SetDescription("");
        return cell;
    }

    void Offer<T>(bool choice, T[]? values, T none, Action<T> choose, Func<T, string> icon, Func<T, string> name) => (canChoose,
        options, onNoneSelected) =
        (choice, [.. (values ?? []).Select(value => new Option(icon(value), name(value), () => choose(value)))], () => choose(none));

    void OnCellCreated(ListCell cell)
    {
        var toggle = (ChooseCraftingAttributeToggle)cell;
        toggle.Toggle.Group = ScrollerToggleGroup;
        (toggle.OnSelect, toggle.OnDeselect) = (OnSelected, OnDeselected);
    }

    void OnSelected(ChooseCraftingAttributeToggle cell)
    {
        SelectedCellIndex = cell.DataIndex;
        options[cell.DataIndex].Choose();
    }

    void OnDeselected(ChooseCraftingAttributeToggle cell)
    {
        if (cell.DataIndex != SelectedCellIndex) return;
        SelectedCellIndex = None;
        onNoneSelected();
    }
}
