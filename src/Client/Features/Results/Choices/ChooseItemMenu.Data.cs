namespace Ostrevan.Client;

public sealed partial class ChooseItemMenu
{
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
