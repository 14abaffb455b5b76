namespace Ostrevan.Client;

public sealed partial class MinionList
{
    const float ToggleSize = 76, BarRoom = 16;

    public static MinionList Create()
    {
        var scroller = Kit.List(horizontal: true, whenEmpty: "[MINION_LIST_EMPTY]");
        var backing = Kit.Ornament("panel");
        var toggle = (VyrnToggle)Kit.NewToggle();
        var icon = new Image { Sprite = Kit.Sprite(GetSortIcon(default)), KeepsAspect = true, RaycastTarget = false };
        var icons = new SpriteTransitioner
        {
            Targets = [icon],
            Sprites = [.. Enum.GetValues<SortMode>()
                .Select(mode => new VisualThemeData<Sprite?>(VisualStateFlagType.Normal, Kit.Sprite(GetSortIcon(mode)), $"{mode}"))],
        };
        var list = new MinionList
        {
            Scroller = scroller, ScrollerBacking = backing, SortMenuToggle = toggle,
            SortMenuToggleVisualController = new() { Source = toggle, Targets = [icons] },
        };
        toggle.ValueChanged = list.ShowSortMenuButtonToggled;
        toggle.SetPersistantSelectedState = false;
        scroller.Padding = new Padding(0, 0, 0, BarRoom);
        ((RectTransform)scroller.Transform).Stretch(16, 14, 16, 8);
        var sort = Kit.Pressable("Sort", toggle, "button", Kit.Stretched(icon, 16).Object).Sized(ToggleSize, ToggleSize, flexible: 0);
        sort.Add(icons);
        sort.Add(list.SortMenuToggleVisualController);
        _ = new SceneObject("Minions", new RectTransform())
        {
            list, new HorizontalGroup { FillsAcross = false, Spacing = 12, ChildAlignment = Anchor.MiddleLeft }, sort,
            new SceneObject("Backing", new RectTransform()) { backing, scroller }.Sized(
                height: MinionListEntry.Height + BarRoom + 22, flexible: 1),
        };
        return list;
    }

    static string GetSortIcon(SortMode mode) => mode switch
    {
        SortMode.CunningDescending => "SA_MenuIcons[dice]",
        SortMode.MightDescending => "SA_MenuIcons[shield]",
        _ => "SA_MenuIcons[hourglass]",
    };
}
