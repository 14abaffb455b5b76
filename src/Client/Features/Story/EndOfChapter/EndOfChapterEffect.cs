namespace Ostrevan.Client;

/// <summary>Plays for a finished chapter. Its movement calls the operations by name, and so sets the pace of the menu.</summary>
public sealed class EndOfChapterEffect : VyrnBehaviour
{
    const float LeastSeconds = 0.5f;

    public required Animator EffectAnimator { get; init; }
    public required ConversationCharacterLoader Figure { get; init; }

    public Action<float>? ShowChapterCompleteTextAction { get; set; }
    public Action? RequestCloseMenu { get; set; }

    public IEnumerator<Wait> WaitForAnimationToFinish()
    {
        yield return Wait.Seconds(LeastSeconds);
        yield return Wait.While(() => EffectAnimator.GetState(0).NormalizedTime < 1, mayLast: true);
    }

    /// <param name="duration">Of its coming, in seconds.</param>
    public void ShowChapterComplete(float duration) => ShowChapterCompleteTextAction?.Invoke(duration);

    public void CloseMenu() => RequestCloseMenu?.Invoke();
}
