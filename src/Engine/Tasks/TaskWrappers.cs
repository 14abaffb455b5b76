using System.Collections;

namespace Tabletop;

/// <summary>Bodies around other bodies. Wait values pass through them unchanged, so a wrapped task takes no extra frame.</summary>
public static class TaskWrappers
{
    /// <summary>The action runs in the step in which the task ends, and not when it is killed.</summary>
    public static IEnumerator<Wait> Then(this IEnumerator<Wait> body, Action action)
    {
        return new WrappedBody(body, Run());

        IEnumerator<Wait> Run()
        {
            yield return Wait.For(body);
            action();
        }
    }

    public static IEnumerator<Wait> Then(this IEnumerator<Wait> body, IEnumerator<Wait> next)
    {
        return new WrappedBody(body, Run());

        IEnumerator<Wait> Run()
        {
            yield return Wait.For(body);
            yield return Wait.For(next);
        }
    }

    public static IEnumerator<Wait> After(this IEnumerator<Wait> body, TaskHandle other)
    {
        return new WrappedBody(body, Run());

        IEnumerator<Wait> Run()
        {
            yield return Wait.For(other);
            yield return Wait.For(body);
        }
    }

    /// <summary>No step runs while the component is disabled or its object inactive; the task ends when it is destroyed.
    /// Clocks run on.</summary>
    public static IEnumerator<Wait> PausedWith(this IEnumerator<Wait> body, Component component)
    {
        return new WrappedBody(body, Run());

        IEnumerator<Wait> Run()
        {
            Func<IEnumerator<Wait>, IEnumerator<Wait>> wrap = nested => nested.PausedWith(component);
            while (true)
            {
                while (component.Exists() && !component.IsActiveAndEnabled) yield return Wait.NextFrame;
                if (!component.Exists() || !body.MoveNext()) yield break;
                yield return body.Current.Wrap(wrap);
            }
        }
    }

    /// <summary>The task ends when the object is destroyed or inactive.</summary>
    public static IEnumerator<Wait> WhileActive(this IEnumerator<Wait> body, SceneObject sceneObject) =>
        body.While(() => sceneObject.Exists() && sceneObject.ActiveInHierarchy);

    /// <summary>The task ends at the first step at which the condition does not hold. It is also asked while the task waits for a condition
    /// of its own, but not while another wait lasts.</summary>
    public static IEnumerator<Wait> While(this IEnumerator<Wait> body, Func<bool> condition)
    {
        return new WrappedBody(body, Run());

        IEnumerator<Wait> Run()
        {
            Func<IEnumerator<Wait>, IEnumerator<Wait>> wrap = nested => nested.While(condition);
            while (condition() && body.MoveNext()) yield return body.Current.Wrap(wrap).GuardedBy(condition);
        }
    }
}

/// <summary>Steps around a body that is still known by its own kind, and is closed with them.</summary>
sealed class WrappedBody(IEnumerator<Wait> body, IEnumerator<Wait> steps) : IEnumerator<Wait>
{
    public Wait Current => steps.Current;
    object IEnumerator.Current => Current;

    /// <summary>The iterator method that a body comes from, whatever is wrapped around it.</summary>
    public static Type KindOf(IEnumerator<Wait> body) => body is WrappedBody wrapped ? wrapped.Kind : body.GetType();

    Type Kind { get; } = KindOf(body);

    public bool MoveNext() => steps.MoveNext();
    public void Reset() => throw new NotSupportedException();

    public void Dispose()
    {
        steps.Dispose();
        body.Dispose();
    }
}
