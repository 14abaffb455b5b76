namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Tiles in all colours and states, and the rewards of a pass.</summary>
static class TilesPage
{
    static readonly Template<PassRewardCellView> passRow = PassRewardCellView.Template(tracks: 2);

    public static SceneObject Build() => Kit.Halves(
        Kit.Panel(
            Kit.Heading("Tiles"), Kit.Divider(),
            new SceneObject("Tiles", new RectTransform())
            {
                new GridGroup { CellSize = new(262, 160), Spacing = new(12), ChildAlignment = Anchor.UpperCenter },
                Enum.GetValues<ShopColorScheme>().Where(scheme => scheme != ShopColorScheme.None)
                    .Select(scheme => (SceneObject)MetroTile.Of(new()
                    {
                        ColorScheme = scheme, TitleText = $"{scheme}", SubTitleText = scheme == ShopColorScheme.Gold
                            ? "A line that is much too long for a tile of this size" : "Twice a day",
                        ResourceChange = new ChangeIntAdd("ChestKey2", 1), Locked = scheme == ShopColorScheme.Gray,
                        CostText = scheme == ShopColorScheme.Blue
                            ? RewardUtility.BuildResourceCostString(Constants.Resources.GemHash, 120, iconFirst: true) : "",
                    })),
            },
            Kit.Spacer()),
        Kit.Panel(Kit.Heading("A pass"), Kit.Divider(), Rows(), Kit.Spacer()));

    static SceneObject Rows()
    {
        var states = Enum.GetValues<PassRewardDisplay.State>();
        var rows = Enumerable.Range(0, 3).Select(level =>
        {
            var row = passRow.Build().GetComponent<PassRewardCellView>()!;
            row.Initialise((_, _) => { });
            row.Object.Add(new WhenStarted
            {
                Act = () => row.SetData(level, groupLocked: level == 2,
                    [
                        new(new ChangeIntAdd("Coin", 500 * (level + 1)), states[4 - level * 2]),
                        new(new ChangeIntAdd("Gem", 40), states[Math.Max(0, 3 - level * 2)]),
                    ]),
            });
            return row.Object;
        });
        return Kit.Column(12, [.. rows]);
    }
}
