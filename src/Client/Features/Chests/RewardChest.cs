namespace Ostrevan.Client;

/// <summary>A chest that opens by an animation; who waits for it goes on when it is open.</summary>
public sealed class RewardChest : VyrnBehaviour
{
    const float SecondsToBegin = 0.5f;

    TaskHandle waiting;

    public Animator? ChestAnimator { get; init; }
    /// <summary>In whose colour it shines.</summary>
    public int Rarity { get; init; }
    public Camera? AnimatingCamera { get; init; }
    public bool HasOwnCamera => AnimatingCamera.Exists();
    public Camera? OwnCamera => AnimatingCamera;

    public TaskHandle BeginWaitForAnimationToFinish() =>
        waiting = Engine.Tasks.StartSingle(WaitForAnimationToFinishAsync(), waiting, SingleRule.Keep, under: Object);

    /// <summary>Called by the animation when the lid is up.</summary>
    public void AnimEventOpen() => waiting.Kill();

    /// <summary>Called by the animation.</summary>
    public void PostAudioEvent(string eventName) => AudioManager.PostEvent(eventName);

    IEnumerator<Wait> WaitForAnimationToFinishAsync()
    {
        yield return Wait.Seconds(SecondsToBegin);
        yield return Wait.For(MecUtility.WaitUntilDone(ChestAnimator));
    }
}
