using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class BattleHelp
{
    const float Width = 540, Spacing = 8;

    static readonly Vector2 belowHealthBars = new(0, -236);

    readonly RectTransform column = Place(), spellColumn = Place(), targetingColumn = Place();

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

    static RectTransform Place() => new() { SizeDelta = new Vector2(Width, 0) };

    static SceneObject Column(RectTransform place, params HelpTooltip[] panels)
    {
        foreach (var panel in panels) panel.BeginFade(false, 0);
        return new SceneObject("Column", place)
        {
            new VerticalGroup { Spacing = Spacing }, new ContentFitter { Height = FitMode.Preferred }, panels.Select(panel => panel.Object),
        };
    }

    void PlaceColumn(bool besideEnemy) => column.Object.Placed(besideEnemy ? Vector2.One : Vector2.UnitY, belowHealthBars);

    /// <summary>At the upper middle of a slot, as far as the window allows.</summary>
    void PositionSpellHelpTipOverUI(RectTransform slot)
    {
        var (room, top) = (Rectangle!.Rect, Transform.ToLocal(slot.ToWorldPoint(new Vector3(slot.Rect.Center.X, slot.Rect.Top, 0))));
        spellColumn.Pivot = new Vector2(0.5f, 0);
        spellColumn.LocalPosition = top with { X = Math.Clamp(top.X, room.X + Width / 2, room.Right - Width / 2), Y = top.Y + Spacing };
    }
}
