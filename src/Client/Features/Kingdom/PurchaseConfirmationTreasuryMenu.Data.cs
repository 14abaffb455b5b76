namespace Ostrevan.Client;

public partial class PurchaseConfirmationTreasuryMenu : VyrnMenu
{
    /// <summary>What the kingdom can buy. Texts may be keys.</summary>
    public sealed class InitData : MenuData
    {
        /// <summary>Without one it says whether something is bought or taken.</summary>
        public string HeaderText { get; init; } = "";
        public ShopColorScheme ColorScheme { get; init; } = ShopColorScheme.None;
        public string BackgroundAddress { get; init; } = "";
        public string ProductNameText { get; init; } = "";
        public string DescriptionText { get; init; } = "";
        /// <summary>None for what is free.</summary>
        public ResourceChange? Cost { get; init; }
        public string IconAddress { get; init; } = "";
        /// <summary>What the menu sends when the player agrees.</summary>
        public required MenuMessage PurchaseEventMessage { get; init; }
        /// <summary>Without any the menu tells nothing of a stock.</summary>
        public int MaxStock { get; init; }
        public int StockRemaining { get; init; }
        public bool Locked { get; init; }
        /// <summary>Stands in place of the button.</summary>
        public string LockedReasonText { get; init; } = "";
        /// <summary>Who pays in place of the player.</summary>
        public WrappedResource? PayerOverride { get; init; }
    }
}
