using System.Numerics;

namespace Ostrevan.Client;

/// <summary>How all lists of the shop look: tabs, and below them an open drawer.</summary>
static class ShopListScreen
{
    const float WindowEdge = 16, FootHeight = 64, FootGap = 8, HeadHeight = 104;
    static readonly Vector2 pullSize = new(180, 64);

    /// <param name="create">Makes the menu that the panel stands in.</param>
    /// <param name="head">Above the tabs.</param>
    public static SceneObject Build(Func<ShopItemListPanel, VyrnMenu> create, bool showsLoneProducts, SceneObject? head = null)
    {
        var (panel, tabs, drawer) = CreateDrawer(showsLoneProducts);
        var menu = create(panel);
        menu.SystemBarMode = SystemBarModeType.Full;
        var layout = new ShopListLayout { Tabs = tabs, Drawer = drawer, Panel = panel, Head = head, HeadHeight = HeadHeight };
        var screen = Kit.Menu(menu, MenuBlocker.Build(), layout.Front);
        if (head != null) screen.Add(head);
        screen.Add([tabs, .. layout.Others.Select(other => other.Object), drawer]);
        screen.Add(layout);
        return screen;
    }

    /// <summary>For screens that have more than a list.</summary>
    public static (ShopItemListPanel Panel, SceneObject Tabs, SceneObject Drawer) CreateDrawer(bool showsLoneProducts)
    {
        ShopItemListPanel panel = null!;
        var list = Kit.List(whenEmpty: "[SHOP_EMPTY]");
        var group = new ToggleGroup();
        var tabs = Kit.Row(10);
        list.Spacing = ShopRowCellView.Spacing;
        tabs.Add(group);
        panel = new ShopItemListPanel
        {
            ShopScroller = list, CategoryHeaderParent = tabs, ToggleGroup = group, SubCategoryDescText = Kit.Note(""),
            ShowsLoneProducts = showsLoneProducts,
            LeftBumperControllerCallout = ControllerIcon.OnCorner(tabs, isLeft: true).Object,
            RightBumperControllerCallout = ControllerIcon.OnCorner(tabs, isLeft: false).Object,
            DailyDealResetButton = TWButton.On(Kit.Button("", () => panel.OnConfirmDailyDealResetPurchase())),
        };
        // Words begin where those of the compartments do.
        var foot = Kit.Row(20, panel.SubCategoryDescText.Object.Growing(), panel.DailyDealResetButton).Tall(FootHeight);
        foot.GetComponent<HorizontalGroup>()!.Padding = new Padding(12, 0);
        var pull = Kit.Thing("pull").StandOn(new Vector2(0.5f, 0), new Vector2(0, -22));
        ((RectTransform)pull.Transform).SizeDelta = pullSize;
        var inside = new SceneObject("Inside", new RectTransform().Stretch(WindowEdge, WindowEdge, WindowEdge, WindowEdge))
        {
            new VerticalGroup { Spacing = FootGap }, list.Object.Growing(),
            foot,
        };
        var drawer = new SceneObject("Drawer", new RectTransform()) { Kit.Ornament("drawer"), inside, pull, panel };
        return (panel, tabs, drawer);
    }

    /// <summary>That of a drawer which shows all its rows. An empty one is as high as one row.</summary>
    public static float GetDrawerHeight(int rows) => 2 * WindowEdge + FootGap + FootHeight
        + Math.Max(1, rows) * (ShopItemUILayout.CompartmentHeight + ShopRowCellView.Spacing);
}
