using System.Numerics;
using static Ostrevan.Client.CharacterPreviewDisplay;

namespace Ostrevan.Client;

/// <summary>Stands the hub's parts round the hero: in columns in a wide window, above and below him in a narrow one.</summary>
public sealed class AnchorLayout : VyrnBehaviour
{
    public const float Spacing = 18;
    const float Tile = 118, NarrowTile = 172;

    public required SceneObject Bar { get; init; }
    public required SceneObject Side { get; init; }
    public required SceneObject Season { get; init; }
    public required SceneObject Gear { get; init; }
    public required SceneObject Chests { get; init; }
    public required SceneObject Favourite { get; init; }
    public required HubTile[] Tiles { get; init; }
    public required CharacterPreviewDisplay Hero { get; init; }

    protected override void OnEnabled()
    {
        Engine.Screen.Changed += OnScreenChanged;
        Arrange();
    }

    protected override void OnDisabled() => Engine.Screen.Changed -= OnScreenChanged;

    void OnScreenChanged(int width, int height) => Arrange();

    void Arrange()
    {
        var isNarrow = Engine.Screen.Orientation == Orientation.Portrait;
        foreach (var tile in Tiles) tile.SetNarrow(isNarrow);
        Bar.GetComponent<VerticalGroup>()!.Enabled = !isNarrow;
        Bar.GetComponent<HorizontalGroup>()!.Enabled = isNarrow;
        if (isNarrow) ArrangeNarrow();
        else ArrangeWide();
        Hero.ToggleViewOffset(false);
    }

    void ArrangeWide()
    {
        const float margin = 40, top = 132, column = 440, card = 480, cardHeight = 410, foot = 132, gear = 290, chests = 530;
        var bar = 4 * Tile + 3 * Spacing;
        Bar.Place(new Vector2(0, 1), margin, -top, column, bar);
        Season.Place(new Vector2(0, 1), margin, -top - bar - Spacing, column, Tile);
        Favourite.Place(Vector2.One, -margin, -top, card, cardHeight);
        Side.Place(Vector2.One, -margin, -top - cardHeight - Spacing, card, Engine.Screen.Height - top - cardHeight - Spacing - margin);
        var middle = (column - card) / 2;
        Gear.Place(new Vector2(0.5f, 0), middle - (chests + Spacing) / 2, margin, gear, foot);
        Chests.Place(new Vector2(0.5f, 0), middle + (gear + Spacing) / 2, margin, chests, foot);
        Hero.Framings[OffsetGroup.None] = new Framing(new Vector3(0, 0.4f, -9.2f), 0.5f + middle / Engine.Screen.Width, 0.35f);
    }

    void ArrangeNarrow()
    {
        const float margin = 24, top = 206, left = 200, right = 300, card = 340, vault = 132;
        var width = Engine.Screen.Width - 2 * margin;
        Bar.Place(new Vector2(0.5f, 0), 0, margin, width, NarrowTile);
        Favourite.Place(new Vector2(0.5f, 0), 0, margin + NarrowTile + Spacing, width, card);
        Chests.Place(new Vector2(0.5f, 0), 0, margin + NarrowTile + card + 2 * Spacing, width, vault);
        Season.Place(new Vector2(0, 1), margin, -top, left, NarrowTile);
        Gear.Place(new Vector2(0, 1), margin, -top - NarrowTile - Spacing, left, NarrowTile);
        Side.Place(Vector2.One, -margin, -top, right, Engine.Screen.Height - top - margin - NarrowTile - card - vault - 4 * Spacing);
        Hero.Framings[OffsetGroup.None] = new Framing(new Vector3(0, 0.6f, -15.7f), 0.45f, 0.28f);
    }
}
