using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class GameNotificationEntry
{
    const float Width = 640, Height = 148, IconSize = 84, HeaderHeight = 42;

    [Template("GameNotifications/PF_Base_Notification")]
    static SceneObject Build()
    {
        Label title = Kit.Text("", color: Palette.Ink, bold: true), text = Kit.Note("", Palette.Cream);
        var icon = Kit.Icon("SA_MenuIcons[lamp]", IconSize);
        var header = new Image { Mode = ImageMode.Sliced, RaycastTarget = false };
        var entry = new GameNotificationEntry
        {
            ImageGroup = new CanvasGroup(), TitleText = title, Text = text, Icon = new TWImage { Image = icon },
            HeaderBackground = new TWImage { Image = header }, IconLabel = BuildIconLabel(icon), NotificationButton = Kit.NewButton(),
        };
        entry.NotificationButton.Clicked = entry.ButtonNotificationSelected;
        title.Rectangle!.Stretch(16, 0, 16, 0);
        text.Object.Sized(height: 52);
        var texts = Kit.Column(
            8, new SceneObject("Header", new RectTransform()) { Kit.Stretched(header), title }.Sized(height: HeaderHeight), text);
        var root = new SceneObject("Notification", new RectTransform())
        {
            new Image { Sprite = Kit.Sprite("SA_CommonComponents[panel]"), Mode = ImageMode.Sliced },
            new HorizontalGroup { FillsAcross = false, Padding = new Padding(22, 18), Spacing = 18, ChildAlignment = Anchor.MiddleLeft },
            entry, entry.ImageGroup, entry.Icon, entry.HeaderBackground, entry.NotificationButton, icon.Object, texts.Growing(),
        }.Placed(Vector2.One);
        ((RectTransform)root.Transform).SizeDelta = new Vector2(Width, Height);
        return root;
    }

    /// <summary>In the middle of the picture: beside it, a numeral would be read as a word of the text.</summary>
    static Label BuildIconLabel(Image icon)
    {
        var label = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter);
        label.Look = new TextLook(Outline: 5, OutlineColor: Palette.Ink);
        label.Rectangle!.Stretch();
        icon.Object.Add(label);
        return label;
    }
}
