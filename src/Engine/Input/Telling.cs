namespace Tabletop;

/// <summary>Sends an event to the components of an object that handle it. One that fails is logged and keeps nobody else
/// from hearing it.</summary>
public static class Telling
{
    public static bool Tell<T>(this SceneObject to, Action<T> tell) where T : class
    {
        var wasHeard = false;
        for (var i = 0; i < to.Components.Count; i++)
        {
            if (to.Components[i] is not T handler || !to.Components[i].IsActiveAndEnabled) continue;
            wasHeard = true;
            Lifecycle.RunHook(to.Components[i], _ => tell(handler));
        }
        return wasHeard;
    }

    /// <summary>The nearest object upwards that handles the event.</summary>
    public static SceneObject? FindHandler<T>(this SceneObject from) where T : class
    {
        for (var at = from; at != null; at = at.Parent)
            foreach (var component in at.Components)
                if (component is T && component.IsActiveAndEnabled) return at;
        return null;
    }

    public static SceneObject? TellUp<T>(this SceneObject from, Action<T> tell) where T : class
    {
        var handler = from.FindHandler<T>();
        handler?.Tell(tell);
        return handler;
    }

    public static bool IsAtOrBelow(this SceneObject? at, SceneObject above)
    {
        for (; at != null; at = at.Parent)
            if (at == above) return true;
        return false;
    }
}
