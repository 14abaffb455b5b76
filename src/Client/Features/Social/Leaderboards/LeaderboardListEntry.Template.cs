namespace Ostrevan.Client;

public sealed partial class LeaderboardListEntry
{
    const int RewardSlots = 3;
    const float Height = 92, RewardWidth = 62;

    public static Template<LeaderboardListEntry> Template { get; } = new("LeaderboardEntry", () =>
    {
        var icon = new Image { KeepsAspect = true, RaycastTarget = false };
        var mark = Kit.Ornament("hover");
        var rewards = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var button = new VyrnButton();
        var row = new LeaderboardListEntry
        {
            PositionLabel = Kit.Text("", FontSizes.Heading, bold: true, alignment: Anchor.MiddleCenter),
            EntryNameLabel = Kit.Text("", bold: true), ValueLabel = Kit.Text("", bold: true, alignment: Anchor.MiddleRight),
            ValueIcon = new TWImage { Image = icon }, RewardsCanvasController = rewards,
            RewardsDisplay = [.. Enumerable.Range(0, RewardSlots)
                .Select(_ => SimpleListItem.Template.Build().GetComponent<SimpleListItem>()!)],
            Transitioner = new ColorTransitioner
            {
                Targets = [mark],
                Colors = [new(VisualStateFlagType.Normal, Color.Clear), new(VisualStateFlagType.Highlighted, Palette.Light)],
            },
        };
        button.Clicked = row.OnLeaderboardButtonPressed;
        row.PositionLabel.Wraps = false;
        row.PositionLabel.Shrinks = true;
        row.ValueLabel.Wraps = false;
        var picture = new SceneObject("ValueIcon", new RectTransform()) { icon }.Sized(36, 36);
        picture.SetActive(false);
        var line = new SceneObject("Line", new RectTransform().Stretch(16, 6, 16, 6))
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 14, ChildAlignment = Anchor.MiddleLeft },
            row.PositionLabel.Object.Sized(64), row.EntryNameLabel.Object.Growing(),
            new SceneObject("Rewards", new RectTransform())
            {
                new HorizontalGroup { Spacing = 6 }, rewards, rewards.CanvasGroup!,
                row.RewardsDisplay.Select(reward => reward.Object.Sized(RewardWidth, Height - 16)),
            },
            picture, row.ValueLabel.Object,
        };
        var body = Kit.Pressable("LeaderboardEntry", button, "row", Kit.Stretched(mark).Object, line);
        foreach (var part in new Component[] { row, row.ValueIcon, row.Transitioner }) body.Add(part);
        body.Sized(height: Height);
        return row;
    });
}
