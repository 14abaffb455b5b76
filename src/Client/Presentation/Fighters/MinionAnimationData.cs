namespace Ostrevan.Client;

/// <summary>A helper that stands with a character and moves as it does.</summary>
public sealed class MinionAnimationData : VyrnBehaviour
{
    public Animator? MinionAnimator { get; init; }
    public bool CanDissolve { get; init; } = true;
}
