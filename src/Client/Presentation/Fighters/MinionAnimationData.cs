namespace Ostrevan.Client;

/// <summary>A helper that stands with a character and moves as it does.</summary>
public sealed class MinionAnimationData : VyrnBehaviour
{
    const float DeathDissolveSeconds = 1.5f;

    public Animator? MinionAnimator { get; init; }
    public bool CanDissolve { get; init; } = true;
    public DissolveObject? MinionDissolveObject { get; init; }

    public void BeginDeathDissolve() => BeginDissolveEffect(1, DeathDissolveSeconds);

    public void BeginDissolveEffect(float targetValue, float duration)
    {
        AudioManager.PostEvent("enemyTransition", Object);
        if (CanDissolve) MinionDissolveObject?.TryBeginDissolve(targetValue, duration, out _);
    }
}
