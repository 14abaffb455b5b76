namespace Ostrevan.Client;

/// <summary>Where keys stand while a tooltip is open: a strip at the edge of the window, which no panel covers. Whatever leads away from
/// what is explained closes it: a press, a step or a window of another shape.</summary>
sealed class TooltipEdge : VyrnButton, IMove
{
    public bool OnMove(MoveDirection direction)
    {
        if (FindNeighbour(direction) != null) return false;
        Click();
        return true;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Engine.Screen.Changed += OnScreenChanged;
    }

    protected override void OnDisabled()
    {
        Engine.Screen.Changed -= OnScreenChanged;
        base.OnDisabled();
    }

    void OnScreenChanged(int width, int height) => Click();
}
