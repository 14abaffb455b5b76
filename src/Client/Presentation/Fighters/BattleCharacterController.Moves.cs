namespace Ostrevan.Client;

// What it does. Weapons and helpers move along, so every parameter is set on all of them.
public sealed partial class BattleCharacterController
{
    const float SecondsAfterHit = 1.5f, DeathDissolveSeconds = 1.5f, BlendToDead = 0.1f;
    /// <summary>In seconds. Whatever interrupts a figure, the battle goes on after that.</summary>
    const float LongestMove = 3;
    /// <summary>From the first blow of a swing to the next one.</summary>
    const float SecondsBetweenBlows = 0.25f;
    const int RevivedHealth = 10;

    static readonly string[] moves = ["Block", "Attack", "Spell", "SpellBuff"];

    Action? onHitEvent, onSpellCastEvent;
    SOSpellEffectData? spellEffectData;
    bool hasInitializedAnimators, hasFallen;

    public int SpellCastedCharges { get; private set; } = 1;

    /// <summary>Of its blows and spells.</summary>
    public float Pace { get; set; } = 1;

    bool IsStriking => onHitEvent != null || onSpellCastEvent != null;

    IEnumerable<Animator> AllAnimators => WeaponAnimators.Where(static animator => animator.Exists()).Prepend(CharacterAnimator);

    public void SetAnimatorTrigger(string propertyName)
    {
        foreach (var animator in AllAnimators) animator.SetTrigger(propertyName);
    }

    public void SetAnimatorBool(string propertyName, bool value)
    {
        foreach (var animator in AllAnimators) animator.SetBool(propertyName, value);
    }

    public void SetAnimatorInt(string propertyName, int value)
    {
        foreach (var animator in AllAnimators) animator.SetInteger(propertyName, value);
    }

    public void InitAnimators(bool showLogWarnings)
    {
        if (hasInitializedAnimators) return;
        hasInitializedAnimators = true;
        foreach (var animator in AllAnimators) animator.LogsWarnings = showLogWarnings;
    }

    /// <summary>Who is still swinging strikes again with the same swing.</summary>
    /// <param name="onHitEvent">Called once, when the blow lands.</param>
    public void PlayAttack(Action? onHitEvent)
    {
        var isSwinging = State.Name == "Attack" && !IsStriking;
        this.onHitEvent = onHitEvent;
        if (!isSwinging)
        {
            LeaveSpell();
            Begin("Attack");
        }
        MecUtility.DoActionAfterDelay(this, isSwinging ? SecondsBetweenBlows : LongestMove, () =>
        {
            if (this.onHitEvent == onHitEvent) HitEvent();
        });
    }

    /// <param name="spellEffectData">Without it the spell is cast like any other, and nothing is seen of it.</param>
    /// <param name="onSpellCastEvent">Called once, when the spell leaves the hand.</param>
    public void PlaySpell(SOSpellEffectData? spellEffectData, Action? onSpellCastEvent, int charges = 1)
    {
        this.spellEffectData = spellEffectData;
        this.onSpellCastEvent = onSpellCastEvent;
        SpellCastedCharges = charges;
        Begin(spellEffectData?.AnimationTrigger is { Length: > 0 } trigger ? trigger : "Spell");
        RegisterEffect(Object, SOSpellEffectData.SpellEffectContextHash);
        MecUtility.DoActionAfterDelay(this, LongestMove, () =>
        {
            if (this.onSpellCastEvent == onSpellCastEvent) Run(ref this.onSpellCastEvent);
        });
    }

    /// <summary>A flinch that is still to come would break the move off.</summary>
    void Begin(string move)
    {
        SetAnimatorBool("Hit", false);
        foreach (var animator in AllAnimators) animator.Speed = Pace;
        SetAnimatorTrigger(move);
    }

    /// <summary>A spell that is broken off has no end, at which the weapon would glow again.</summary>
    void LeaveSpell()
    {
        if (State.Name is "Spell" or "SpellBuff") SetWeaponPersistentEffectActive(true);
    }

    /// <summary>Who has just been hit does not flinch again.</summary>
    /// <param name="hitEffectPrefab">What is seen where the blow meets the body.</param>
    public void PlayHit(bool blockedHit = false, Template? hitEffectPrefab = null)
    {
        if (CharacterAnimator.GetBool("HasBeenHit")) return;
        SetAnimatorBool("HasBeenHit", true);
        MecUtility.DoActionAfterDelay(this, SecondsAfterHit, ResetHasBeenHit);
        // Who is in the middle of a blow does not flinch: it would never land.
        if (!IsStriking)
        {
            LeaveSpell();
            SetAnimatorTrigger(blockedHit ? "Block" : "Hit");
        }
        if (blockedHit || hitEffectPrefab == null || !HitEffectSpawnTransform.Exists()) return;
        var effect = InstantiatePooledChild(hitEffectPrefab);
        effect.Transform.Position = HitEffectSpawnTransform.Position;
        effect.Transform.LocalScale *= HitEffectSpawnTransform.LocalScale;
    }

