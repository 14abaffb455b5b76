using System.Numerics;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client;

/// <summary>All that the player is offered for a time. It drops down from the button that opened it.</summary>
public partial class FlashOfferListMenu : VyrnMenu
{
    /// <summary>How far right of the middle the button is.</summary>
    float wanted;

    public required RectTransform Panel { get; init; }
    public required ItemList<InterstitialOfferData> Offers { get; init; }

    /// <summary>When the player had last looked through the offers: what is new since then is marked.</summary>
    public long OfferSeenDate { get; private set; }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData as InitData;
        OfferSeenDate = data?.OfferSeenDate ?? NetMember!.LastOfferSeenDate;
        if (data != null) PlaceBelow(data.AnchorPosition.X);
        Refresh();
        base.LoadData(menuData);
    }

    /// <summary>An offer was bought, or its time is over.</summary>
    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject) => Refresh();

    public void Refresh()
    {
        Offers.Items = InterstitialOfferData.FindAll(NetMember!);
        Panel.SetSize(1, Math.Clamp(Offers.Items.Count, 1, MostRows) * (TWButtonFlashOffer.Height + RowSpacing) - RowSpacing + 2 * Padding);
    }

    void PlaceBelow(float x)
    {
        wanted = Rectangle!.ToLocal(new(x, 0, 0)).X;
        StayInWindow();
    }

    /// <summary>As near to the button as the edge allows.</summary>
    void StayInWindow()
    {
        var most = Math.Max(0, (Rectangle!.Rect.Width - Width) / 2 - Edge);
        Panel.AnchoredPosition = Panel.AnchoredPosition with { X = Math.Clamp(wanted, -most, most) };
    }

    void Open(InterstitialOfferData offer)
    {
        switch (offer)
        {
            case { MerchantVault: not null }: Send(MenuMessages.ShowMerchantVault); break;
            case { FlashOffer: { } own }: Send(MenuMessages.ShowFlashOffer, own.ResourceId); break;
            case { ShopOffer: { } pack }: Send(MenuMessages.ShowPack, pack.Id!); break;
            case { OfferId: GameVariables.ShopOfferIds.VIP }:
                if (Get(LayerType.Primary) is not { InputBlocked: false } primary) return;
                // First, since the way there may lead into another room.
                Send(MenuMessages.SeeOffer, offer.OfferId);
                OpenVip(primary);
                break;
            case var _ when ShopOffers.Show(this, offer): break;
            default: MessageDialog.ShowMessage("[ERROR]", "[ERROR_SHOP_PURCHASE_FAILED]", "[OKAY]"); break;
        }
        CloseMenu();
    }

    static void OpenVip(MenuSystem primary)
    {
        if (primary.TryGetMenu<VIPMenu>(out var open)) primary.BringForward(open);
        else primary.BeginPushChildMenu(AssetAddressConstants.Menu_VIP);
    }

    /// <param name="anchorPosition">The list opens below it.</param>
    /// <param name="offerSeenDate">When the player had last looked through the offers.</param>
    public sealed class InitData(Vector3 anchorPosition, long offerSeenDate) : MenuData
    {
        public Vector3 AnchorPosition { get; } = anchorPosition;
        public long OfferSeenDate { get; } = offerSeenDate;
    }
}
