using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

public sealed partial class AnchorBase
{
    /// <summary>Opens the most important offer, and lets it rest afterwards for as long as it says.</summary>
    public bool CheckPopupFlashOffer(long date)
    {
        if (TutorialMenu.TutorialActive || NetMember is not { } member) return false;
        var offer = member.GetActiveOffers(date, GameManager.Platform)
            .Where(offer => offer.StartPopupDelayTime < Engine.Clock.RealTime && offer is { DisplaysRemaining: > 0, Priority: > 0 })
            .MaxBy(offer => offer.Priority);
        if (offer == null || date < UserPreferences.Menu.NextOfferDisplayDate) return false;
        UserPreferences.Menu.NextOfferDisplayDate = date + offer.PopupInterval;
        Send(MenuMessages.ShowFlashOffer, offer.ResourceId);
        return true;
    }

    /// <summary>What asks for attention, such as to renew what soon ends, comes up once. Afterwards it stands in the list of
    /// offers.</summary>
    bool CheckPopupShopOffer(Member member, long date) =>
        !TutorialMenu.TutorialActive && member.GetActiveShopOffers(date).Exists(due =>
            due.RequiresAttention && InterstitialOfferData.CreateShopOffer(due, member) is { } offer && ShopOffers.Show(this, offer));

    /// <summary>Unpacks what no menu of the shop has shown.</summary>
    void ShowPurchases()
    {
        if (TutorialMenu.TutorialActive || !IsOwnersActiveMenu() || StructureController.IsPlatformWaiting
            || MenuSystem.Get(MenuSystem.LayerType.Popup)?.HasMenuOfType<RewardListMenu>() == true) return;
        ShopManager.Inst?.CycleThroughAllRewards();
    }

    public bool CheckPopupInterstitialMenu() =>
        !TutorialMenu.TutorialActive && NewsManager.MemberHasQueuedInterstitial(NetMember, out var newsId)
        && Show(Menu_Interstitials, new InterstitialsMenu.InterstitialMenuData(newsId));
}
