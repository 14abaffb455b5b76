namespace Ostrevan.Client;

/// <summary>Where keys stand while a tooltip is open: a strip at the edge of the window, which no panel covers. A press or a step
/// leads away from what is explained, and closes it.</summary>
sealed class TooltipEdge : VyrnButton, IMove
{
    public bool OnMove(MoveDirection direction)
    {
        if (FindNeighbour(direction) != null) return false;
        Click();
        return true;
    }
}
