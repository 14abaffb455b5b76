namespace Ostrevan.Client;

/// <summary>Something that has happened in the kingdom.</summary>
public sealed class KingdomActivityLogEntryCellView : ItemRow<KingdomActivityResource>
{
    const float Height = 40, IconSize = 30;

    readonly Func<KingdomMenu> getMenu;
    readonly TWImage icon;
    readonly Label text = Kit.Note("", Palette.Cream), date = Kit.Note("");

    public KingdomActivityLogEntryCellView(Func<KingdomMenu> getMenu)
    {
        this.getMenu = getMenu;
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        icon = new TWImage { Image = picture };
        text.Wraps = false;
        text.Shrinks = true;
        date.Wraps = false;
        date.Alignment = Anchor.MiddleRight;
        _ = new SceneObject("Activity", new RectTransform { SizeDelta = new(0, Height) })
        {
            this, icon, new HorizontalGroup { FillsAcross = false, Spacing = 10, ChildAlignment = Anchor.MiddleLeft },
            new SceneObject("Icon", new RectTransform()) { picture }.Sized(IconSize, IconSize), text.Object.Growing(), date,
        };
    }

    protected override void Show(KingdomActivityResource activity)
    {
        var menu = getMenu();
        var viewer = menu.NetMember!;
        icon.SetImageAddress(AssetAddressUtility.KingdomActivityIcon(activity.ActivityType));
        text.PlainText = LocalizationUtility.GetLocalisedActivityLogMessage(
            activity, viewer, menu.KingdomData, menu.SocialRoomInfo?.MemberInfos);
        date.SetLocalizedText(TimeUtility.GetTimeSincePeriodStringDynamic(activity.Date, viewer.GetDate(), out var units), units);
    }
}
