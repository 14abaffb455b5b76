namespace Tabletop;

/// <summary>Knows how large an object wants to be. Axis 0 is the width, 1 the height; −1 means no opinion. The highest
/// priority decides, and among equals the larger value.</summary>
public interface ILayoutElement
{
    int LayoutPriority { get; }
    float GetMinimum(int axis);
    float GetPreferred(int axis);
    float GetFlexible(int axis);
}

/// <summary>Changes sizes or places: first all widths, from the root down, then all heights.</summary>
public interface ILayoutController
{
    void Arrange(int axis);
}

/// <summary>The wishes of an object, taken from all its components.</summary>
public static class LayoutWishes
{
    enum Question { Minimum, Preferred, Flexible }

    public static float Minimum(RectTransform of, int axis) => Ask(of, axis, Question.Minimum);

    public static float Preferred(RectTransform of, int axis) => MathF.Max(Minimum(of, axis), Ask(of, axis, Question.Preferred));

    public static float Flexible(RectTransform of, int axis) => Ask(of, axis, Question.Flexible);

    static float Ask(RectTransform of, int axis, Question question)
    {
        var answer = 0f;
        var priority = int.MinValue;
        foreach (var component in of.Object.Components)
        {
            if (component is not ILayoutElement element || !component.Enabled || element.LayoutPriority < priority) continue;
            var wish = question switch
            {
                Question.Minimum => element.GetMinimum(axis),
                Question.Preferred => element.GetPreferred(axis),
                _ => element.GetFlexible(axis),
            };
            if (wish < 0) continue;
            answer = element.LayoutPriority > priority ? wish : MathF.Max(answer, wish);
            priority = element.LayoutPriority;
        }
        return answer;
    }
}
