namespace Ostrevan.Client;

/// <summary>Puts the parts of a page in their places.</summary>
/// <param name="arrange">Gets whether the window is upright, and the width and the height of the page.</param>
sealed class SessionLayout(Action<bool, float, float> arrange) : WindowLayout
{
    public const float Gap = 14;

    protected override void Arrange() => arrange(IsNarrow, Rectangle!.Width, Rectangle.Height);

    protected override void OnRectangleChanged() => Arrange();
}
