namespace Ostrevan.Client;

/// <summary>Arranges the parts of a screen anew whenever the window changes its size.</summary>
public abstract class WindowLayout : VyrnBehaviour
{
    protected static bool IsNarrow => Engine.Screen.Orientation == Orientation.Portrait;

    protected abstract void Arrange();

    protected override void OnEnabled()
    {
        Engine.Screen.Changed += OnScreenChanged;
        Arrange();
    }

    protected override void OnDisabled() => Engine.Screen.Changed -= OnScreenChanged;

    void OnScreenChanged(int width, int height) => Arrange();
}
