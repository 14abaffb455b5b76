using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The red mark on a button: a count, a "!" or an icon.</summary>
public sealed class MenuNotificationIcon : VyrnBehaviour
{
    public required Label NotificationLabel { get; init; }
    public TWImage? Icon { get; init; }
    /// <summary>Higher counts show as "{limit}+"; 0 for no limit.</summary>
    public int Limit { get; init; }

    /// <summary>A hidden badge for the upper right corner of a button.</summary>
    /// <param name="overhang">How far it stands out. What is covered by others at times must keep it in.</param>
    public static MenuNotificationIcon OnCorner(SceneObject button, int limit = 99, float overhang = 12)
    {
        var label = Kit.Text("", FontSizes.Note, Color.White, bold: true, Anchor.MiddleCenter);
        ((RectTransform)label.Transform).Stretch(3, 3, 3, 3);
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        var badge = new MenuNotificationIcon { NotificationLabel = label, Icon = new TWImage { Image = picture }, Limit = limit };
        var place = Kit.Box("Badge", 40, 40).Placed(Vector2.One, new Vector2(overhang));
        foreach (var part in new Component[]
        {
            new Image { Sprite = Kit.Sprite("SA_CommonComponents[badge]"), RaycastTarget = false },
            new LayoutElement { IgnoresLayout = true }, badge, badge.Icon,
        }) place.Add(part);
        place.Add(label.Object);
        place.Add(Kit.Stretched(picture, 7).Object);
        picture.Object.SetActive(false);
        place.SetActive(false);
        button.Add(place);
        return badge;
    }

    public void SetData(int notifications) => SetData(notifications > 0, notifications);

    /// <param name="notifications">Below 1 the badge shows a "!".</param>
    public void SetData(bool active, int notifications = 0)
    {
        Object.SetActive(active);
        NotificationLabel.Text = notifications < 1 ? "!"
            : Limit > 0 && notifications > Limit ? $"{Limit}+"
            : notifications.Localize();
        Icon?.ClearImage();
        NotificationLabel.Object.SetActive(true);
    }

    public void SetData(string iconAddress)
    {
        Object.SetActive(true);
        NotificationLabel.Object.SetActive(false);
        Icon?.SetImageAddress(iconAddress);
    }
}
