namespace Ostrevan.Client;

public sealed partial class HolidayEventButton
{
    public const float Height = 104;
    const float RewardSize = 30, Edge = 5;
    /// <summary>Room for four digits, so that the bars of all rows line up.</summary>
    const float PrizeWidth = 90;

    /// <summary>Light texts stand on the picture.</summary>
    static readonly Color shade = new(0.5f, 0.46f, 0.46f);

    public static readonly Template<HolidayEventButton> Template = new("PF_HolidayEventButton", Build);

    static HolidayEventButton Build()
    {
        HolidayEventButton? row = null;
        var (ring, icon) = HubLook.Medallion(70);
        Label name = Kit.Text("", FontSizes.Note, bold: true), timer = Kit.Note("");
        timer.Alignment = Anchor.MiddleRight;
        // An upright window leaves little room for both.
        foreach (var label in new[] { name, timer }) (label.Wraps, label.MinimumSize) = (false, 12);
        name.Object.Add(new LayoutElement { FlexibleWidth = 1 });
        var reward = TWResourceIcon.Create(RewardSize);
        var amount = Kit.Text("", FontSizes.Note, bold: true);
        amount.Wraps = false;
        TWImage counted = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
        row = new HolidayEventButton
        {
            BackgroundImage = new TWImage { Image = new Image { RaycastTarget = false } },
            EventIcon = icon, EventNameLabel = name, TimerLabel = timer,
            ProgressBarIcon = counted, ProgressBar = ProgressBar.Create("bar_brass", isTold: true),
            RewardIcon = reward, RewardAmountLabel = amount, RewardGroup = Kit.Row(6, reward.Object, amount),
            EventCompleteGroup = Kit.Icon("SA_CommonComponents[check]", RewardSize).Object,
        };
        var prize = Kit.Row(0, row.RewardGroup, row.EventCompleteGroup).Sized(PrizeWidth);
        prize.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var mark = new SceneObject("Counted", new RectTransform()) { counted, Kit.Stretched(counted.Image) }.Sized(RewardSize, RewardSize);
        var progress = Kit.Row(10, mark, row.ProgressBar.Object.Growing(), prize).Tall(RewardSize);
        var button = Kit.NewButton();
        button.Clicked = row.ButtonOnPress;
        var place = new SceneObject("Place", new RectTransform().Stretch())
        {
            new LayoutElement { IgnoresLayout = true }, row.BackgroundImage,
            new SceneObject("Inside", new RectTransform().Stretch(Edge, Edge, Edge, Edge))
            {
                new ClipMask(), MetroTile.Covering(row.BackgroundImage.Image!),
            },
            Kit.Stretched(Kit.Ornament("tile_frame")).Object,
        };
        var body = Kit.Pressable("TimedEvent", button, "panel", place, ring, Kit.Column(6, Kit.Row(8, name, timer), progress).Growing());
        body.Add(row);
        body.Add(new HorizontalGroup
        {
            FillsAcross = false, Padding = new Padding(16, 22, 10, 10), Spacing = 14, ChildAlignment = Anchor.MiddleLeft,
        });
        row.NotificationIcon = MenuNotificationIcon.OnCorner(row);
        return row;
    }
}
