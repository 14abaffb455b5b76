namespace Ostrevan.Client;

/// <summary>A chest that is opened at once. What may be in it, and how likely that is, stands there before one pays.</summary>
public sealed partial class PurchaseConfirmationBundleChestMenu : PurchaseConfirmationBaseMenu
{
    public required ResourceChanceList ContentsList { get; init; }

    /// <summary>The chest that opens; none shows the rewards at once.</summary>
    public string OpenChestPrefabAddress { get; private set; } = "";

    protected override void LoadDataInherited(InitData initData)
    {
        OpenChestPrefabAddress = initData.As<BundleChestInitData>().OpenChestPrefabAddress;
        var contents = RewardUtility.GetDisplayResourceChangeRewards(SelectedShopItem?.GetRawResourceChanges() ?? [],
            convertPossibleLists: false);
        var hold = HoldInput();
        ContentsList.Initialise(() =>
        {
            using (hold) ContentsList.SetData(contents);
        }, initData.ColorScheme);
    }

    /// <summary>What may be in a part of it is left before the purchase is.</summary>
    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked || message != ControllerEvent_Back || !ContentsList.CanGoBack) return base.OnControllerEvent(message, data);
        ContentsList.ButtonBack();
        return true;
    }

    protected override IEnumerator<Wait> ShowPurchaseRewardsAsync(
        ResourceChange[] resourceChanges, bool rebuildShop, int openRarity, string backgroundImageAddress)
    {
        if (OpenChestPrefabAddress == "")
        {
            yield return Wait.For(base.ShowPurchaseRewardsAsync(resourceChanges, rebuildShop, openRarity, backgroundImageAddress));
            yield break;
        }
        var owner = Owner!;
        var chest = (VyrnMenu?)null;
        yield return Wait.For(owner.BeginPushChildMenu(AssetAddressConstants.Menu_OpenChest, new OpenChestData(
            OpenChestPrefabAddress, openRarity, resourceChanges, backgroundImageAddress, Tutorials.StepId.Invalid, isFromRewardsList: false,
            onRewardListCloseOverride: null), menu => chest = menu));
        yield return Wait.While(() => chest.Exists(), mayLast: true);
        CloseForRewards();
        TellOfPurchase(rebuildShop);
        RefreshHub(resourceChanges);
    }

    public sealed class BundleChestInitData : InitData
    {
        public BundleChestInitData(string openChestPrefabAddress, string rewardListBackgroundAddress) =>
            (OpenChestPrefabAddress, RewardListBackgroundAddress, MenuStyle) =
                (openChestPrefabAddress, rewardListBackgroundAddress, Style.BundleChest);

        public BundleChestInitData(
            PurchasableItem item, ShopItemUILayout.Config config, string openChestPrefabAddress, string rewardListBackgroundAddress)
            : base(item, config) =>
            (OpenChestPrefabAddress, RewardListBackgroundAddress, MenuStyle) =
                (openChestPrefabAddress, rewardListBackgroundAddress, Style.BundleChest);

        public string OpenChestPrefabAddress { get; }
    }
}
