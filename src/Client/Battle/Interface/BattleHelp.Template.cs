using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class BattleHelp
{
    const float Width = 560, Spacing = 8;

    static readonly Vector2 belowHealthBars = new(0, -236);

    readonly RectTransform column = NewColumn(), spellColumn = NewColumn(), targetingColumn = NewColumn();

    /// <summary>A spell of the hero, above its slot.</summary>
    public GameHelpTooltip PlayerHelpDisplay { get; } = GameHelpTooltip.Create();
    public HelpTooltip PlayerLockedHelpDisplay { get; } = HelpTooltip.Create();

    /// <summary>What enemies can do, effects on both sides, ordinary gems, and the words of the hero's spells.</summary>
    public GameHelpTooltip EnemyHelpDisplay { get; } = GameHelpTooltip.Create();

    /// <summary>The words of the enemy's spells.</summary>
    public GameHelpTooltip EnemySubHelpDisplay { get; } = GameHelpTooltip.Create();

    /// <summary>Special gems.</summary>
    public GameHelpTooltip SmallTopHelpDisplay { get; } = GameHelpTooltip.Create();
    public GameHelpTooltip PlayerTargetingHelpDisplay { get; } = GameHelpTooltip.Create();

    HelpTooltip[] PlayerPanels => [PlayerHelpDisplay, PlayerLockedHelpDisplay, EnemyHelpDisplay, SmallTopHelpDisplay];

    /// <summary>Lies over everything and lets all hits through.</summary>
    public SceneObject Build() => new("Help", new RectTransform().Stretch())
    {
        this, new CanvasGroup { BlocksRaycasts = false }, Column(targetingColumn, PlayerTargetingHelpDisplay).Placed(Vector2.UnitY, belowHealthBars),
        Column(column, EnemyHelpDisplay, EnemySubHelpDisplay, SmallTopHelpDisplay), Column(spellColumn, PlayerHelpDisplay, PlayerLockedHelpDisplay),
    };

    static RectTransform NewColumn() => new() { SizeDelta = new Vector2(Width, 0) };

    static SceneObject Column(RectTransform place, params HelpTooltip[] panels)
    {
        foreach (var panel in panels) panel.BeginFade(false, 0);
        return new SceneObject("Column", place)
        {
            new VerticalGroup { Spacing = Spacing }, new ContentFitter { Height = FitMode.Preferred }, panels.Select(panel => panel.Object),
        };
    }

    void PlaceBesideEnemy() => column.Object.Placed(Vector2.One, belowHealthBars);

    /// <summary>Beside what is explained, as far as the window allows.</summary>
    void Place(RectTransform panels, RectTransform thing, bool isAbove)
    {
        var (room, area) = (Rectangle!.Rect, thing.Rect);
        var edge = Transform.ToLocal(thing.ToWorldPoint(new Vector3(area.Center.X, isAbove ? area.Top : area.Y, 0)));
        panels.Pivot = new Vector2(0.5f, isAbove ? 0 : 1);
        var x = MathF.Max(room.X + Width / 2, MathF.Min(edge.X, room.Right - Width / 2));
        panels.LocalPosition = new Vector3(x, edge.Y + (isAbove ? Spacing : -Spacing), 0);
    }
}
