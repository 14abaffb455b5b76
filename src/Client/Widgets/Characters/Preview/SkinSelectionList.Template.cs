namespace Ostrevan.Client;

public sealed partial class SkinSelectionList
{
    const float EntrySize = 132, Rim = 8, BarRoom = 20;

    static readonly Template<SimpleListItemToggle> Entry = new("PF_SkinSelectionEntry", BuildEntry);

    public static SkinSelectionList Create()
    {
        var scroller = Kit.List(horizontal: true);
        scroller.Padding = new Padding(Rim, Rim, Rim, BarRoom);
        var list = new SkinSelectionList
        {
            Scroller = scroller, SkinToggleGroup = new ToggleGroup(), ListCanvasGroupController = new() { CanvasGroup = new CanvasGroup() },
        };
        foreach (var part in new Component[]
        {
            list, list.SkinToggleGroup, list.ListCanvasGroupController, list.ListCanvasGroupController.CanvasGroup!,
        })
            scroller.Object.Add(part);
        scroller.Object.Sized(height: EntrySize + Rim + BarRoom);
        return list;
    }

    internal static SimpleListItemToggle BuildEntry()
    {
        var toggle = (VyrnToggle)Kit.NewToggle();
        var worn = Kit.Text("[SKIN_WORN]", 18, bold: true, alignment: Anchor.MiddleCenter);
        var chosen = Kit.Ornament("chosen");
        toggle.Mark = chosen;
        var padlock = new Image { Sprite = Kit.Sprite("SA_MenuIcons[lock]"), KeepsAspect = true, RaycastTarget = false };
        var shade = new Image { Color = Palette.Night.WithAlpha(0.6f), RaycastTarget = false };
        var strip = new Image { Color = Palette.Night.WithAlpha(0.78f), RaycastTarget = false };
        var locks = new ActiveTransitioner
        {
            Targets = [shade, padlock],
            Components = [new(VisualStateFlagType.Normal, false), new(VisualStateFlagType.Normal, true, "Locked")],
        };
        var item = new SimpleListItemToggle
        {
            Icon = TWResourceIcon.Create(), Toggle = toggle, SubLabel = worn,
            VisualController = new() { Source = toggle, Targets = [locks] },
        };
        item.SubLabelGroup = new SceneObject("Worn",
            new RectTransform()) { strip, Kit.Stretched(worn).Object }.Within(new(0.05f, 0.05f), new(0.95f, 0.25f));
        var body = Kit.Pressable("Skin", toggle, "slot",
            item.Icon.Object.Within(new(0.06f, 0.06f), new(0.94f, 0.94f)), Kit.Stretched(shade, 6).Object,
            new SceneObject("Padlock", new RectTransform()) { padlock }.Within(new(0.3f, 0.3f), new(0.7f, 0.7f)),
            item.SubLabelGroup, Kit.Stretched(chosen).Object);
        foreach (var part in new Component[] { item, locks, item.VisualController }) body.Add(part);
        body.Sized(EntrySize, EntrySize);
        return item;
    }
}
