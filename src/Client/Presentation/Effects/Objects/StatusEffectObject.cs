namespace Ostrevan.Client;

/// <summary>What is seen on a figure for as long as a status effect lasts.</summary>
public sealed class StatusEffectObject : VyrnBehaviour
{
    float destroyLifeTime = -1;

    public CharacterLocatorType CharacterLocatorType { get; init; }
    public string CustomLocatorTagName { get; init; } = "";
    public ParticleSystem[] ParticleSystems { get; init; } = [];
    public Light[] EffectLights { get; init; } = [];

    /// <summary>Of a figure that is seen in place of the real one.</summary>
    public Animator? StandIn { get; set; }

    /// <summary>Seconds that it fades before it goes; as long as its longest particle system, unless set.</summary>
    public float DestroyLifeTime
    {
        get
        {
            if (destroyLifeTime >= 0) return destroyLifeTime;
            foreach (var system in ParticleSystems)
                foreach (var each in system.Object.GetComponentsInChildren<ParticleSystem>(includeInactive: true))
                    destroyLifeTime = MathF.Max(destroyLifeTime, each.Duration);
            return destroyLifeTime;
        }
        init => destroyLifeTime = value;
    }

    public void PositionEffect(ICharacterLocatorEffect? character)
    {
        if (character == null || CharacterLocatorType == CharacterLocatorType.None) return;
        if (CharacterLocatorType is CharacterLocatorType.BothHands or CharacterLocatorType.WeaponPoints)
        {
            Debug.Log($"'{CharacterLocatorType}' on '{Object.Name}' is not supported for Status Effects!");
            return;
        }
        var isTagged = CharacterLocatorType == CharacterLocatorType.CustomTag;
        var parent = character.GetLocatorParent(
            CharacterLocatorTargetType.Self, isTagged ? CharacterLocatorType.Base : CharacterLocatorType);
        if (isTagged) parent = parent?.GetChildWithTag(CustomLocatorTagName);
        if (parent.Exists()) Transform.SetParent(parent, keepWorldPlacement: false);
    }

    public void PlayEffect()
    {
        foreach (var system in ParticleSystems) system.Play();
        SetLights(1);
    }

    public void StopEffect(bool immediate)
    {
        foreach (var system in ParticleSystems) system.Stop(behaviour: immediate ? ParticleStop.Clear : ParticleStop.LetRunOut);
        SetLights(0);
    }

    public void Destroy(IAssetRequestor requestor)
    {
        StopEffect(immediate: false);
        MecUtility.DoActionAfterDelay(DestroyLifeTime, () => ClientAssetManager.ReleaseInstance(Object, requestor));
    }

    void SetLights(float intensity)
    {
        foreach (var light in EffectLights) light.Intensity = intensity;
    }
}
