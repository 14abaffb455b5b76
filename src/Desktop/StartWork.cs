namespace Ostrevan.Desktop;

/// <summary>What other threads do while the window opens.</summary>
static class StartWork
{
    /// <summary>However early the program ends, it waits for this: native libraries are put away then, and crash whoever is still in
    /// one.</summary>
    public static Task<T> Run<T>(Func<T> work)
    {
        var task = Task.Run(work);
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Task.WaitAny(task);
        return task;
    }
}
