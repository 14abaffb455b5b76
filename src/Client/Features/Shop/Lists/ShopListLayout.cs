using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The place of an open drawer below its tabs, and how many compartments fit side by side.</summary>
public sealed class ShopListLayout : WindowLayout
{
    const float MaxWidth = 1840, TabsGap = 12, LowerEdge = 36, CompartmentWidth = 290, OtherHeight = 150, OtherGap = 44;

    /// <summary>So many are seen below the lowest open drawer of an upright window.</summary>
    const int MostOthers = 8;

    float top;
    int rows;

    public required SceneObject Tabs { get; init; }
    public required SceneObject Drawer { get; init; }
    public required ShopItemListPanel Panel { get; init; }
    /// <summary>The counter that the drawers belong to.</summary>
    public SceneObject Front { get; } = Kit.TableFront();
    /// <summary>Are shut, below the open one.</summary>
    public SceneObject[] Others { get; } = [.. Enumerable.Range(0, MostOthers).Select(static _ => Kit.ClosedDrawer())];
    /// <summary>Above the tabs, below the system bar.</summary>
    public SceneObject? Head { get; init; }
    public float HeadHeight { get; init; }

    static float DrawerWidth => MathF.Min(MaxWidth, TableLayout.Width - 2 * TableLayout.Edge);
    static float DrawerEdge => (TableLayout.Width - DrawerWidth) / 2;

    internal static int Columns =>
        Math.Max(2, (int)MathF.Round(DrawerWidth / (CompartmentWidth + ShopRowCellView.Spacing)));

    protected override void Arrange()
    {
        var (edge, width) = (DrawerEdge, DrawerWidth);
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
        if (rows != Panel.ShopScroller.CellCount) FitDrawer();
    }

    /// <summary>It is pulled out as far as there are goods in it.</summary>
    void FitDrawer()
    {
        rows = Panel.ShopScroller.CellCount;
        var (width, height) = (DrawerWidth, Math.Min(Engine.Screen.Height - top - LowerEdge, ShopListScreen.GetDrawerHeight(rows)));
        Drawer.At(DrawerEdge, top, width, height);
        Front.At(0, top + height / 2, Engine.Screen.Width, Engine.Screen.Height);
        foreach (var (i, other) in Others.Index())
        {
            var place = top + height + OtherGap + i * (OtherHeight + TabsGap);
            other.SetActive(place < Engine.Screen.Height);
            other.At(DrawerEdge, place, width, OtherHeight);
        }
    }
}
