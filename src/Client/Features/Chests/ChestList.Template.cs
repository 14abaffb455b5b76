namespace Ostrevan.Client;

public sealed partial class ChestList
{
    public static ChestList Create()
    {
        var scroller = Kit.List(horizontal: true);
        var list = new ChestList { Scroller = scroller };
        scroller.Source = list;
        ((RectTransform)scroller.Transform).Stretch(16, 12, 16, 12);
        _ = new SceneObject("Chests", new RectTransform()) { HubLook.Quiet("panel"), list, scroller };
        return list;
    }
}
