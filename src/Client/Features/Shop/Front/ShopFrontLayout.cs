namespace Ostrevan.Client;

/// <summary>Who sits behind the counter, what lies on it, and the drawers below.</summary>
public sealed class ShopFrontLayout : WindowLayout
{
    const float CounterTop = 520, TagTop = 652, TagHeight = 186, DrawerGap = 12;

    public required SceneObject Keeper { get; init; }
    public required SceneObject Greeting { get; init; }
    public SceneObject Counter { get; } = Kit.Counter();
    public required SceneObject Gift { get; init; }
    public required SceneObject Pack { get; init; }
    public required SceneObject[] Deals { get; init; }
    public required SceneObject[] Drawers { get; init; }

    /// <summary>The nearest last.</summary>
    public IEnumerable<SceneObject> Parts => [Keeper, Greeting, Counter, .. Drawers, .. Deals, Gift, Pack];

    protected override void Arrange()
    {
        var width = (float)Engine.Screen.Width;
        var height = (float)Engine.Screen.Height;
        if (IsNarrow) ArrangeUpright(width, height);
        else ArrangeWide(width, height);
    }

    void ArrangeWide(float width, float height)
    {
        const float edge = 40, gap = 18, giftTop = 560, giftWidth = 330, packTop = 150, packWidth = 430, drawersTop = 862,
            mostDrawer = 240;
        // A high window shows more of the room, not higher drawers.
        var left = edge + giftWidth + gap;
        var room = height - drawersTop - 24;
        var drawer = MathF.Min(mostDrawer, room);
        var drop = room - drawer;
        Counter.LayTable(CounterTop + drop);
        Keeper.At(0, 112 + drop, 660, 495);
        Greeting.At(650, 190 + drop, 620, 136);
        Gift.At(edge, giftTop + drop, giftWidth, TagTop + TagHeight - giftTop);
        Line(Deals, left, TagTop + drop, width - left - edge - packWidth - gap, TagHeight, gap);
        Pack.At(width - edge - packWidth, packTop + drop, packWidth, TagTop + TagHeight - packTop);
        Line(Drawers, edge, drawersTop + drop, width - 2 * edge, drawer, DrawerGap);
    }

    void ArrangeUpright(float width, float height)
    {
        const float edge = 24, gap = 16, cardsTop = 854, cardsHeight = 550, giftWidth = 420, drawersTop = 1420,
            bar = 28;
        Counter.LayTable(CounterTop);
        Keeper.At(-70, 160, 600, 450);
        Greeting.At(470, 250, width - 470 - edge, 170);
        Line(Deals, edge, TagTop, width - 2 * edge, TagHeight, gap);
        Gift.At(edge, cardsTop, giftWidth, cardsHeight);
        Pack.At(edge + giftWidth + gap, cardsTop, width - 2 * edge - giftWidth - gap, cardsHeight);
        var rows = (Drawers.Length + 1) / 2;
        var drawer = (width - 2 * edge - DrawerGap) / 2;
        var rowHeight = (height - drawersTop - edge - (rows - 1) * DrawerGap - bar) / rows;
        for (var i = 0; i < Drawers.Length; i++)
        {
            // A last one without a neighbour is as wide as two. It has a bar below its words.
            var isAlone = i % 2 == 0 && i == Drawers.Length - 1;
            Drawers[i].At(edge + i % 2 * (drawer + DrawerGap), drawersTop + i / 2 * (rowHeight + DrawerGap), isAlone
                ? width - 2 * edge : drawer, isAlone ? rowHeight + bar : rowHeight);
        }
    }

    static void Line(SceneObject[] parts, float left, float top, float width, float height, float gap)
    {
        var each = (width - (parts.Length - 1) * gap) / parts.Length;
        for (var i = 0; i < parts.Length; i++) parts[i].At(left + i * (each + gap), top, each, height);
    }
}
