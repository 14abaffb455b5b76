using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class DayDoor
{
    const float SmallReward = 88, LargeReward = 160, SmallMark = 54, LargeMark = 84;

    public static DayDoor Create(Action onPressed)
    {
        var amount = Kit.Text("", FontSizes.Note, bold: true);
        var label = Kit.Text(
            "", bold: true, alignment: Anchor.MiddleCenter);
        var button = new VyrnButton { Clicked = onPressed };
        var body = new Image { Color = Color.Clear };
        var frame = Kit.Ornament("field");
        var focus = Kit.Ornament("focus");
        var reward = TWResourceIcon.Create();
        reward.Object.Add(reward.ToolTipButton = new ResourceToolTipButton());
        label.Wraps = false;
        var chosen = Kit.Ornament("chosen");
        focus.Enabled = chosen.Enabled = false;
        var shadow = Kit.Thing("shadow", keepsAspect: false).Within(new Vector2(-0.05f, -0.14f), new Vector2(1.05f, 0.14f));
        var door = new DayDoor
        {
            Frame = frame, DayLabel = label, Reward = reward, AmountLabel = amount, AmountGroup = Kit.Count(amount), Button = button,
            ChosenMark = chosen, RewardGroup = new CanvasGroup(), Effect = new GroupEffect(),
            Standing = new SceneObject("Standing", new RectTransform()) { shadow, reward.Object.Within(Vector2.Zero, Vector2.One) },
            ClaimedIcon = Kit.Icon("SA_CommonComponents[check]", SmallMark).Object,
        };
        door.Standing.Add(door.RewardGroup);
        _ = new SceneObject("Door", new RectTransform())
        {
            body, button, door, door.Effect, new ControlLook { Body = body, Focus = focus },
            new SceneObject("Frame", new RectTransform()) { frame }, door.Standing, door.AmountGroup, door.ClaimedIcon,
            label, Kit.Stretched(chosen), Kit.Stretched(focus),
        };
        return door;
    }

    /// <summary>Light comes out of today's door, and it is seen that somebody went through the others.</summary>
    void Dress(State state)
    {
        var isToday = state == State.Today;
        Frame.Sprite = Kit.Sprite(
            $"SA_Table[{state switch { State.Taken => "door_open", State.Today => "door_today", _ => "door" }}]");
        Frame.Mode = ImageMode.Simple;
        Frame.Rectangle!.Stretch(isToday ? -38 : 0, isToday ? -30 : 0, isToday ? -38 : 0, isToday ? -30 : 0);
        (Effect.Grey, Effect.Fade) = state == State.Missed ? (0.8f, 0.6f) : (0, 1);
        RewardGroup.Alpha = state == State.Taken ? 0.5f : 1;
        Standing.SetActive(state != State.Missed);

        var size = isToday ? LargeReward : SmallReward;
        var middle = state is State.Today or State.Taken ? 0.57f : 0.5f;
        ((RectTransform)Standing.Transform).SizeDelta = new Vector2(size);
        Standing.StandOn(new Vector2(middle, 0), new Vector2(0, isToday ? 44 : 62));
        AmountGroup.StandOn(new Vector2(middle, 0), new Vector2(size * 0.34f, (isToday ? 44 : 62) + size * 0.78f));
        ((RectTransform)ClaimedIcon.Transform).SizeDelta = new Vector2(isToday ? LargeMark : SmallMark);
        ClaimedIcon.StandOn(new Vector2(middle, 0), isToday ? new Vector2(-74, 18) : new Vector2(0, 10));
        (DayLabel.FontSize, DayLabel.Color) = isToday ? (FontSizes.Heading, Palette.Ink) : (FontSizes.Note, Palette.Cream);
        var (from, to) = isToday
            ? (new Vector2(0.3f, 0.7f), new Vector2(0.84f, 0.86f)) : (new Vector2(0, 0.04f), new Vector2(1, 0.2f));
        DayLabel.Object.Within(from, to);
    }
}
