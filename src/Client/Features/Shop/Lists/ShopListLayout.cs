using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The place of an open drawer below its tabs, and how many compartments fit side by side.</summary>
public sealed class ShopListLayout : WindowLayout
{
    const float MaxWidth = 1840, TabsGap = 12, LowerEdge = 36, CompartmentWidth = 290, OtherHeight = 250, LowestOther = 150, OtherGap = 44;
    const int MostOthers = 8;

    float top;
    /// <summary>What the drawers were arranged for.</summary>
    (int Rows, int Category, object? Goods) shown;

    public required SceneObject Tabs { get; init; }
    public required SceneObject Drawer { get; init; }
    public required ShopItemListPanel Panel { get; init; }
    /// <summary>The counter that the drawers belong to.</summary>
    public SceneObject Front { get; } = Kit.TableFront();
    /// <summary>Are shut, below the open one, and lead to the other categories.</summary>
    internal ShopClosedDrawer[] Others { get; } = [.. Enumerable.Range(0, MostOthers).Select(static _ => new ShopClosedDrawer())];
    /// <summary>Above the tabs, below the system bar.</summary>
    public SceneObject? Head { get; init; }
    public float HeadHeight { get; init; }

    static float DrawerWidth => MathF.Min(MaxWidth, TableLayout.Width - 2 * TableLayout.Edge);
    static float DrawerEdge => (TableLayout.Width - DrawerWidth) / 2;

    internal static int Columns =>
        Math.Max(2, (int)MathF.Round(DrawerWidth / (CompartmentWidth + ShopRowCellView.Spacing)));

    protected override void Arrange()
    {
        var edge = DrawerEdge;
        var width = DrawerWidth;
        top = SystemBarLook.GetBottom(IsNarrow) + TabsGap;
        Head?.At(edge, top, width, HeadHeight);
        if (Head != null) top += HeadHeight + TabsGap;
        Tabs.At(edge, top, width, TableKit.StateTabHeight);
        top += TableKit.StateTabHeight + TabsGap;
        FitDrawer();
        if (Panel.ShopScroller.CellCount > 0) Panel.ShopScroller.ReloadInPlace();
    }

    /// <summary>Each tab has as many goods as it likes.</summary>
    protected override void OnUpdate()
    {
        if (shown != (Panel.ShopScroller.CellCount, Panel.CurrentCategory, Panel.ShopItemData)) FitDrawer();
    }

    /// <summary>It is pulled out as far as there are goods in it.</summary>
    void FitDrawer()
    {
        shown = (Panel.ShopScroller.CellCount, Panel.CurrentCategory, Panel.ShopItemData);
        var width = DrawerWidth;
        var height = Math.Min(Engine.Screen.Height - top - LowerEdge, ShopListScreen.GetDrawerHeight(shown.Rows));
        Drawer.At(DrawerEdge, top, width, height);
        Front.At(0, top + height / 2, Engine.Screen.Width, Engine.Screen.Height);
        ArrangeOthers(top + height + OtherGap);
    }

    /// <summary>They take the room that is left: side by side, or one below the other in an upright window.</summary>
    void ArrangeOthers(float start)
    {
        var categories = Panel.CategoryHeaders.Where(header =>
            header.Object.ActiveSelf && header.CategoryIndex != Panel.CurrentCategory).Take(MostOthers).ToArray();
        var room = Engine.Screen.Height - LowerEdge - start + TabsGap;
        var columns = !IsNarrow ? Math.Max(1, categories.Length) : categories.Length * (LowestOther + TabsGap) <= room ? 1 : 2;
        var lines = Math.Max(1, (categories.Length + columns - 1) / columns);
        var width = (DrawerWidth + TabsGap) / columns - TabsGap;
        var height = Math.Min(OtherHeight, room / lines - TabsGap);
        foreach (var (i, other) in Others.Index())
        {
            other.Object.SetActive(i < categories.Length && height >= LowestOther);
            if (!other.Object.ActiveSelf) continue;
            other.SetData(categories[i], Panel.ShopItemData[categories[i].CategoryIndex].FirstOrDefault()?.ShopItemDataArray![0]);
            other.Object.At(
                DrawerEdge + i % columns * (width + TabsGap), start + i / columns * (height + TabsGap), width, height);
        }
    }
}
