using System.Numerics;
using static Ostrevan.Client.CharacterPreviewDisplay;

namespace Ostrevan.Client;

/// <summary>Stands the hub's parts round the hero: in columns in a wide window, above and below him in a narrow one.</summary>
public sealed class AnchorLayout : WindowLayout
{
    public const float Spacing = 18;
    const float FootHeight = 132, GearWidth = 300, GearWidthAlone = 340;

    /// <summary>For chests. Whoever has more scrolls.</summary>
    const int MostPlaces = 5;

    int places = MostPlaces;

    public required SceneObject Bar { get; init; }
    public required SceneObject Today { get; init; }
    public required SceneObject Events { get; init; }
    public required SceneObject Season { get; init; }
    public required SceneObject Gear { get; init; }
    public required SceneObject Chests { get; init; }
    public required SceneObject Favourite { get; init; }
    public required HubTile[] Tiles { get; init; }
    public required CharacterPreviewDisplay Hero { get; init; }
    public required SceneObject Touch { get; init; }

    bool HasVault => places > 0;
    float VaultWidth => places * (ChestListEntry.Size + ChestList.Spacing) - ChestList.Spacing + 2 * ChestList.Margin;

    /// <summary>The vault is as wide as its places for chests. Without any, the gear stands in the middle.</summary>
    public void SetPlaces(int count)
    {
        count = Math.Min(count, MostPlaces);
        if (places == count) return;
        places = count;
        Arrange();
    }

    protected override void Arrange()
    {
        foreach (var tile in Tiles) tile.SetNarrow(IsNarrow);
        Bar.GetComponent<VerticalGroup>()!.Enabled = !IsNarrow;
        Bar.GetComponent<HorizontalGroup>()!.Enabled = IsNarrow;
        if (IsNarrow) ArrangeNarrow();
        else ArrangeWide();
        Hero.ToggleViewOffset(false);
    }

    void ArrangeWide()
    {
        const float margin = 40, top = 132, column = 440, card = 480, cardHeight = 372;
        var bar = 4 * HubTile.WideHeight + 3 * Spacing;
        Bar.Place(new Vector2(0, 1), margin, -top, column, bar);
        Today.Place(new Vector2(0, 1), margin, -top - bar - Spacing, column, HubTile.WideHeight);
        Season.Place(new Vector2(0, 1), margin, -top - bar - HubTile.WideHeight - 2 * Spacing, column, HubTile.WideHeight);
        Favourite.Place(Vector2.One, -margin, -top, card, cardHeight);
        PlaceEvents(margin, top + cardHeight + Spacing, card, Engine.Screen.Height - top - cardHeight - Spacing);
        var middle = (column - card) / 2;
        PlaceFoot(middle, margin, HasVault ? GearWidth : GearWidthAlone);
        Touch.Place(new Vector2(0.5f, 0.5f), middle, 0, 480, 620);
        Hero.Framings[OffsetGroup.None] = new Framing(new Vector3(0, 0.4f, -9.9f), 0.5f + middle / Engine.Screen.Width, 0.35f);
    }

    void ArrangeNarrow()
    {
        const float margin = 24, top = 186, left = 200, right = 380, card = 372;
        var width = Engine.Screen.Width - 2 * margin;
        Bar.Place(new Vector2(0.5f, 0), 0, margin, width, HubTile.NarrowHeight);
        Favourite.Place(new Vector2(0.5f, 0), 0, margin + HubTile.NarrowHeight + Spacing, width, card);
        PlaceFoot(0, margin + HubTile.NarrowHeight + card + 2 * Spacing, HasVault ? width - VaultWidth - Spacing : GearWidthAlone);
        Touch.Place(new Vector2(0.5f, 0.5f), 0, 100, 420, 560);
        Today.Place(new Vector2(0, 1), margin, -top, left, HubTile.NarrowHeight);
        Season.Place(new Vector2(0, 1), margin, -top - HubTile.NarrowHeight - Spacing, left, HubTile.NarrowHeight);
        PlaceEvents(margin, top, right, 3 * (HolidayEventButton.Height + Spacing));
        Hero.Framings[OffsetGroup.None] = new Framing(new Vector3(0, 0.6f, -15.7f), 0.5f, 0.28f);
    }

    /// <summary>What belongs to the rows reaches beyond the list's place.</summary>
    void PlaceEvents(float right, float top, float width, float height) => Events.Place(
        Vector2.One, -right, HolidayEventsList.BadgeRoom - top,
        width + HolidayEventsList.FrameRoom, height + HolidayEventsList.BadgeRoom);

    /// <summary>The hero's gear and the chests stand side by side.</summary>
    void PlaceFoot(float middle, float bottom, float gear)
    {
        Gear.Place(new Vector2(0.5f, 0), HasVault ? middle - (VaultWidth + Spacing) / 2 : middle, bottom, gear, FootHeight);
        Chests.Place(new Vector2(0.5f, 0), middle + (gear + Spacing) / 2, bottom, VaultWidth, FootHeight);
    }
}
