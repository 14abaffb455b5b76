using System.Numerics;

namespace Ostrevan.Client;

// Called by the movements, by name.
public sealed partial class BattleCharacterController
{
    const float DefaultLaunchSpeed = 10, SecondsAfterThrow = 0.25f, SecondsAfterDrop = 0.1f, CastVibration = 4;

    /// <summary>In the hand.</summary>
    Body? spawnedProjectile;

    void HitEvent() => Run(ref onHitEvent);

    static void Run(ref Action? once)
    {
        var action = once;
        once = null;
        action?.Invoke();
    }

    void SpellStartEvent()
    {
        spellEffectData?.ApplySpellEffects(SpellEventType.Begin, this);
        SetWeaponPersistentEffectActive(false);
    }

    void SpellCastEvent()
    {
        spellEffectData?.ApplySpellEffects(SpellEventType.Cast, this);
        Run(ref onSpellCastEvent);
        onVibrateController?.Invoke(Vector3.UnitY * CastVibration, Transform.Position);
    }

    void SpellEffectEvent(string eventName) => spellEffectData?.ApplySpellEffects(eventName, this);

    void SpellEndEvent()
    {
        UnregisterEffect(Object, SOSpellEffectData.SpellEffectContextHash);
        // The next spell has been called for, and begins when this movement is over.
        if (onSpellCastEvent != null) return;
        spellEffectData?.ApplySpellEffects(SpellEventType.End, this);
        spellEffectData = null;
        SetWeaponPersistentEffectActive(true);
    }

    void AnimationEffectEvent(string eventName) => animationEffectData?.ApplyEffects(eventName, this);

    void WeaponEffectStartEvent() => SetWeaponPersistentEffectActive(true);
    void WeaponEffectEndEvent() => SetWeaponPersistentEffectActive(false);

    public void SetWeaponPersistentEffectActive(bool active)
    {
        foreach (var weapon in equippedWeapons) weapon.SetEffectsActive(active);
    }

    // Projectiles fly where the figure looks, which is against the forward direction of its joints.

    /// <summary>None when the weapon throws nothing.</summary>
    public Body? SpawnProjectile(Transform parent)
    {
        if (weaponProjectilePrefab is not { } template) return null;
        SceneObject projectile = null!;
        WithWeaponScale(template, () => projectile = ObjectPoolController.Instantiate(template));
        projectile.Transform.SetParent(parent, keepWorldPlacement: false);
        projectile.Transform.SetLayer(Object.Layer);
        var color = ColorPaletteManager.GetWeaponColorForElement(projectileElement);
        foreach (var renderer in projectile.GetComponentsInChildren<Renderer>(includeInactive: true))
            WeaponAnimationData.SetElementOnRenderer(renderer, color);
        var body = projectile.GetComponent<Body>();
        // One from the pool still has the speed of its last flight.
        body?.Velocity = Vector3.Zero;
        return body;
    }

    void ArrowCloneEvent()
    {
        if (spawnedProjectile.Exists() || (ProjectileAttachPoint ?? AttachHandRight) is not { } hand) return;
        spawnedProjectile = SpawnProjectile(hand);
        if (spawnedProjectile != null) createdWeaponObjects.Add(spawnedProjectile.Object);
    }

    /// <param name="launch">Its number is the speed; 1 lets the projectile leave from where it is held.</param>
    void ArrowLaunchEvent(ClipEvent launch) => ArrowLaunchEvent(launch.Float, useProjectileAttachPoint: launch.Int == 1);

    public void ArrowLaunchEvent(float speed, bool useProjectileAttachPoint)
    {
        if (weaponProjectilePrefab == null) return;
        RemoveProjectile();
        var origin = useProjectileAttachPoint ? ProjectileAttachPoint : ProjectileFirePoint ?? ProjectileAttachPoint ?? AttachHandRight;
        if (origin == null || SpawnProjectile(origin) is not { } projectile) return;
        var forward = origin.Forward;
        Release(projectile, projectileLifeTime);
        projectile.Velocity = -forward * (speed == 0 ? DefaultLaunchSpeed : speed);
        projectile.Transform.Rotation = Angles.LookAlong(forward);
    }

    void ArrowCustomLaunchEvent(float speed)
    {
        if (TakeProjectile() is not { } projectile) return;
        var forward = (ProjectileAttachPoint ?? AttachHandRight)!.Forward;
        Release(projectile, SecondsAfterThrow);
        projectile.Velocity = -forward * speed;
        projectile.Transform.Rotation = Angles.LookAlong(-forward);
    }

    void ArrowDropEvent()
    {
        if (TakeProjectile() is { } projectile) Release(projectile, SecondsAfterDrop);
    }

    public void RemoveProjectile() => ObjectPoolController.Destroy(TakeProjectile()?.Object);

    /// <summary>Out of the hand.</summary>
    Body? TakeProjectile()
    {
        var projectile = spawnedProjectile.IfExists();
        spawnedProjectile = null;
        if (projectile != null) createdWeaponObjects.Remove(projectile.Object);
        return projectile;
    }

    /// <summary>It flies on, whatever becomes of the character.</summary>
    static void Release(Body projectile, float lifeTime)
    {
        projectile.Transform.SetParent(null);
        MecUtility.DoActionAfterDelay(GameManager.Inst, lifeTime, () => ObjectPoolController.Destroy(projectile.Object));
    }

    // What the player feels.

    public void RequestCameraShake(Vector3 velocity)
    {
        Debug.LogWarning("Requesting a global camera shake, but BattleCharacterController only supports positional camera shake");
        RequestCameraShakeAt(velocity);
    }

    public void RequestCameraShakeAt(Vector3 velocity)
    {
        if (cameraImpulseSource.Exists()) cameraImpulseSource.EmitAt(Transform.Position, velocity);
        onVibrateController?.Invoke(velocity, Transform.Position);
    }

    void VerticalCameraShake(float strength) => RequestCameraShakeAt(Vector3.UnitY * strength);
    void HorizontalCameraShake(float strength) => RequestCameraShakeAt(Vector3.UnitX * strength);
    void CameraShake(SOCameraShakeEffectData? shake) => shake?.ApplyEffect(this, "", SOEffectData.GetReferenceHash("CameraShake"));
    void VibrateController(float intensity) => onVibrateController?.Invoke(Vector3.UnitY * intensity, Transform.Position);
    void VibrateControllerBalanced(float intensity) => onVibrateController?.Invoke(Vector3.UnitY * intensity, null);
}
