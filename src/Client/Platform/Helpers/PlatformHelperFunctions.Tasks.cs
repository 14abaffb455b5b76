namespace Ostrevan.Client;

// Short tasks. Each ends with its parent component; without one it lives as long as the platform manager.
public static partial class PlatformHelperFunctions
{
    public static TaskHandle DoActionAtEndOfFrame(Action? action) => Start(Do(action), null, TaskPhase.EndOfFrame);

    public static TaskHandle DoActionAfterDelay(Action? action, float delay) => DoActionAfterDelay(null, action, delay);

    public static TaskHandle DoActionAfterDelay(Component? parentBehaviour, Action? action, float delay) =>
        Start(MecUtility.WaitForSeconds(delay).Then(Do(action)), parentBehaviour);

    /// <summary>A task that does not exist counts as finished.</summary>
    public static TaskHandle WaitForCoroutine(TaskHandle? task, Action? onComplete, Component? parentBehaviour = null) =>
        Start(MecUtility.WaitUntilDone(task).Then(Do(onComplete)), parentBehaviour);

    public static TaskHandle DoActionWhenTrue(Func<bool>? func, Action? action) => DoActionWhenTrue(null, func, action);

    public static TaskHandle DoActionWhenTrue(Component? parentBehaviour, Func<bool>? func, Action? action) =>
        Start(MecUtility.WaitUntilTrue(func).Then(Do(action)), parentBehaviour);

    public static TaskHandle DoActionWhenFalse(Func<bool>? func, Action? action) => DoActionWhenFalse(null, func, action);

    public static TaskHandle DoActionWhenFalse(Component? parentBehaviour, Func<bool>? func, Action? action) =>
        Start(MecUtility.WaitUntilFalse(func).Then(Do(action)), parentBehaviour);

    static TaskHandle Start(IEnumerator<Wait> task, Component? parent, TaskPhase phase = TaskPhase.Update) =>
        Engine.Current.Tasks.Start(task, phase, under: (parent.IfExists() ?? PlatformManager.Inst!).Object);

    static IEnumerator<Wait> Do(Action? action)
    {
        action?.Invoke();
        yield break;
    }
}
