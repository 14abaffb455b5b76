using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>A merchant on the way, or somebody who gives something away once.</summary>
public sealed class AdventureMerchantMenu : EnvironmentMenu
{
    InitData given = null!;
    int home = -1;

    public required Label HeaderLabel { get; init; }
    public required Label FooterLabel { get; init; }
    public required AdventureTrader Trader { get; init; }
    public required ItemList<PurchasableAdventureProduct> ProductItemList { get; init; }

    /// <summary>A gift is taken once, and then the way goes on.</summary>
    public bool SinglePurchaseOnly => !given.MerchantNode.CanRepeatStep;

    [Template(AssetAddressConstants.Menu_AdventureMerchant)]
    static SceneObject Build()
    {
        AdventureMerchantMenu menu = null!;
        var name = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true);
        var terms = Kit.Note("", Palette.QuietInk);
        menu = new AdventureMerchantMenu
        {
            MenuRoomRequest = (int)RoomType.Adventure, SystemBarMode = SystemBarModeType.Full, HeaderLabel = name, FooterLabel = terms,
            Trader = new AdventureTrader(name, terms.Object), ProductItemList = AdventureGoods.CreateList(() => menu),
        };
        var goods = menu.ProductItemList.Object;
        var root = Kit.Menu(menu, [.. menu.Trader.Stage, goods]);
        root.Add(new TableLayout(isNarrow => goods.At(menu.Trader.Arrange(isNarrow))));
        return root;
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData(new NodeStepMerchant
    {
        EnvironmentId = 7, CharacterPortraitFilebase = "Merchant", AvailableProducts =
        [
            new()
            {
                Stock = 3, RecipeId = "adventure_tea", LocalizationCode = "TEA", ShopCategory = AdventureShopCategory.Booster,
                IconOverrideAddress = "SA_Table[teapot]",
            },
            new() { Stock = 2, RecipeId = "adventure_shawl", LocalizationCode = "SHAWL", ShopCategory = AdventureShopCategory.Booster },
            new() { Stock = 3, RecipeId = "adventure_usedcoins" },
            new() { Stock = 3, RecipeId = "adventure_soup" },
        ],
    }, nodeId: 4, nodeStepIndex: 0, member.AdventureEvents[0].ResourceId, previewOnly: false);

    /// <summary>The map may be that of an event or of a season. Whoever comes back from elsewhere comes back to that one.</summary>
    public override int GetMenuRoomRequest() => home != -1 ? home
        : StructureController.Inst?.CurrentRoomController is AdventureRoomController room ? room.RoomType : base.GetMenuRoomRequest();

    public override int GetEnvironmentId() => given.MerchantNode.EnvironmentId;

    public override void LoadData(MenuData? menuData)
    {
        given = menuData!.As<InitData>();
        home = GetMenuRoomRequest();
        var merchant = given.MerchantNode;
        var room = AdventureRoomController.GetRoom(this).NetRoomInfo;
        HeaderLabel.SetLocalizedText("[ADVENTURE_N_HEADER]", merchant.GetTitleTextCode().Localize());
        FooterLabel.SetLocalizedText(given.PreviewOnly ? "[ADVENTURE_PREVIEW_DESC]"
            : SinglePurchaseOnly ? $"[ADVENTURE_SINGLE_PURCHASE_{merchant.GetName().ToUpperInvariant()}_DESC]" : "");
        FooterLabel.Object.SetActive(given.PreviewOnly || SinglePurchaseOnly);
        ProductItemList.Items = [.. (merchant.AvailableProducts ?? []).Select((product, index) => new PurchasableAdventureMerchantDeal(
            index, product, given.AdventureProgressResourceId, given.NodeId, given.NodeStepIndex, room, given.PreviewOnly))];
        ShowTrader();
        base.LoadData(menuData);
    }

    /// <summary>Something may have been bought elsewhere.</summary>
    public override void OnEnter()
    {
        ShowTrader();
        base.OnEnter();
    }

    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject) => ProductItemList.View.RefreshActiveCells();

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == MenuMessages.PurchaseCompleted.Name)
        {
            ShowTrader();
            ProductItemList.View.RefreshActiveCells();
            // What was bought may have come from the shop above.
            if (SinglePurchaseOnly && Owner?.CurrentMenu == this) CloseMenu();
        }
        return base.OnControllerEvent(message, data);
    }

    void ShowTrader()
    {
        var merchant = given.MerchantNode;
        var run = NetMember!.GetAdventureProgress<AdventureProgressResource>(given.AdventureProgressResourceId);
        var speaker = merchant.CharacterPortraitFilebase ?? NodeStepMerchant.DefaultCharacterPortrait;
        Trader.SetData(this, speaker, merchant.GetDesciptionTextCode(), run);
    }

    /// <param name="previewOnly">The player is not there yet.</param>
    public sealed class InitData(
        NodeStepMerchant merchantNode, int nodeId, int nodeStepIndex, long adventureProgressResourceId, bool previewOnly) : MenuData
    {
        public NodeStepMerchant MerchantNode { get; } = merchantNode;
        public int NodeId { get; } = nodeId;
        public int NodeStepIndex { get; } = nodeStepIndex;
        public long AdventureProgressResourceId { get; } = adventureProgressResourceId;
        public bool PreviewOnly { get; } = previewOnly;
    }
}
