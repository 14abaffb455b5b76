using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Lets keys go from gem to gem, and tap them. From the rim of the board the way leads on. A gamepad's pointer comes back to
/// the gem that it left.</summary>
public sealed class BoardSelectable : Selectable, IMove, ISubmit, ISelectableInterfaces, IBoardCursor
{
    const float Margin = 1.08f;

    readonly Image frame = Kit.Ornament("focus"), chosen = Kit.Ornament("chosen");
    Point cell = new(-1, -1);

    /// <summary>Where the player's own pointer rests, and where keys have put it meanwhile.</summary>
    (Vector2 Own, Vector2 Put)? borrowed;

    public required InputHandler3DUI InputHandler { get; init; }
    public required PuzzleBoardDisplay Board { get; init; }
    /// <summary>The gem that waits for the one to swap it with. Its mark stays while the frame moves on.</summary>
    public required Func<PuzzleGem?> FindChosen { get; init; }
    public CursorRules Cursor { get; } = new() { ContextualActionId = (int)InputAction.Any };

    protected override void OnCreated()
    {
        base.OnCreated();
        frame.Enabled = chosen.Enabled = false;
        Object.Add(new SceneObject("Chosen gem", new RectTransform()) { chosen });
        Object.Add(new SceneObject("Current gem", new RectTransform()) { frame });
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
        var picked = frame.Enabled && FindChosen() is { IsDestroyed: false } gem ? Board.CellOf(gem.Id) : cell;
        chosen.Enabled = picked != cell;
        if (chosen.Enabled) Place(chosen, picked);
    }

    void PlaceFrame()
    {
        if (!Board.DoesPointExist(cell)) cell = new Point(Board.BoardWidth / 2, Board.BoardHeight / 2);
        if (Board.GetGem(cell) != null) Place(frame, cell);
    }

    void Place(Image mark, Point gem)
    {
        var middle = ToScreen(gem);
        var next = ToScreen(gem + new Point(1, 0));
        mark.Rectangle!.Position = new Vector3(middle, 0);
        mark.Rectangle.SizeDelta = new Vector2((next.X - middle.X) / Rectangle!.WorldScale.X * Margin);
    }

    public override void OnSelected()
    {
        base.OnSelected();
        if (!Engine.Navigator.IsInUse) return;
        PointAt(cell);
    }

    public override void OnDeselected()
    {
        base.OnDeselected();
        GiveBackPointer();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        GiveBackPointer();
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
        if (!Board.Exists()) return;
        var own = borrowed is { } last && last.Put == PointerPlace ? last.Own : PointerPlace;
        Engine.VirtualMouse.ScreenPosition = ToScreen(point);
        borrowed = (own, PointerPlace);
    }

    /// <summary>Elsewhere it would light what nobody points at. Whoever has moved it since knows where it is.</summary>
    void GiveBackPointer()
    {
        if (borrowed is { } last && last.Put == PointerPlace && !Engine.VirtualMouse.IsEnabled) Engine.Events.Mouse.Position = last.Own;
        borrowed = null;
    }

    static Vector2 PointerPlace => Engine.VirtualMouse.ScreenPosition;

    Vector2 ToScreen(Point point)
    {
        var place = Board.GemParent.ToWorldPoint(Board.GetBoardPosition(point.X, point.Y));
        var seen = InputHandler.UI3DCamera!.WorldToInterface(InputHandler.RenderTexture!.Rectangle!, place);
        return new Vector2(seen.X, seen.Y);
    }
}
