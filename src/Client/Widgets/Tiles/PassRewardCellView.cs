namespace Ostrevan.Client;

/// <summary>A level of a pass: its number, and a reward on each track.</summary>
public sealed class PassRewardCellView : VyrnScrollListCellView
{
    const float Height = 112;

    public required MetroTile NumberTile { get; init; }
    public required IReadOnlyList<PassRewardDisplay> Rewards { get; init; }

    /// <param name="tracks">How many rewards a level has. One alone has room for its name.</param>
    public static Template<PassRewardCellView> Template(int tracks) => new($"PassReward{tracks}", () =>
    {
        var row = new PassRewardCellView
        {
            NumberTile = MetroTile.CreatePlain(width: 84, height: Height, iconSize: 0),
            Rewards = [.. Enumerable.Range(0, tracks).Select(_ => PassRewardDisplay.Create(showFullResourceName: tracks == 1))],
        };
        row.NumberTile.TitleText!.Alignment = Anchor.MiddleCenter;
        // Only rewards can be pressed.
        row.NumberTile.Button!.Enabled = false;
        new SceneObject("PassReward", new RectTransform())
        {
            row, new HorizontalGroup { Spacing = 10 }, row.NumberTile.Object, row.Rewards.Select(reward => reward.Object.Growing()),
        }.Sized(height: Height);
        return row;
    });

    public void Initialise(Action<int, object?>? callback)
    {
        foreach (var reward in Rewards) reward.Initialise(callback);
    }

    /// <param name="data">One entry for each track; tracks beyond it stay as they are.</param>
    public void SetData(int levelIndex, bool groupLocked, IReadOnlyList<RewardDisplayData> data)
    {
        NumberTile.TitleText!.Text = (levelIndex + 1).Localize();
        NumberTile.TitleText.Color = groupLocked ? Palette.Quiet : Palette.Cream;
        for (var i = 0; i < Math.Min(Rewards.Count, data.Count); i++)
            Rewards[i].SetData(
                levelIndex, data[i].RewardChange, data[i].State, data[i].CallbackData, data[i].ExtraText, data[i].Opener);
    }

    public sealed record RewardDisplayData(
        ResourceChange? RewardChange, PassRewardDisplay.State State, object? CallbackData = null, string ExtraText = "",
        string Opener = "");
}
