namespace Ostrevan.Client;

public sealed partial class ShopManager
{
    /// <summary>What to buy, and how it has been paid for when that was in the platform's store.</summary>
    public sealed class ProductPurchaseData
    {
        public string RecipeId { get; init; } = "";
        public string ProductId { get; init; } = "";
        public ResourceChangeChoice? Choice { get; init; }
        public string TransactionId { get; init; } = "";
        public string Receipt { get; init; } = "";

        /// <summary>In the smallest unit of the currency.</summary>
        public int Price { get; init; }
        public string CurrencyType { get; init; } = "";
        public int PurchaseCount { get; init; } = 1;
    }
}
