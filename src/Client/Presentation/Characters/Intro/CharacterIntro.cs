namespace Ostrevan.Client;

/// <summary>What a hero brings along for a player who chooses one: a weapon, a light of his own, and a little magic.</summary>
sealed class CharacterIntro : Component
{
    public required SOCharacterIntroData Data { get; init; }
    public required SceneObject? Lighting { get; init; }
    public required ParticleSystem? Effect { get; init; }

    /// <param name="data">Loaded, with all that it names.</param>
    /// <param name="shake">Felt when the hero is set down.</param>
    /// <param name="bringsWeapon">In place of what the hero holds.</param>
    public static CharacterIntro Add(SceneObject model, SOCharacterIntroData data, ImpulseSource? shake, bool bringsWeapon = true)
    {
        if (bringsWeapon && data.WeaponReference.Asset is Template weapon) model.GetOrAddComponent<HeldWeapon>().Hold(weapon);
        // It stays where it is when the hero turns.
        var lighting = (data.MasteryLightingReference.Asset as Template)?.Instantiate(model.Parent!.Transform);
        var effect = (data.FXRefence.Asset as Template)?.Instantiate(PlaceOf(data.FXLocation, model.Transform))
            .GetComponentInChildren<ParticleSystem>();
        model.AddComponent(
            new IntroAnimEventHandler { IntroParticleSystem = effect, CameraShakeImpulseSource = shake, AudioEventString = "Hero_Intro" });
        return model.AddComponent(new CharacterIntro { Data = data, Lighting = lighting, Effect = effect });
    }

    protected override void OnEnabled() => Lighting?.SetActive(true);
    protected override void OnDisabled() => Lighting?.SetActive(false);
    protected override void OnDestroyed() => Lighting?.Destroy();

    static Transform PlaceOf(AttachLocationType location, Transform model) => location switch
    {
        AttachLocationType.Left => model.GetChildWithTag(ClientConstants.AnimTagLeftAttach) ?? model,
        AttachLocationType.Right => model.GetChildWithTag(ClientConstants.AnimTagRightAttach) ?? model,
        _ => model,
    };
}
