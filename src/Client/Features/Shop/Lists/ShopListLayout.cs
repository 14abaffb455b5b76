using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The place of an open drawer below its tabs, and how many compartments fit side by side.</summary>
public sealed class ShopListLayout : WindowLayout
{
    const float Edge = 40, NarrowEdge = 24, TabsGap = 12, LowerEdge = 36, CompartmentWidth = 290;

    public required SceneObject Tabs { get; init; }
    public required SceneObject Drawer { get; init; }
    public required ShopItemListPanel Panel { get; init; }
    /// <summary>Above the tabs, below the system bar.</summary>
    public SceneObject? Head { get; init; }
    public float HeadHeight { get; init; }

    internal static int Columns =>
        Math.Max(2, (int)MathF.Round((Engine.Current.Screen.Width - 2 * Edge) / (CompartmentWidth + ShopRowCellView.Spacing)));

    protected override void Arrange()
    {
        var (edge, top) = (IsNarrow ? NarrowEdge : Edge, SystemBarLook.GetBottom(IsNarrow) + TabsGap);
        var width = Engine.Screen.Width - 2 * edge;
        Head?.At(edge, top, width, HeadHeight);
        if (Head != null) top += HeadHeight + TabsGap;
        Tabs.At(edge, top, width, TableKit.StateTabHeight);
        top += TableKit.StateTabHeight + TabsGap;
        Drawer.At(edge, top, width, Engine.Screen.Height - top - LowerEdge);
        if (Panel.ShopScroller.CellCount > 0) Panel.ShopScroller.ReloadInPlace();
    }
}
