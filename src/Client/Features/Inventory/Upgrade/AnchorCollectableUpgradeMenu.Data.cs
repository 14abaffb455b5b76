namespace Ostrevan.Client;

public abstract partial class AnchorCollectableUpgradeMenu<T> : VyrnMenu where T : class, ICollectable
{
    /// <param name="callingMenu">Hears of the requests that are done.</param>
    /// <param name="showHighestAffordableUpgradeOnEnter">Selects that step when the menu opens.</param>
    public sealed class InitData(
        AnchorRoomController.CollectableUpgradeData upgrade, VyrnMenu? callingMenu, bool showHighestAffordableUpgradeOnEnter)
        : MenuData
    {
        public long ResourceId { get; } = upgrade.ResourceId;
        public int TargetLevel { get; } = upgrade.TargetLevel;
        public int TargetRarityIndex { get; } = upgrade.TargetRarity;

        /// <summary>Where the icon flies to when the upgrade is done.</summary>
        public RectTransform? CollectablePanelIconTransform { get; } = upgrade.CollectableIconTransform;
        public VyrnMenu? CallingMenu { get; } = callingMenu;
        public bool ShowHighestAffordableUpgradeOnEnter { get; } = showHighestAffordableUpgradeOnEnter;
    }
}
