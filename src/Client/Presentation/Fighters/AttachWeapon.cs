using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A figure that wields any weapon and fights an opponent outside of battles: its movements alone say when it strikes, shoots and
/// casts.</summary>
public sealed class AttachWeapon : VyrnBehaviour
{
    const string Health = "Health", Glow = "Glow", WeaponTag = "Weapon";
    const float ArrowSpeed = 10, ArrowSeconds = 0.25f, SecondsToDim = 1.5f, SecondsToFade = 3;
    const int FewestProjectiles = 5, MostProjectiles = 19;

    /// <summary>Where round the hand a spell's projectiles begin.</summary>
    static readonly Vector3 spellMiddle = new(0, 0, 0.15f), spellReach = new(0.2f, 0.3f, 0.35f);

    readonly List<WeaponAnimationData> weapons = [];
    readonly List<SceneObject> glows = [];
    Transform[] hands = [];
    WeaponType wielded;
    Animator player = null!, opponent = null!;
    Body? arrow;

    public required SceneObject Opponent { get; init; }
    /// <summary>The opponent falls at 0.</summary>
    public int HealthStart { get; init; } = 10;
    public int HealthCurrent { get; private set; }
    /// <summary>The share of blows that the opponent does not block.</summary>
    public float HitChance { get; init; } = 1;

    public WeaponType WeaponType { get; set; }
    /// <summary>By the number of the type. Each carries a <see cref="WeaponAnimationData"/>.</summary>
    public required IReadOnlyList<Template?> WeaponObjects { get; init; }
    public required Transform AttachHandLeft { get; init; }
    public required Transform AttachHandRight { get; init; }

    /// <summary>Carries a <see cref="Body"/>.</summary>
    public Template? Arrow { get; init; }
    /// <inheritdoc cref="Arrow"/>
    public Template? SpellProjectile { get; init; }
    public float SpellProjectileVelocity { get; init; } = 10;
    /// <summary>Particles that rise from the whole weapon.</summary>
    public Template? SpellWeapon { get; init; }
    public Template? SpellRings { get; init; }
    public Template? SpellMuzzle { get; init; }
    public Template? SpellLight { get; init; }

    /// <summary>Figures look against the forward direction of their joints.</summary>
    Vector3 Ahead => -Transform.Forward;

    protected override void OnStarted()
    {
        (player, opponent) = (GetComponent<Animator>()!, Opponent.GetComponent<Animator>()!);
        HealthCurrent = HealthStart;
        player.SetInteger(Health, HealthStart);
    }

    protected override void OnUpdate()
    {
        UpdateWeapon();
        if (opponent.Exists() && opponent.GetInteger(Health) == 0) player.SetBool("Victory", true);
        if (!player.GetBool("Attack")) return;
        foreach (var weapon in weapons) weapon.WeaponAnimator.IfExists()?.Play("Attack");
    }

    void UpdateWeapon()
    {
        if (wielded == WeaponType) return;
        wielded = WeaponType;
        foreach (var part in Object.GetComponentsInChildren<Transform>(includeInactive: true))
            if (part.Object.Tag == WeaponTag) part.Object.Destroy();
        weapons.Clear();
        hands = [];
        if (wielded != WeaponType.None && WeaponObjects[(int)wielded] is { } template) Wield(template);
    }

    void Wield(Template template)
    {
        hands = template.Prototype.GetComponent<WeaponAnimationData>()!.Wield switch
        {
            WeaponAnimationData.WieldType.Dual => [AttachHandLeft, AttachHandRight],
            WeaponAnimationData.WieldType.Right => [AttachHandRight],
            _ => [AttachHandLeft],
        };
        foreach (var hand in hands)
        {
            var weapon = template.Instantiate(hand).GetComponent<WeaponAnimationData>()!;
            weapon.Object.Tag = WeaponTag;
            weapons.Add(weapon);
        }
        SetTrails(false);
    }

    void SetTrails(bool areSeen)
    {
        foreach (var weapon in weapons) weapon.WeaponTrail.IfExists()?.Emit = areSeen;
    }

    void SetGlow(bool isOn)
    {
        foreach (var weapon in weapons) weapon.WeaponAnimator.IfExists()?.SetBool(Glow, isOn);
    }

    void Hurt()
    {
        HealthCurrent = Math.Max(0, HealthCurrent - 1);
        opponent.SetInteger(Health, HealthCurrent);
    }

    // Called by the movements, by name.

    void HitEvent()
    {
        if (!opponent.Exists()) return;
        var isHit = Random.Shared.NextSingle() < HitChance;
        opponent.SetTrigger(isHit ? "Hit" : "Block");
        if (isHit) Hurt();
    }

    void ArrowCloneEvent()
    {
        if (!arrow.Exists()) arrow = Arrow?.Instantiate(AttachHandRight).GetComponent<Body>();
    }

    void ArrowLaunchEvent()
    {
        // Not every movement shows how the arrow is taken out.
        ArrowCloneEvent();
        if (!arrow.Exists()) return;
        arrow.Transform.SetParent(null);
        arrow.Transform.Rotation = Transform.Rotation;
        (arrow.Velocity, arrow.Thrower) = (Ahead * ArrowSpeed, Object);
        arrow.Object.Destroy(ArrowSeconds);
        arrow = null;
    }

    void TrailStartEvent() => SetTrails(true);
    void TrailEndEvent() => SetTrails(false);

    void SpellStartEvent()
    {
        foreach (var hand in hands) SpellRings?.Instantiate(hand);
        SetGlow(true);
        if (SpellWeapon == null) return;
        foreach (var weapon in weapons)
        {
            var glow = SpellWeapon.Instantiate(weapon.Transform.Parent);
            SOWeaponMeshEffectData.ApplyMeshToShape(weapon.WeaponMesh as MeshRenderer, glow.GetComponentsInChildren<ParticleSystem>());
            glows.Add(glow);
        }
    }

    void SpellCastEvent()
    {
        foreach (var hand in hands)
        {
            if (opponent.Exists()) Hurt();
            if (SpellMuzzle?.Instantiate(hand) is { } muzzle)
                muzzle.Destroy(muzzle.GetComponentInChildren<ParticleSystem>()?.Duration ?? 0);
            if (SpellProjectile != null) Launch(SpellProjectile, hand);
        }
    }

    void Launch(Template template, Transform hand)
    {
        var light = SpellLight;
        for (var left = Random.Shared.Next(FewestProjectiles, MostProjectiles + 1); left > 0; left--)
        {
            var projectile = template.Instantiate();
            projectile.Transform.Position = hand.Position + spellMiddle + spellReach * Chance.InBox();
            projectile.Transform.Rotation = hand.Rotation;
            var body = projectile.GetComponent<Body>()!;
            (body.Velocity, body.Thrower) = (Ahead * SpellProjectileVelocity, Object);
            light?.Instantiate(projectile.Transform);
            light = null;
        }
    }

    void SpellEndEvent() => MecUtility.DoActionAfterDelay(this, SecondsToDim, DelaySpellEnd);

    void DelaySpellEnd()
    {
        SetGlow(false);
        foreach (var glow in glows)
        {
            if (!glow.Exists()) continue;
            foreach (var particles in glow.GetComponentsInChildren<ParticleSystem>()) particles.Stop();
            glow.Destroy(SecondsToFade);
        }
        glows.Clear();
    }
}
