namespace Tabletop;

/// <summary>Names a started task. The default value names none; all operations on it do nothing.</summary>
public readonly record struct TaskHandle
{
    internal TaskHandle(GameTask task) => Task = task;

    internal GameTask? Task { get; }

    /// <summary>True also for a task that has ended since.</summary>
    public bool IsValid => Task != null;
    public bool IsRunning => Task is { HasEnded: false };
    public bool IsPaused => Task is { HasEnded: false, IsPaused: true };

    /// <summary>No later step runs, and nothing that was appended. Tasks that wait for this one go on; what it has started
    /// goes on too.</summary>
    public void Kill() => Task?.Kill();

    public void Pause()
    {
        if (Task != null) Task.IsPaused = true;
    }

    public void Resume()
    {
        if (Task != null) Task.IsPaused = false;
    }
}
