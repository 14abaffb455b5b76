namespace Ostrevan.Client;

/// <summary>Sells the way back to a season that has ended.</summary>
public sealed class ArchivePurchaseConfirmationMenu : VyrnMenu
{
    const int Reasons = 3;
    const float Width = 900;

    InitData given = null!;
    ResourceChange[] price = [];

    public required ArchiveItemDisplay ArchiveItem { get; init; }
    public required TWButton PurchaseButton { get; init; }

    [Template(AssetAddressConstants.Menu_ArchivePurchaseConfirmation)]
    static SceneObject Build()
    {
        ArchivePurchaseConfirmationMenu menu = null!;
        menu = new ArchivePurchaseConfirmationMenu
        {
            ArchiveItem = new ArchiveItemDisplay { FindMember = () => menu.NetMember! },
            PurchaseButton = TWButton.On(Kit.Button("", () => menu.OnPurchaseEvent())),
        };
        return Kit.Popup(
            "[ARCHIVE_SEASON_PURCHASE_TITLE]", menu, Width,
            [
                Kit.Text("[ARCHIVE_SEASON_PURCHASE_SUBTITLE]", alignment: Anchor.MiddleCenter).Object, menu.ArchiveItem.Object,
                .. Enumerable.Range(1, Reasons).Select(reason => Kit.Row(
                    12, Kit.Icon("SA_CommonComponents[pip]", 18).Object,
                    Kit.Text($"[ARCHIVE_SEASON_PURCHASE_DESC_{reason}]").Object.Growing()).Tall(44)),
                menu.PurchaseButton.Object,
            ]);
    }

    [Sample]
    static InitData CreateSample(Member member) => new(
        SeasonDataManager.Get(0)!, GameVariables.Inst.Season.GetSeasonArchivePurchaseCost(0, member.GetDate()), () => { });

    public override void LoadData(MenuData? menuData)
    {
        given = menuData!.As<InitData>();
        price = given.PurchaseCosts;
        ShowPrices(ShowPrice);
        base.LoadData(menuData);
    }

    void ShowPrice()
    {
        ArchiveItem.SetData(given.Season, showMinimal: true);
        PurchaseButton.SetText(RewardUtility.GetDisplayResourceCosts(price, iconFirst: true, member: NetMember));
    }

    public void OnPurchaseEvent() => Sell(price, Buy);

    void Buy() => Ask((ClientRoom_Quests room) => room.Do_PurchaseSeasonAccess(given.Season.Id, ShownPrice.Of(price)), _ =>
    {
        given.PurchaseCallback();
        CloseMenu();
    }, ShowPriceNow);

    /// <summary>It is another one once the next season has ended.</summary>
    void ShowPriceNow()
    {
        price = GameVariables.Inst.Season.GetSeasonArchivePurchaseCost(given.Season.Id, NetMember!.GetDate());
        ShowPrice();
    }

    public sealed class InitData(SeasonData season, ResourceChange[] purchaseCosts, Action purchaseCallback) : MenuData
    {
        public SeasonData Season { get; } = season;
        public ResourceChange[] PurchaseCosts { get; } = purchaseCosts;
        public Action PurchaseCallback { get; } = purchaseCallback;
    }
}
