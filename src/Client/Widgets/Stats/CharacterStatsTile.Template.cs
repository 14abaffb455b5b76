namespace Ostrevan.Client;

public sealed partial class CharacterStatsTile
{
    const float ArrowSize = 60;

    public static CharacterStatsTile Create()
    {
        var cycle = new CycleValueInt();
        var title = Kit.Heading("");
        var score = Kit.Text("", FontSizes.Heading, Palette.Brass, bold: true, Anchor.MiddleCenter);
        var rows = Kit.List(whenEmpty: "[NO_BONUS]");
        cycle.ButtonDecrease = Kit.IconButton("SA_MenuIcons[back]", cycle.DecrementValue, ArrowSize);
        cycle.ButtonIncrease = Kit.IconButton("SA_MenuIcons[next]", cycle.IncrementValue, ArrowSize);
        var always = Enumerable.Range(0, StatsInSight).Select(_ => CharacterSimpleStatDisplay.CreateCompact()).ToArray();
        CharacterSimpleStatDisplay[] primary = Rows(primaryStats.Length - StatsInSight), masteries = Rows((int)ElementType.Count);
        var lists = Page(rows.Object.Growing());
        var first = Page([.. primary.Select(row => row.Object)]);
        var last = Page([.. masteries.Select(row => row.Object)]);
        var tile = new CharacterStatsTile
        {
            GearScoreLabel = score, HeaderLabel = title, DisplayCycle = cycle, SecondaryDisplays = [first, lists, lists, lists, last],
            StatDisplays = [.. always, .. primary], StatDisplayMasteries = masteries, SecondaryStatScroller = rows,
        };
        var body = Kit.Panel(
            Kit.Row(12, cycle.ButtonDecrease.Object, title.Object.Growing(), cycle.ButtonIncrease.Object).Tall(ArrowSize),
            Kit.Row(12, Kit.Icon("SA_MenuIcons[shield]", 36), score, Kit.Row(8, [.. always])).Tall(56),
            new SceneObject("Pages", new RectTransform()) { first.Object, lists.Object, last.Object }.Growing());
        body.Add(tile);
        body.Add(cycle);
        return tile;
    }

    static CharacterSimpleStatDisplay[] Rows(int count) =>
        [.. Enumerable.Range(0, count).Select(_ => CharacterSimpleStatDisplay.CreateExplained())];

    static CanvasGroupController Page(params SceneObject[] rows)
    {
        var page = new CanvasGroupController { CanvasGroup = new CanvasGroup { Alpha = 0 } };
        _ = new SceneObject("Page", new RectTransform().Stretch())
        {
            page, page.CanvasGroup, new VerticalGroup { Spacing = 8 }, rows.Select(row => row.Sized(height: 62)),
        };
        return page;
    }
}
