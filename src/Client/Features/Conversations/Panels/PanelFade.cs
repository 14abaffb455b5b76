namespace Ostrevan.Client;

/// <summary>How a panel comes and goes. Each way ends the other one.</summary>
public sealed class PanelFade(MenuTransition push, MenuTransition pop)
{
    public void Enter(bool instant = false) => Play(push, pop, instant);
    public void Leave(bool instant = false) => Play(pop, push, instant);

    static void Play(MenuTransition next, MenuTransition other, bool instant)
    {
        other.KillTransition();
        if (!instant)
        {
            next.BeginTransition();
            return;
        }
        next.KillTransition();
        next.InstantSkip();
    }
}
