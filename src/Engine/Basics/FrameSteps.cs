namespace Tabletop;

/// <summary>The parts of a frame, in the order in which they run.</summary>
public enum FrameStep
{
    /// <summary>The pending scene, then finished loads and downloads.</summary>
    Arrivals,
    /// <summary>What devices did, then pointer events and clicks.</summary>
    Input,
    /// <summary>Started hooks, update hooks and tasks.</summary>
    Update,
    Tweens,
    Physics,
    Animation,
    Particles,
    /// <summary>Late hooks and tasks.</summary>
    Late,
    Cameras,
    Layout,
    Draw,
    /// <summary>End-of-frame tasks, then the hooks and the removal of destroyed objects.</summary>
    End,
}

/// <summary>What the parts of the engine do in each frame. Within a step they run in the order in which they were added.</summary>
public sealed class FrameSteps
{
    readonly List<Action>[] steps = [.. Enum.GetValues<FrameStep>().Select(_ => new List<Action>())];

    public void Add(FrameStep step, Action action) => steps[(int)step].Add(action);

    internal void Run()
    {
        foreach (var step in steps)
            for (var i = 0; i < step.Count; i++)
                RunSafely(step[i]);
    }

    static void RunSafely(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Error($"A part of the frame failed: {exception.Message}", exception);
        }
    }
}
