namespace Ostrevan;

public sealed partial class GameVariables
{
    public int[] KingdomBazaarStockpileCountPerTier { get; private set; } = [30, 30, 30, 30, 30, 30, 30];
    public int[] KingdomBazaarUpgradePurchaseCount { get; private set; } = [2, 5, 9, 14, 20, 27, 30];

    public int[] KingdomDailyRewardsPurchaseRequirement { get; private set; } =
    [
        5, 10, 15, 20, 25, 30, 35, 40, 45, 50, 60, 70, 80, 90, 100, 110, 120, 130, 140, 150,
        150, 150, 150, 150, 150, 150, 150, 150,
    ];

    public int[] KingdomLevelEquivalentPerTier { get; private set; } = [5, 10, 15, 20, 25, 30, 35, 40, 45, 50];
    public int KingdomMaxBazaarTier { get; private set; } = 7;
    public int KingdomBazaarDealCount { get; private set; } = 6;
    public int KingdomBazaarVIPDealCount { get; private set; } = 2;
    public int SpiritShieldIngotCost { get; private set; } = 200;
    public int KingdomGiftIngotCost { get; private set; } = 200;
    public int BazaarRefreshIngotCost { get; private set; } = 200;
    public int BazaarDefaultStockAmount { get; private set; } = 1;
    public int BazaarRefreshDailyLimit { get; private set; } = 1;
    public int KingdomGiftGemReward { get; private set; } = 50;

    public int GetBazaarPurchaseRequirements(int tier) =>
        KingdomDailyRewardsPurchaseRequirement[Math.Clamp(tier, 0, KingdomDailyRewardsPurchaseRequirement.Length - 1)];

    /// <summary>What has to be bought in one day for better deals on the next.</summary>
    public int GetBazaarUpgradeRequirements(int dealTier) =>
        KingdomBazaarUpgradePurchaseCount[Math.Clamp(dealTier, 0, KingdomBazaarUpgradePurchaseCount.Length - 1)];

    public int GetMaxBazaarPurchaseTier() => KingdomDailyRewardsPurchaseRequirement.Length;

    public int GetEquivalentLevelForBazaarTier(int tier) =>
        KingdomLevelEquivalentPerTier[Math.Clamp(tier, 0, KingdomLevelEquivalentPerTier.Length - 1)];

    public int GetMaxBazaarDealsTier() => KingdomLevelEquivalentPerTier.Length;

    public string GetBazaarDailyPurchaseRewardRecipeName(int rewardTier) => $"kingdom_dailypurchasereward_{rewardTier}";

    public ResourceChange GetKingdomGiftResourceChange() => new ChangeIntAdd("Gem", KingdomGiftGemReward);
}
