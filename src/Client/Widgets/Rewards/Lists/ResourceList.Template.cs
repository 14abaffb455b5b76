namespace Ostrevan.Client;

public partial class ResourceList
{
    /// <summary>A row of rewards. What does not fit can be scrolled to.</summary>
    public static ResourceList Create(float height = 172)
    {
        var list = new ResourceList { Scroller = Kit.List(horizontal: true), CanvasAlpha = new CanvasGroup() };
        list.Scroller.Spacing = 10;
        list.Scroller.CentersCells = true;
        var place = list.Scroller.Object.Sized(height: height);
        place.Add(list);
        place.Add(list.CanvasAlpha);
        return list;
    }

    /// <inheritdoc cref="Create(float)"/>
    public static ResourceList Of(params IEnumerable<ResourceChange?> changes)
    {
        var list = Create();
        list.SetResources(changes);
        return list;
    }
}
