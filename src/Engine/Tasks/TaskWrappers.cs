namespace Tabletop;

/// <summary>Bodies around other bodies. Wait values pass through them unchanged, so a wrapped task takes no extra frame.</summary>
public static class TaskWrappers
{
    /// <summary>The action runs in the step in which the task ends, and not when it is killed.</summary>
    public static IEnumerator<Wait> Then(this IEnumerator<Wait> body, Action action)
    {
        using (body)
            while (body.MoveNext()) yield return body.Current;
        action();
    }

    public static IEnumerator<Wait> Then(this IEnumerator<Wait> body, IEnumerator<Wait> next)
    {
        using (next)
        {
            using (body)
                while (body.MoveNext()) yield return body.Current;
            while (next.MoveNext()) yield return next.Current;
        }
    }

    public static IEnumerator<Wait> After(this IEnumerator<Wait> body, TaskHandle other)
    {
        using (body)
        {
            yield return Wait.For(other);
            while (body.MoveNext()) yield return body.Current;
        }
    }

    /// <summary>No step runs while the component is disabled or its object inactive; the task ends when it is destroyed.
    /// Clocks run on.</summary>
    public static IEnumerator<Wait> PausedWith(this IEnumerator<Wait> body, Component component)
    {
        using (body)
            while (true)
            {
                while (component.Exists() && !component.IsActiveAndEnabled) yield return Wait.NextFrame;
                if (!component.Exists() || !body.MoveNext()) yield break;
                yield return body.Current.Wrap(nested => nested.PausedWith(component));
            }
    }

    /// <summary>The task ends when the object is destroyed or inactive.</summary>
    public static IEnumerator<Wait> WhileActive(this IEnumerator<Wait> body, SceneObject sceneObject)
    {
        using (body)
            while (sceneObject.Exists() && sceneObject.ActiveInHierarchy && body.MoveNext())
                yield return body.Current.Wrap(nested => nested.WhileActive(sceneObject));
    }
}
