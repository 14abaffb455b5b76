using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>The gifts of the day, taken together.</summary>
public sealed partial class PurchaseConfirmationDailyRewardsMenu : PurchaseConfirmationBaseMenu
{
    public required ItemList<PurchasableItem> Gifts { get; init; }
    /// <summary>Leads to more gifts.</summary>
    public required TWButton GetVIPButton { get; init; }

    public SceneObject RewardsScroller => Gifts.Object;

    protected override void LoadDataInherited(InitData initData)
    {
        TitleText?.SetLocalizedText("[DAILY_REWARDS_HEADER]");
        ShowGifts();
        var isInvited = NetMember is { IsVIP: false, VIPCollectionDaysAvailable: < 1 };
        GetVIPButton.Object.SetActive(isInvited);
        if (Locked && isInvited) InitialSelection = GetVIPButton.Rectangle;
    }

    /// <summary>The next ones are there as soon as the countdown to them is over.</summary>
    void ShowGifts()
    {
        var member = NetMember!;
        var now = member.GetDate();
        Gifts.Items = ShopItemsList;
        Locked = Array.TrueForAll(ShopItemsList, gift => gift.IsPurchaseRestricted(member, now) != RestrictedStatus.None);
        RefreshCost();
        if (SubTitleText.Exists())
            MecUtility.BeginUpdateCountdownLabel(
                SubTitleText, GameVariables.GetNextDailyReset(now), member.GetDateOffset(), ShowGifts, "[COLLECTION_RESET_IN_N]");
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == MenuEvent_OnPushComplete && CachedInitData is { IsTakenAtOnce: true } && !Locked && !IsCurrentlyPurchasing)
            MakePurchase();
        return base.OnControllerEvent(message, data);
    }

    protected override void RefreshCost(out bool hasCost, bool initMultiPurchaseOptions)
    {
        hasCost = false;
        PurchaseButton?.SetText(Locked ? "[COLLECTED]" : "[COLLECT]");
        PurchaseButton?.SetInteratable(!Locked);
        PurchaseButton?.Button?.SetCallToAction(!Locked);
        PurchaseCountLabel?.Object.SetActive(false);
        MultiPurchaseOptions?.Init(1, 2, 1);
    }

    protected override void RefreshPassRequirement() => PassRequirementGroup?.SetActive(false);
    protected override void SendPurchaseEvent() => Buy((ClientRoom_Shop room) => room.Do_CollectDailyRewards(), TakePurchase);

    public void OnGetVIPEvent()
    {
        CloseMenu();
        var menus = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        if (menus.HasMenuOfType<VIPMenu>()) menus.BeginPopToMenuOfType<VIPMenu>();
        else MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_VIP);
    }

    /// <summary>One gift, with everything that is in it.</summary>
    public sealed class GiftRow : ItemRow<PurchasableItem>
    {
        public required ShopItemCellViewMetroDailyReward Gift { get; init; }

        protected override void Show(PurchasableItem item)
        {
            if (Gift.Member == null)
                Gift.Initialise(Object.GetComponentInParent<VyrnMenu>()!.NetMember, confirmPurchaseCallbackNew: null,
                shopFrontDisplay: false);
            Gift.SetData(item);
        }
    }
}
