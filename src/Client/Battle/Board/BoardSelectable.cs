using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Lets keys go from gem to gem, and tap them. From the rim of the board the way leads on.</summary>
public sealed class BoardSelectable : Selectable, IMove, ISubmit
{
    const float Margin = 1.08f;

    readonly Image frame = Kit.Ornament("focus");
    Point cell;

    public required InputHandler3DUI InputHandler { get; init; }
    public required PuzzleBoardDisplay Board { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        frame.Enabled = false;
        Object.Add(new SceneObject("Chosen gem", new RectTransform()) { frame });
    }

    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        frame.Enabled = IsSelected && Engine.Navigator.IsInUse && Board.GetGem(cell) != null;
        if (!frame.Enabled) return;
        var (middle, next) = (ToScreen(cell), ToScreen(cell + new Point(1, 0)));
        frame.Rectangle!.Position = new Vector3(middle, 0);
        frame.Rectangle.SizeDelta = new Vector2((next.X - middle.X) / Rectangle!.WorldScale.X * Margin);
    }

    public override void OnSelected()
    {
        base.OnSelected();
        if (!Engine.Navigator.IsInUse) return;
        if (!Board.DoesPointExist(cell)) cell = default;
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

    /// <summary>The gem under the pointer lights up.</summary>
    void PointAt(Point point) => Engine.VirtualMouse.ScreenPosition = ToScreen(point);

    Vector2 ToScreen(Point point)
    {
        var place = Board.GemParent.ToWorldPoint(Board.GetBoardPosition(point.X, point.Y));
        var seen = InputHandler.UI3DCamera!.WorldToInterface(InputHandler.RenderTexture!.Rectangle!, place);
        return new Vector2(seen.X, seen.Y);
    }
}
