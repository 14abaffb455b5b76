using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Lets keys go from gem to gem, and tap them. From the rim of the board the way leads on. A gamepad's pointer comes back to
/// the gem that it left.</summary>
public sealed class BoardSelectable : Selectable, IMove, ISubmit, ISelectableInterfaces, IBoardCursor
{
    const float Margin = 1.08f;

    readonly Image frame = Kit.Ornament("focus");
    Point cell = new(-1, -1);

    public required InputHandler3DUI InputHandler { get; init; }
    public required PuzzleBoardDisplay Board { get; init; }
    public CursorRules Cursor { get; } = new() { ContextualActionId = (int)InputAction.Any };

    protected override void OnCreated()
    {
        base.OnCreated();
        frame.Enabled = false;
        Object.Add(new SceneObject("Chosen gem", new RectTransform()) { frame });
        Cursor.OverrideDPadSnapRectTransform = frame.Rectangle;
    }

    public void Choose(Point gem)
    {
        cell = gem;
        PlaceFrame();
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        var pointedAt = Engine.VirtualMouse.IsEnabled ? InputHandler.CachedHoveredObject as PuzzleGem : null;
        if (pointedAt is { IsDestroyed: false }) cell = Board.CellOf(pointedAt.Id);
        PlaceFrame();
        frame.Enabled = (pointedAt != null || IsSelected && Engine.Navigator.IsInUse) && Board.GetGem(cell) != null;
    }

    void PlaceFrame()
    {
        if (!Board.DoesPointExist(cell)) cell = new Point(Board.BoardWidth / 2, Board.BoardHeight / 2);
        if (Board.GetGem(cell) == null) return;
        var (middle, next) = (ToScreen(cell), ToScreen(cell + new Point(1, 0)));
        frame.Rectangle!.Position = new Vector3(middle, 0);
        frame.Rectangle.SizeDelta = new Vector2((next.X - middle.X) / Rectangle!.WorldScale.X * Margin);
    }

    public override void OnSelected()
    {
        base.OnSelected();
        if (!Engine.Navigator.IsInUse) return;
        PointAt(cell);
    }

    public bool OnMove(MoveDirection direction)
    {
        var step = direction.ToStep();
        var next = cell + new Point((int)step.X, (int)step.Y);
        if (!Board.DoesPointExist(next)) return false;
        PointAt(cell = next);
        return true;
    }

    public void OnSubmit()
    {
        if (Board.GetGem(cell) is not { } gem) return;
        gem.OnClickDown();
        gem.OnClick();
        gem.OnClickUp();
    }

    /// <summary>The gem under the pointer lights up. The board may have gone before its picture.</summary>
    void PointAt(Point point)
    {
        if (Board.Exists()) Engine.VirtualMouse.ScreenPosition = ToScreen(point);
    }

    Vector2 ToScreen(Point point)
    {
        var place = Board.GemParent.ToWorldPoint(Board.GetBoardPosition(point.X, point.Y));
        var seen = InputHandler.UI3DCamera!.WorldToInterface(InputHandler.RenderTexture!.Rectangle!, place);
        return new Vector2(seen.X, seen.Y);
    }
}
