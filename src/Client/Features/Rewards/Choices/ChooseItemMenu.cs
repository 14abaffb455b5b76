using static Ostrevan.Client.ChooseCraftingAttribute.CraftingAttribute;

namespace Ostrevan.Client;

/// <summary>Asks for what a reward or a recipe leaves open about a piece of gear, and shows what it can become.</summary>
public sealed partial class ChooseItemMenu : VyrnMenu
{
    Action<GearType, ElementType, string>? onSelectionConfirm;

    public required Label TitleLabel { get; init; }
    public required Label SubtitleLabel { get; init; }
    public required TWImage Gradient { get; init; }
    public required ChooseCraftingAttributeGroup GearTypeGroup { get; init; }
    public required ChooseCraftingAttributeGroup ElementTypeGroup { get; init; }
    /// <summary>Is only there for what may have an element.</summary>
    public required SceneObject ElementChoice { get; init; }
    public required ChooseCraftingAttributeGroup GearSetGroup { get; init; }
    public required Label PossibleItemsHelpText { get; init; }
    public required ChooseItemResultView ItemResultView { get; init; }
    public required Button ConfirmSelectionButton { get; init; }

    public ChangeItemObjectAddWithChoice ItemChoiceChange { get; private set; } = null!;
    public GearType GearTypeSelection { get; private set; } = GearType.None;
    public ElementType ElementTypeSelection { get; private set; } = ElementType.None;
    public string GearSetSelection { get; private set; } = "";

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        var change = ItemChoiceChange = data.ItemChoiceChange;
        onSelectionConfirm = data.OnSelectionConfirm;
        GearTypeSelection = GetSelection(change.CanChooseGearTypeOption, change.PossibleGearTypes, data.GearTypeSelection);
        ElementTypeSelection = GetSelection(change.CanChooseElementOption, change.PossibleElements, data.ElementTypeSelection);
        GearSetSelection = GetSelection(change.CanChooseGearSetOption, change.PossibleGearSets, data.GearSetSelection);

        TitleLabel.SetLocalizedText(data.TitleText);
        SubtitleLabel.SetLocalizedText(data.SubtitleText);
        Gradient.SetImageAddress(AssetAddressUtility.GetShopColorSchemeGradient(
            data.ColorSchemeOverride == ShopColorScheme.None ? ((RarityType)change.Rarity).ToColorScheme() : data.ColorSchemeOverride));
        SetData(GearTypeGroup, Slot, Array.IndexOf(change.PossibleGearTypes ?? [], GearTypeSelection));
        SetData(ElementTypeGroup, Element, Array.IndexOf(change.PossibleElements ?? [], ElementTypeSelection));
        ElementChoice.SetActive(change.PossibleElements is not []);
        SetData(GearSetGroup, Set, Array.IndexOf(change.PossibleGearSets ?? [], GearSetSelection));
        ItemResultView.Initialise(NetMember!, change);
        Refresh();
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        Send(MenuMessages.RefreshStoreLogo, false);
    }

    public void ConfirmSelection()
    {
        onSelectionConfirm?.Invoke(GearTypeSelection, ElementTypeSelection, GearSetSelection);
        CloseMenu();
    }

    void SetData(ChooseCraftingAttributeGroup group, ChooseCraftingAttribute.CraftingAttribute attribute, int selected) =>
        group.SetData(attribute, ItemChoiceChange, OnGearTypeSelected, OnElementTypeSelected, OnGearSetSelected, selected);

    void OnGearTypeSelected(GearType gearType)
    {
        GearTypeSelection = gearType;
        Refresh();
    }

    void OnElementTypeSelected(ElementType element)
    {
        ElementTypeSelection = element;
        Refresh();
    }

    void OnGearSetSelected(string gearSet)
    {
        GearSetSelection = gearSet;
        Refresh();
    }

    void Refresh()
    {
        var change = ItemChoiceChange;
        ItemResultView.SetData(
            GetFilter(change.CanChooseGearTypeOption, change.PossibleGearTypes, GearTypeSelection),
            GetFilter(change.CanChooseElementOption, change.PossibleElements, ElementTypeSelection),
            GetFilter(change.CanChooseGearSetOption, change.PossibleGearSets, GearSetSelection), change.CanChooseNonCraftables);
        PossibleItemsHelpText.Object.SetActive(ItemResultView.ItemCount > 1);
        PossibleItemsHelpText.SetLocalizedText("[POSSIBLE_ITEMS_N]", ItemResultView.ItemCount);
        ConfirmSelectionButton.Interactable = ItemResultView.ItemCount > 0;
    }

    /// <summary>What has only one possible value needs no choice.</summary>
    static T GetSelection<T>(bool canChoose, T[]? possible, T selection) => !canChoose && possible is [var only] ? only : selection;

    static T[] GetFilter<T>(bool canChoose, T[]? possible, T selection) => canChoose ? [selection] : possible ?? [];

    /// <param name="onSelectionConfirm">Hears "None", or an empty name, of what stays open.</param>
    /// <param name="currentChoice">Made before; it can be changed.</param>
    /// <param name="colorSchemeOverride">In place of that of the item's rarity.</param>
    public sealed class InitData(
        string titleText, string subtitleText, Action<GearType, ElementType, string>? onSelectionConfirm,
        ChangeItemObjectAddWithChoice itemChoiceChange,
        ChangeItemObjectAddWithChoice.ChangeChoice? currentChoice = null, ShopColorScheme colorSchemeOverride = ShopColorScheme.None)
        : MenuData
    {
        public string TitleText { get; } = titleText;
        public string SubtitleText { get; } = subtitleText;
        public Action<GearType, ElementType, string>? OnSelectionConfirm { get; } = onSelectionConfirm;
        public ChangeItemObjectAddWithChoice ItemChoiceChange { get; } = itemChoiceChange;
        public GearType GearTypeSelection { get; } = currentChoice?.GearType ?? GearType.None;
        public ElementType ElementTypeSelection { get; } = currentChoice?.Element ?? ElementType.None;
        public string GearSetSelection { get; } = currentChoice?.GearSet ?? "";
        public ShopColorScheme ColorSchemeOverride { get; } = colorSchemeOverride;
    }
}
