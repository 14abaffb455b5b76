using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class CollectableRewardsList
{
    const float RowHeight = 158, Margin = 18, HeadWidth = 250, StatusSize = 52, Spacing = 12;

    /// <param name="entriesOfRow">How many tiers stand side by side.</param>
    public static CollectableRewardsList Create(int entriesOfRow = 1)
    {
        var view = Kit.List();
        var list = new CollectableRewardsList { Scroller = view, EntryPrefab = new("CollectableRewards", () => BuildRow(entriesOfRow)) };
        view.Spacing = Spacing;
        view.Object.Growing();
        view.Object.Add(list);
        return list;
    }

    static CollectableRewardsListEntryGroup BuildRow(int count)
    {
        var group = new CollectableRewardsListEntryGroup { Entries = [.. Enumerable.Range(0, count).Select(_ => BuildEntry())] };
        _ = new SceneObject("Row", new RectTransform { SizeDelta = new Vector2(0, RowHeight) })
        {
            group, new HorizontalGroup { Spacing = Spacing, FillsLine = true }, group.Entries.Select(entry => entry.Object).ToArray(),
        };
        return group;
    }

    static CollectableRewardsListEntry BuildEntry()
    {
        var status = new Image { KeepsAspect = true, RaycastTarget = false };
        var tile = new Image { RaycastTarget = false };
        var entry = new CollectableRewardsListEntry
        {
            TierLabel = Kit.Text("", FontSizes.Heading, bold: true), PointsLabel = Kit.Text(""),
            CollectStatusImage = new TWImage { Image = status }, Tile = tile, RewardsList = ResourceList.Create(RowHeight - 2 * Margin),
        };
        var head = Kit.Row(18, new SceneObject("Status", new RectTransform()) { status }.Sized(StatusSize, StatusSize),
            Kit.Column(0, entry.TierLabel, entry.PointsLabel).Growing()).Sized(HeadWidth);
        _ = new SceneObject("Tier", new RectTransform())
        {
            Kit.Ornament("slot"), entry, entry.CollectStatusImage, Kit.Stretched(tile, 4).Object,
            Kit.Stretched(Kit.Ornament("tile_frame")).Object,
            new SceneObject("Content", new RectTransform().Stretch(20, Margin, 20, Margin))
            {
                new HorizontalGroup { FillsAcross = false, Spacing = 16, ChildAlignment = Anchor.MiddleLeft }, head,
                entry.RewardsList.Object.Growing(),
            },
        };
        return entry;
    }
}
