namespace Ostrevan.Client;

/// <summary>The shop of an adventure, which goes along with the player all the way.</summary>
public sealed class AdventureShopMenu : EnvironmentTabbedMenu
{
    const float TabsHeight = 64, TabsGap = 20;

    static readonly AdventureShopCategory[] categories =
        [AdventureShopCategory.Booster, AdventureShopCategory.Energy, AdventureShopCategory.PowerUps];

    InitData given = null!;

    public required AdventureTrader Trader { get; init; }

    /// <summary>The whole shop.</summary>
    public PurchasableAdventureProduct[] ShopProducts { get; private set; } = [];

    public override bool AwaitsNewDay => true;
    public override string ActiveTabTypeName => $"{(AdventureShopCategory)ActiveTabIndex}";

    [Template(AssetAddressConstants.Menu_AdventureShop)]
    static SceneObject Build()
    {
        var menu = new AdventureShopMenu
        {
            MenuRoomRequest = (int)RoomType.Adventure, SystemBarMode = SystemBarModeType.Full,
            Trader = new AdventureTrader(Kit.Text("[ADVENTURE_SHOP_HEADER]", FontSizes.Heading, Palette.Ink, bold: true)),
        };
        SceneObject[] pages = Kit.TabbedPages(menu, footer: null, [.. categories.Select(category =>
        {
            var products = AdventureGoods.CreateList(() => menu);
            return ($"[ADVENTURE_SHOP_{category}]".ToUpperInvariant(), (VyrnTabPanel?)Kit.Page(
                new AdventureShopMenuTabPanel { TabType = category, ProductItemList = products }, products.Object.Growing()));
        })]);
        var tabs = pages[0];
        var goods = pages[1];
        var root = Kit.Menu(menu, [.. menu.Trader.Stage, goods, tabs]);
        root.Add(new TableLayout(isNarrow =>
        {
            var place = menu.Trader.Arrange(isNarrow, below: TabsHeight + TabsGap);
            goods.At(place);
            tabs.At(place.X, TableLayout.Height - TableLayout.Edge - TabsHeight, place.Width, TabsHeight);
        }));
        return root;
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData(
        DataManager<AdventureEventData>.Inst!.AllData![0]!, member.AdventureEvents[0].ResourceId, environmentId: 7);

    public override int GetEnvironmentId() => given.EnvironmentId;

    /// <param name="menu">One that is open on the adventure.</param>
    internal static PurchasableAdventureProduct[] GetProducts(VyrnMenu menu, AdventureEventData adventure, long progressResourceId)
    {
        var room = AdventureRoomController.GetRoom(menu).NetRoomInfo;
        return [.. (adventure.AvailableProducts ?? []).Select((product, index) =>
            new PurchasableAdventureProduct(index, product, progressResourceId, room))];
    }

    /// <summary>A tab with nothing in it is hidden, and the next one opens.</summary>
    public override void LoadData(MenuData? menuData)
    {
        given = menuData!.As<InitData>();
        ShopProducts = GetProducts(this, given.Adventure, given.AdventureProgressResourceId);
        ShowTrader();
        base.LoadData(menuData);
        var isThere = Array.ConvertAll(TabButtons, static tab => ((AdventureShopMenuTabPanel)tab!.ActivatedPanel!).HasProducts);
        foreach (var (index, tab) in TabButtons.Index()) tab!.Object.SetActive(isThere[index]);
        var first = given.InitialTab == AdventureShopCategory.Count ? 0 : (int)given.InitialTab;
        InitialTabIndex = Math.Max(0, Array.IndexOf(isThere, true, first));
    }

    /// <summary>Something may have been bought elsewhere.</summary>
    public override void OnEnter()
    {
        ShowTrader();
        base.OnEnter();
    }

    protected override bool OnMenuControllerEvent(string message, object? data)
    {
        if (message == MenuMessages.PurchaseCompleted.Name)
        {
            ShowTrader();
            RefreshGoods();
        }
        return base.OnMenuControllerEvent(message, data);
    }

    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject) => RefreshGoods();

    void RefreshGoods()
    {
        foreach (var tab in TabButtons) tab!.ActivatedPanel!.RefreshData();
    }

    void ShowTrader() => Trader.SetData(this, Path.GetFileName(given.Adventure.DisplayCharacterAddress ?? ""), "[ADVENTURE_SHOP_DESC]",
        NetMember!.GetAdventureEventProgress(given.AdventureProgressResourceId));

    /// <param name="initialTab"><see cref="AdventureShopCategory.Count"/> for the first that has something.</param>
    public sealed class InitData(AdventureEventData adventure, long adventureProgressResourceId, int environmentId,
        AdventureShopCategory initialTab = AdventureShopCategory.Count) : MenuData
    {
        public AdventureEventData Adventure { get; } = adventure;
        public long AdventureProgressResourceId { get; } = adventureProgressResourceId;
        public int EnvironmentId { get; } = environmentId;
        public AdventureShopCategory InitialTab { get; } = initialTab;
    }
}
