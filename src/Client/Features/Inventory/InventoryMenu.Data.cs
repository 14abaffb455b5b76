namespace Ostrevan.Client;

public partial class InventoryMenu : EnvironmentMenu
{
    public enum DisplayModeType { Gear, Spell, Minion, Count }

    /// <param name="gearElementFilterFlags">0 shows all elements.</param>
    /// <param name="backgroundAddressOverride">Empty for the usual background.</param>
    public class InitData(DisplayModeType openingDisplayMode, int gearElementFilterFlags, string backgroundAddressOverride) : MenuData
    {
        public DisplayModeType OpeningDisplayMode { get; } = openingDisplayMode;
        public int GearElementFilterFlags { get; } = gearElementFilterFlags;
        public string BackgroundAddressOverride { get; } = backgroundAddressOverride;
    }
}
