using Orientation = Ostrevan.Client.ClientConstants.ConversationOrientation;

namespace Ostrevan.Client;

/// <summary>The picture of a character that stands left or right on the stage.</summary>
public sealed class CharacterPortrait3D : VyrnBehaviour
{
    static readonly Color ghost = new(0.75f, 0.85f, 1, 0.6f);

    public required SlideAndFadeMenuTransition PushTransitionLeft { get; init; }
    public required SlideAndFadeMenuTransition PushTransitionRight { get; init; }
    public required SlideAndFadeMenuTransition PopTransitionLeft { get; init; }
    public required SlideAndFadeMenuTransition PopTransitionRight { get; init; }
    public required RawImage RawImageRef { get; init; }

    public Orientation Orientation { get; private set; } = Orientation.None;

    public void SetOrientation(Orientation orientation) => Orientation = orientation;

    /// <summary>Whoever comes back while leaving stays.</summary>
    public void TriggerPushTransition()
    {
        PopTransitionLeft.KillTransition();
        PopTransitionRight.KillTransition();
        (Orientation == Orientation.Left ? PushTransitionLeft : PushTransitionRight).BeginTransition();
    }

    public void TriggerPopTransition(Action onComplete)
    {
        PushTransitionLeft.KillTransition();
        PushTransitionRight.KillTransition();
        (Orientation == Orientation.Left ? PopTransitionLeft : PopTransitionRight).BeginTransitionWithCallback(onComplete);
    }

    public void SetGhostMaterial() => RawImageRef.Color = ghost;
}
