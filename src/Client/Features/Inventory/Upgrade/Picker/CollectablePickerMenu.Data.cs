namespace Ostrevan.Client;

public partial class CollectablePickerMenu : VyrnMenu
{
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