    public void ResetHasBeenHit() => SetAnimatorBool("HasBeenHit", false);

    public void SetHealth(int health) => SetAnimatorInt("Health", Math.Max(health, 0));

    public void PlayDeath()
    {
        ForgetMoves();
        SetHealth(0);
        SetAnimatorTrigger("Hit");
        BecomeStill();
    }

    /// <summary>For one who has fallen before the battle is seen.</summary>
    public void ForceSetDead()
    {
        if (IsLoadingAnimations)
        {
            MecUtility.DoActionWhenFalse(this, () => IsLoadingAnimations, ForceSetDead);
            return;
        }
        ForgetMoves();
        SetHealth(0);
        CharacterAnimator.CrossFade("Dead", BlendToDead);
        BecomeStill();
    }

    void ForgetMoves()
    {
        foreach (var move in moves) SetAnimatorBool(move, false);
    }

    void BecomeStill()
    {
        hasFallen = true;
        StopStatusEffects();
        SetWeaponPersistentEffectActive(false);
        characterParticles?.StopDeathParticles();
        // Whoever waits for a blow that will not come goes on.
        HitEvent();
        Run(ref onSpellCastEvent);
    }

    public void PlayRevive()
    {
        hasFallen = false;
        SetAnimatorBool("Hit", false);
        ForgetMoves();
        PlayStatusEffects();
        SetWeaponPersistentEffectActive(true);
        SetAnimatorTrigger("Resurrect");
        SetHealth(RevivedHealth);
    }

    /// <summary>What a fight has done to its winner ends with it.</summary>
    public void PlayVictory()
    {
        foreach (var effect in statusEffects.Keys.ToArray()) RemoveStatusEffect(effect);
        SetAnimatorBool("Victory", true);
    }

    public void StopVictory() => SetAnimatorBool("Victory", false);

    public void PlayEntry(bool dissolveIn)
    {
        InitAnimators(showLogWarnings: false);
        if (dissolveIn && modelData is { DissolveEntryDuration: > 0 and var duration }) BeginDissolve(0, duration);
        SetAnimatorTrigger("Play Entry");
    }

    // What it is doing.

    AnimatorStateInfo State => CharacterAnimator.GetState();

    public bool IsDeadAnimationComplete() => State is { Name: "Dead", NormalizedTime: >= 1 };
    public bool IsPlayingVictoryAnimation() => State is { Name: "Victory", NormalizedTime: > 0 };
    public bool IsPlayingIdleAnimation() => State is { Name: "Idle", NormalizedTime: > 0 };

    /// <param name="completePercentOverride">The share of the entry that is enough; negative for all of it.</param>
    public bool IsEntryAnimationComplete(float completePercentOverride = -1)
    {
        var enough = completePercentOverride >= 0 ? MathF.Min(completePercentOverride, 1) : 1;
        return State.Name != "Entry" || State.NormalizedTime >= enough;
    }

    public bool IsAnimationStateReadyForPlayerTurn() =>
        State.Name == "Idle" || State.NormalizedTime > (modelData?.NormalisedStateTimeBeforeTurn ?? 0);

    // 0 is whole, 1 is gone.

    public bool CanDissolve => characterDissolve.Exists() && MainBodySkinnedMeshRenderer.Exists();

    public void BeginDissolveEffect(float targetValue, float duration, bool showEffect)
    {
        AudioManager.PostEvent("enemyTransition", Object);
        if (!CanDissolve || !TryBeginDissolve(targetValue, duration) || !showEffect || DissolveParticlesPrefab == null) return;
        var particles = ObjectPoolController.Instantiate(DissolveParticlesPrefab);
        particles.Transform.Position = Transform.Position;
        if (particles.GetComponent<ParticleSystem>() is { } system)
            system.Shape = new ParticleShape { Kind = ParticleShapeKind.Mesh, MeshRenderer = MainBodySkinnedMeshRenderer };
    }

    /// <returns>False while another one runs, and when there is nothing to do.</returns>
    public bool TryBeginDissolve(float targetValue, float duration)
    {
        if (characterDissolve?.TryBeginDissolve(targetValue, duration, out _) == false) return false;
        characterParticles?.StopDissolveParticles();
        return true;
    }

    /// <summary>In place of one that runs.</summary>
    public void BeginDissolve(float targetValue, float duration)
    {
        characterDissolve?.BeginDissolve(targetValue, duration);
        characterParticles?.StopDissolveParticles();
    }

    public void BeginDeathDissolve() => BeginDeathDissolveWithDuration(DeathDissolveSeconds);

    public void BeginDeathDissolveWithDuration(float duration)
    {
        if (modelData?.DissolveOnDeath == false) return;
        BeginDissolveEffect(1, duration, showEffect: true);
        foreach (var effect in StatusEffectObjects) effect.StandIn?.GetComponent<DissolveObject>()?.BeginDissolve(1, duration);
    }

    public void ResetDissolve()
    {
        if (characterDissolve.Exists()) characterDissolve.DisplayValue = 0;
        characterParticles?.PlayDissolveParticles();
    }
}
