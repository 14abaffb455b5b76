using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class BattleHelp
{
    const float Spacing = 8;

    readonly RectTransform column = new(), spellColumn = new(), targetingColumn = new();

    public float Width { get; init; } = 560;

    /// <summary>Where things are explained that have no place of their own: usually beside the enemy, below what is known of it.</summary>
    public Vector2 Corner { get; set; } = Vector2.One;
    public float FromTop { get; set; } = 326;

    /// <summary>A spell of the hero, above its slot.</summary>
    public GameHelpTooltip PlayerHelpDisplay { get; } = GameHelpTooltip.Create();
    public HelpTooltip PlayerLockedHelpDisplay { get; } = HelpTooltip.Create();

    /// <summary>The words of the hero's spells, above the spell.</summary>
    public GameHelpTooltip PlayerSubHelpDisplay { get; } = GameHelpTooltip.Create();

    /// <summary>What enemies can do, effects on both sides, and ordinary gems.</summary>
    public GameHelpTooltip EnemyHelpDisplay { get; } = GameHelpTooltip.Create();

    /// <summary>The words of the enemy's spells.</summary>
    public GameHelpTooltip EnemySubHelpDisplay { get; } = GameHelpTooltip.Create();

    /// <summary>Special gems.</summary>
    public GameHelpTooltip SmallTopHelpDisplay { get; } = GameHelpTooltip.Create();
    public GameHelpTooltip PlayerTargetingHelpDisplay { get; } = GameHelpTooltip.Create();

    HelpTooltip[] PlayerPanels =>
        [PlayerHelpDisplay, PlayerSubHelpDisplay, PlayerLockedHelpDisplay, EnemyHelpDisplay, SmallTopHelpDisplay];

    /// <summary>Lies over everything and lets all hits through.</summary>
    public SceneObject Build() => new("Help", new RectTransform().Stretch())
    {
        this, new CanvasGroup { BlocksRaycasts = false },
        Column(targetingColumn, PlayerTargetingHelpDisplay).Placed(Vector2.UnitY, new Vector2(0, -FromTop)),
        Column(column, EnemyHelpDisplay, EnemySubHelpDisplay, SmallTopHelpDisplay),
        Column(spellColumn, PlayerSubHelpDisplay, PlayerHelpDisplay, PlayerLockedHelpDisplay),
    };

    SceneObject Column(RectTransform place, params HelpTooltip[] panels)
    {
        place.SizeDelta = new Vector2(Width, 0);
        foreach (var panel in panels) panel.BeginFade(false, 0);
        return new SceneObject("Column", place)
        {
            new VerticalGroup { Spacing = Spacing }, new ContentFitter { Height = FitMode.Preferred }, panels.Select(panel => panel.Object),
        };
    }

    void PlaceInCorner() => column.Object.Placed(Corner, new Vector2(0, -FromTop));

    /// <summary>Beside what is explained, as far as the window allows.</summary>
    void Place(RectTransform panels, RectTransform thing, bool isAbove)
    {
        var room = Rectangle!.Rect;
        var area = thing.Rect;
        var edge = Transform.ToLocal(thing.ToWorldPoint(new Vector3(area.Center.X, isAbove ? area.Top : area.Y, 0)));
        panels.Pivot = new Vector2(0.5f, isAbove ? 0 : 1);
        var x = MathF.Max(room.X + Width / 2, MathF.Min(edge.X, room.Right - Width / 2));
        panels.LocalPosition = new Vector3(x, edge.Y + (isAbove ? Spacing + RoomForPointer : -Spacing), 0);
    }

    static float RoomForPointer => ControllerManager.GetCurrentInputType() == InputType.Controller ? ControllerSpellPointer.Height : 0;
}
