namespace Tabletop;

static class Arranging
{
    /// <summary>Arranges a tree: widths first, because heights of texts follow from them.</summary>
    public static void Arrange(RectTransform root)
    {
        for (var axis = 0; axis < 2; axis++) ArrangeAxis(root, axis);
    }

    static void ArrangeAxis(RectTransform at, int axis)
    {
        Run(at, axis, groups: false);
        Run(at, axis, groups: true);
        foreach (var child in at.Children)
            if (child is RectTransform rectangle && child.Object.ActiveSelf) ArrangeAxis(rectangle, axis);
    }

    /// <summary>Fitters go first: a group arranges its children in the size that its object has got.</summary>
    static void Run(RectTransform at, int axis, bool groups)
    {
        foreach (var component in at.Object.Components)
            if (component is ILayoutController controller && component is LayoutGroup == groups && component.Enabled)
                controller.Arrange(axis);
    }
}
