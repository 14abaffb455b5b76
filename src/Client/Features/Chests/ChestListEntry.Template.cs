using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class ChestListEntry
{
    public const float Size = 102;

    public static readonly Template<ChestListEntry> Template = new("PF_ChestListEntry", Build);

    static ChestListEntry Build()
    {
        var image = new Image { KeepsAspect = true, RaycastTarget = false };
        var button = (VyrnButton)Kit.NewButton();
        var label = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
        label.Look = new TextLook(Outline: 6, OutlineColor: Palette.Night);
        var glow = new Image { Sprite = Kit.Effect("soft"), Color = Palette.Light.WithAlpha(0.55f), RaycastTarget = false };
        var empty = Kit.Icon("SA_MenuIcons[chest]", 62);
        empty.Alpha = 0.4f;
        var vip = Kit.Icon("SA_MenuIcons[lock]", 44).Object.Placed(new Vector2(0.5f));
        var sign = Kit.Icon("SA_Shop[vip_shield0]", 30).Object.Placed(new Vector2(1, 0.72f));
        var locked = Kit.Icon("SA_MenuIcons[lock]", 30).Object.Placed(new Vector2(0, 0.72f));
        var cost = Kit.Text("", 19, bold: true, alignment: Anchor.MiddleCenter);
        var price = new SceneObject("UnlockNow", new RectTransform())
        {
            Kit.Ornament("pill"), cost.Object.Within(new(0.04f, 0), new(0.96f, 1)),
        }.Within(new(0.14f, 0.75f), new(0.86f, 1));
        var entry = new ChestListEntry
        {
            ChestImage = new TWImage { Image = image }, EmptyPlace = empty.Object.Placed(new Vector2(0.5f)), ButtonComponent = button,
            ReadyFX = Kit.Stretched(glow, -4),
            TimerProgressBar = ProgressBar.Create("bar_brass", height: 8), TimerProgressLabel = label, VIPRequiredGroup = vip,
            UnlockNowButtonGroup = price, UnlockNowCostLabel = cost, VIPSign = sign,
            LockedGroup = locked,
        };
        button.Clicked = entry.ButtonOnEntrySelected;
        Bottom(entry.TimerProgressBar, 6, 8);
        Bottom(label, 15, 28);
        ((RectTransform)Kit.Stretched(image).Transform).Stretch(8, 42, 8, 4);
        var body = Kit.Pressable(
            "Chest", button, "slot",
            entry.ReadyFX, empty.Object, image.Object, sign, locked, vip, price, entry.TimerProgressBar, label.Object);
        body.Add(entry);
        body.Add(entry.ChestImage);
        return entry;
    }

    static void Bottom(SceneObject part, float margin, float height)
    {
        var place = (RectTransform)part.Transform;
        place.AnchorMin = Vector2.Zero;
        place.AnchorMax = Vector2.UnitX;
        place.Pivot = new Vector2(0.5f, 0);
        place.AnchoredPosition = new Vector2(0, margin);
        place.SizeDelta = new Vector2(-12, height);
    }
}
