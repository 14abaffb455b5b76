namespace Ostrevan.Client;

/// <summary>Has a figure wince that something touches. In battles the rules say who is hurt.</summary>
public sealed class ReceiveHit : VyrnBehaviour, IContactBegan
{
    const string HasBeenHit = "HasBeenHit";
    const float SecondsToRecover = 0.5f;

    BattleCharacterController? controller;
    Animator? animator;

    protected override void OnStarted() =>
        (controller, animator) = (Object.GetComponentInParent<BattleCharacterController>(), Object.GetComponentInParent<Animator>());

    public void OnContactBegan(Contact contact)
    {
        if (controller.Exists() || !animator.Exists() || animator.GetBool(HasBeenHit)) return;
        animator.SetBool(HasBeenHit, true);
        animator.SetTrigger("Hit");
        MecUtility.DoActionAfterDelay(this, SecondsToRecover, ResetHasBeenHit);
    }

    public void ResetHasBeenHit() => animator?.SetBool(HasBeenHit, false);
}
