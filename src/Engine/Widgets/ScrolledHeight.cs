namespace Tabletop;

/// <summary>Lets a scroll view be as high as its content, as far as the window has room for it.</summary>
public sealed class ScrolledHeight(ScrollView view) : Component, ILayoutElement
{
    const float Margin = 60;

    public int LayoutPriority => 1;
    public float GetMinimum(int axis) => -1;
    public float GetFlexible(int axis) => -1;
    public float GetPreferred(int axis) =>
        axis == 0 ? -1 : MathF.Min(LayoutWishes.Preferred(view.Content!, 1), Engine.Screen.Height - 2 * Margin);
}
