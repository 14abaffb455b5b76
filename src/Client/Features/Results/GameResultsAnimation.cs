namespace Ostrevan.Client;

/// <summary>The celebration of a victory, or the end of the light after a defeat. Its animator calls the operations by name.</summary>
public sealed class GameResultsAnimation : VyrnBehaviour
{
    Action? onComplete, onSoftComplete;
    Action<float>? onCameraShake;
    bool isTold;

    /// <summary>What an impact moves.</summary>
    public required RectTransform ShakeTransform { get; init; }

    protected override void OnCreated() => Object.SetActive(false);

    public void Initialise(Action onComplete, Action onSoftComplete, Action<float> onCameraShake) =>
        (this.onComplete, this.onSoftComplete, this.onCameraShake) = (onComplete, onSoftComplete, onCameraShake);

    public void PlayAnimation() => Object.SetActive(true);
    public void Disable() => Object.SetActive(false);

    public void OnComplete() => onComplete?.Invoke();
    public void OnSoftComplete() => onSoftComplete?.Invoke();
    public void OnCameraShake(float intensity) => onCameraShake?.Invoke(intensity);

    /// <summary>The animation begins anew when a chest that lay over it has gone; the fanfare does not.</summary>
    public void PostAudioEvent(string eventName)
    {
        if (!isTold) AudioManager.PostEvent(eventName);
        isTold = true;
    }
}
