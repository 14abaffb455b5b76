using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A level of a pass: its number, and a reward on each track.</summary>
public sealed class PassRewardCellView : VyrnScrollListCellView
{
    public required MetroTile NumberTile { get; init; }
    public required IReadOnlyList<PassRewardDisplay> Rewards { get; init; }

    /// <param name="tracks">How many rewards a level has. One alone has room for its name.</param>
    public static Template<PassRewardCellView> Template(int tracks) => new($"PassReward{tracks}", () =>
    {
        var row = new PassRewardCellView
        {
            NumberTile = MetroTile.Create(width: 84, height: 132),
            Rewards = [.. Enumerable.Range(0, tracks).Select(_ => PassRewardDisplay.Create(showFullResourceName: tracks == 1))],
        };
        var number = row.NumberTile.TitleText!;
        number.Alignment = Anchor.MiddleCenter;
        number.Object.Parent!.Within(Vector2.Zero, Vector2.One).GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleCenter;
        if (tracks == 1) row.Rewards[0].Tile.ResourceIcon!.Object.Within(new(0.78f, 0.12f), new(0.98f, 0.88f));
        new SceneObject("PassReward", new RectTransform())
        {
            row, new HorizontalGroup { Spacing = 10 }, row.NumberTile.Object, row.Rewards.Select(reward => reward.Object.Growing()),
        }.Sized(height: 132);
        return row;
    });

    public void Initialise(Action<int, object?>? callback)
    {
        foreach (var reward in Rewards) reward.Initialise(callback);
    }

    /// <param name="data">One entry for each track; tracks beyond it stay as they are.</param>
    public void SetData(int levelIndex, bool groupLocked, IReadOnlyList<RewardDisplayData> data)
    {
        NumberTile.SetText((levelIndex + 1).Localize(), "", forceIfEmpty: true);
        NumberTile.SetTheme(groupLocked ? ShopColorScheme.Black : ShopColorScheme.Blue, instant: true);
        for (var i = 0; i < Math.Min(Rewards.Count, data.Count); i++)
            Rewards[i].SetData(levelIndex, data[i].RewardChange, data[i].State, data[i].ColorScheme,
                data[i].CallbackData, data[i].ExtraText);
    }

    public sealed record RewardDisplayData(ResourceChange? RewardChange, PassRewardDisplay.State State,
        ShopColorScheme ColorScheme = ShopColorScheme.Gold, object? CallbackData = null, string ExtraText = "");
}
