namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A figure that spells can be seen on.</summary>
sealed class EffectsActor : VyrnBehaviour, ICharacterLocatorEffect, IActiveEffect, ICameraShakeEffect
{
    readonly ImpulseSource shake = new();

    public EffectsActor? Opponent { get; set; }
    public SOSpellEffectData? Spell { get; set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.Add(shake);
    }

    public Transform? GetLocatorParent(CharacterLocatorTargetType targetCharacter, CharacterLocatorType characterLocator) =>
        targetCharacter == CharacterLocatorTargetType.Opponent
            ? Opponent?.GetLocatorParent(CharacterLocatorTargetType.Self, characterLocator)
            : characterLocator switch
            {
                CharacterLocatorType.RightAttach => Transform.GetChildWithTag(ClientConstants.AnimTagRightAttach),
                CharacterLocatorType.EffectAttach or CharacterLocatorType.Head => Transform.GetChildWithTag(ClientConstants.AnimTagHead),
                _ => Transform,
            };

    public IReadOnlyList<Transform?>? GetLocatorParents(
        CharacterLocatorTargetType targetCharacter, CharacterLocatorType characterLocator) => null;
    public ImpulseSource GetImpulseSource() => shake;
    public bool HasActiveEffects(bool autoClear = true) => false;
    public void UnregisterEffect(SceneObject? effect, int region) { }

    public void RegisterEffect(SceneObject effect, int region)
    {
        if (Spell != null) effect.GetComponent<SpellEffectObject>()?.ApplyModifiers(Spell);
    }
}
