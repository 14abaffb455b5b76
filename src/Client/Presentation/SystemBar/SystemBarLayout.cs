namespace Ostrevan.Client;

/// <summary>One line in a wide window, two in a narrow one.</summary>
public sealed class SystemBarLayout : WindowLayout
{
    public required SceneObject Row { get; init; }
    public required SceneObject First { get; init; }
    public required SceneObject Second { get; init; }

    protected override void Arrange()
    {
        Second.SetActive(IsNarrow);
        Row.Transform.SetParent((IsNarrow ? Second : First).Transform, keepWorldPlacement: false);
        // Before the end of the first line.
        if (!IsNarrow) Row.Transform.SiblingIndex = First.Transform.ChildCount - 2;
    }
}
