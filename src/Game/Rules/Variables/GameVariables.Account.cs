namespace Ostrevan;

public sealed partial class GameVariables
{
    public int BaseCoinCap { get; private set; } = 10000;
    public int BaseFoodCap { get; private set; } = 300;
    public int BaseOreCap { get; private set; } = 150;
    public int BaseInventorySlotCap { get; private set; } = 90;
    public int MaxInventorySlotCap { get; private set; } = 999;
    public int BaseChestSlotCap { get; private set; } = 3;
    public int BaseMinionSlotCap { get; private set; } = 30;
    public int MaxMinionSlotCap { get; private set; } = 999;
    public int BaseSpellSlotCap { get; private set; } = 30;
    public int MaxSpellSlotCap { get; private set; } = 999;
    public int VIPChestSlots { get; private set; } = 1;
    public int FreeHeroSlots { get; private set; } = 3;
    public uint DefaultMailLifeTime { get; private set; } = 2419200; // seconds
    public int StartingGemsForUser { get; private set; } = 100;
    public long SocialFeaturesRequireUpdateDate { get; private set; } = -1;
    public int PortraitFrameCount = 7;

    public int BaseWinMerchantVaultContribution { get; private set; } = 10;
    public int BaseMerchantVaultCapacity { get; private set; } = 1000;
    public int MerchantVaultCrownCostAmount { get; private set; } = 250;
    public int MerchantVaultExpiryDuration { get; private set; } = 48; // hours

    public Dictionary<int, string> RelicTypeBackgroundAddresses { get; private set; } = new()
    {
        [16] = "DarkDwarves/Background",
        [17] = "Underworld/Background",
        [18] = "Dreamhold/Background",
        [19] = "FallenOrder/Background",
        [20] = "DragonsOfLight/Background",
        [21] = "FallenStar/Background",
        [22] = "NecroticTomes/Background",
        [23] = "DarkPathTravelled/Background",
        [24] = "WatchersInTheStars/Background",
        [25] = "ThePoisonedSea/Background",
    };

    public ResourceChange[] GetMerchantVaultPurchaseCost() =>
        [new ChangeIntRemove("Crown", -MerchantVaultCrownCostAmount)];

    public string GetRelicBackgroundAddress(int relicType) =>
        RelicTypeBackgroundAddresses.TryGetValue(relicType, out var address)
            ? address
            : AssetAddressConstants.DungeonBackground(relicType);

    /// <summary>The most a follower of that type can ever add to a cap.</summary>
    public static int GetMaxFollowerCapIncrease(int typeHash, ResourceCapType cap) =>
        Inst.GetFollowerCapIncrease(typeHash, Inst.MaxFollowerLevel, Inst.MaxFollowerRarity, cap);

    public static int GetMaxPossibleChestSlots() =>
        Inst.BaseChestSlotCap + MaxGuardIncrease(ResourceCapType.Chest) + Inst.VIPChestSlots;

    /// <summary>The most vault capacity the account can buy on top of what it has by itself.</summary>
    public int GetVaultCapacityMaxCap(ResourceCapType cap) =>
        cap switch
        {
            ResourceCapType.VaultCapacityGearType =>
                MaxInventorySlotCap - BaseInventorySlotCap - MaxGuardIncrease(ResourceCapType.GearType),
            ResourceCapType.VaultCapacitySpell =>
                MaxSpellSlotCap - BaseSpellSlotCap - MaxGuardIncrease(ResourceCapType.Spell),
            ResourceCapType.VaultCapacityMinion =>
                MaxMinionSlotCap - BaseMinionSlotCap - MaxGuardIncrease(ResourceCapType.Minion),
            _ => throw new ArgumentException($"Invalid cap: {cap}"),
        };

    static int MaxGuardIncrease(ResourceCapType cap) => GetMaxFollowerCapIncrease(Constants.Followers.GuardHash, cap);
}
