namespace Ostrevan.Client;

public partial class InventoryMenu : EnvironmentMenu
{
    public enum DisplayModeType { Gear, Spell, Minion, Count }

    /// <param name="gearElementFilterFlags">0 shows all elements.</param>
    public class InitData(DisplayModeType openingDisplayMode, int gearElementFilterFlags) : MenuData
    {
        public DisplayModeType OpeningDisplayMode { get; } = openingDisplayMode;
        public int GearElementFilterFlags { get; } = gearElementFilterFlags;
    }
}
