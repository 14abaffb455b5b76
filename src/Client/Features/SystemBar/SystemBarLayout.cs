namespace Ostrevan.Client;

/// <summary>One line in a wide window, two in a narrow one.</summary>
public sealed class SystemBarLayout : VyrnBehaviour
{
    public required SceneObject Row { get; init; }
    public required SceneObject First { get; init; }
    public required SceneObject Second { get; init; }

    protected override void OnEnabled()
    {
        Engine.Screen.Changed += OnScreenChanged;
        Arrange();
    }

    protected override void OnDisabled() => Engine.Screen.Changed -= OnScreenChanged;

    void OnScreenChanged(int width, int height) => Arrange();

    void Arrange()
    {
        var isNarrow = Engine.Screen.Orientation == Orientation.Portrait;
        Second.SetActive(isNarrow);
        Row.Transform.SetParent((isNarrow ? Second : First).Transform, keepWorldPlacement: false);
        // Before the end of the first line.
        if (!isNarrow) Row.Transform.SiblingIndex = First.Transform.ChildCount - 2;
    }
}
