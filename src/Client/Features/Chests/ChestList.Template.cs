namespace Ostrevan.Client;

public sealed partial class ChestList
{
    public const float Margin = 16, Spacing = 8;
    const float BarHeight = 12;

    public static ChestList Create()
    {
        var scroller = Kit.List(horizontal: true);
        var list = new ChestList { Scroller = scroller };
        scroller.Source = list;
        // The bar lies in the lower margin.
        (scroller.Spacing, scroller.Padding) = (Spacing, new Padding(0, 0, 0, BarHeight));
        ((RectTransform)scroller.Transform).Stretch(Margin, 0, Margin, BarHeight);
        _ = new SceneObject("Chests", new RectTransform()) { Kit.Ornament("panel"), list, scroller };
        return list;
    }
}
