using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A figure that fights: it strikes, casts, suffers and falls, and says when its blow lands.</summary>
public sealed class BattleCharacterController : VyrnBehaviour
{
    /// <summary>In seconds. Whatever interrupts a figure, the battle goes on after that.</summary>
    const float LongestMove = 3;

    Animator animator = null!;
    Action? onHit, onCast;

    public int CharacterId { get; private set; } = -1;

    /// <summary>Where effects meet the body.</summary>
    public Transform AttachMiddleEffects { get; private set; } = null!;

    public void Init(int characterId)
    {
        CharacterId = characterId;
        Object.Add(ContactShadow.Create());
        animator = Object.GetOrAddComponent<Animator>();
        animator.Controller = Engine.Assets.Hold<AnimatorController>("AC_Battle_Heroes");
        AttachMiddleEffects = Transform.GetChildWithTag("AnimHead") ?? Transform;
    }

    public void SetHealth(int health) => animator.SetInteger("Health", health);

    /// <param name="onHitEvent">Called once, when the blow lands.</param>
    public void PlayAttack(Action onHitEvent)
    {
        onHit = onHitEvent;
        Begin("Attack");
        MecUtility.DoActionAfterDelay(this, LongestMove, () =>
        {
            if (onHit == onHitEvent) HitEvent();
        });
    }

    public void PlaySpell(Action onSpellCastEvent)
    {
        onCast = onSpellCastEvent;
        Begin("Spell");
        MecUtility.DoActionAfterDelay(this, LongestMove, () =>
        {
            if (onCast == onSpellCastEvent) SpellCastEvent();
        });
    }

    /// <summary>Who is in the middle of a blow does not flinch: it would never land.</summary>
    public void PlayHit()
    {
        if (onHit == null && onCast == null) animator.SetTrigger("Hit");
    }

    void Begin(string move)
    {
        animator.ResetTrigger("Hit");
        animator.SetTrigger(move);
    }

    /// <summary>Whoever waits for a blow that will not come goes on.</summary>
    public void PlayDeath()
    {
        SetHealth(0);
        animator.SetTrigger("Hit");
        HitEvent();
        SpellCastEvent();
    }

    public void PlayRevive(int health)
    {
        SetHealth(health);
        animator.SetTrigger("Resurrect");
    }

    public void PlayVictory() => animator.SetBool("Victory", true);

    // What the scripts of the rules ask for.

    public void SetAnimatorBool(string name, bool value) => animator.SetBool(name, value);
    public void SetAnimatorTrigger(string name) => animator.SetTrigger(name);
    public void SetAnimatorInt(string name, int value) => animator.SetInteger(name, value);

    // Called by the animations.

    void HitEvent() => Run(ref onHit);
    void SpellCastEvent() => Run(ref onCast);

    static void Run(ref Action? once)
    {
        var action = once;
        once = null;
        action?.Invoke();
    }
}
