using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A card with a battle stands beside the map, or below it in an upright window. What the hero brings along stands in the other
/// corner, or below the card.</summary>
sealed class MapCardLayout : WindowLayout
{
    public const float Width = 620;

    const float Margin = 40, NarrowMargin = 24;

    /// <summary>How far the map moves for a place to be seen next to the card.</summary>
    static readonly Vector3 besideCard = new(18, 0, 0), aboveCard = new(0, 0, -20);

    public required SceneObject Card { get; init; }
    public required HeaderLoadoutItems Hero { get; init; }
    public required float Height { get; init; }
    /// <summary>In an upright window the card is wider, and so are its pictures.</summary>
    public required float NarrowHeight { get; init; }

    public static Vector3 Shift => IsNarrow ? aboveCard : besideCard;
    /// <summary>In units of the map.</summary>
    public static float CoveredBelow => IsNarrow ? 70 : 0;

    protected override void Arrange()
    {
        var margin = IsNarrow ? NarrowMargin : Margin;
        var whole = Engine.Screen.Width - 2 * margin;
        Hero.Object.Place(Vector2.Zero, margin, margin, IsNarrow ? whole : HeaderLoadoutItems.Width, HubTile.WideHeight);
        Card.Place(IsNarrow ? new Vector2(0.5f, 0) : new Vector2(1, 0), IsNarrow ? 0 : -margin,
            IsNarrow ? 2 * margin + HubTile.WideHeight : margin, IsNarrow ? whole : Width, IsNarrow ? NarrowHeight : Height);
    }
}
