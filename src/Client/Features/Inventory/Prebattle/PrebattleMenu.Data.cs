namespace Ostrevan.Client;

public sealed partial class PrebattleMenu
{
    /// <summary>What stands beside the hero.</summary>
    public enum PrebattleMenuDisplayModeType { Invalid = -1, Battle, Vault }

    /// <param name="parentMenu">Whoever opens it.</param>
    /// <param name="energyCost">What the battle takes of the energy of its adventure.</param>
    public new sealed class InitData(
        PrebattleDisplayData prebattleDisplayData, Action onStartBattle, VyrnMenu? parentMenu,
        DisplayModeType openingDisplayMode = DisplayModeType.Gear,
        int gearElementFilterFlags = 0, int energyCost = 0)
        : InventoryMenu.InitData(openingDisplayMode, gearElementFilterFlags, prebattleDisplayData.TileLayout?.BackgroundImageOverride ?? "")
    {
        public PrebattleDisplayData PrebattleDisplay { get; } = prebattleDisplayData;
        public Action OnStartBattle { get; } = onStartBattle;
        public VyrnMenu? ParentMenu { get; } = parentMenu;
        public int EnergyCost { get; } = energyCost;
    }
}
