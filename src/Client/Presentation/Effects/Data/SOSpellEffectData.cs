namespace Ostrevan.Client;

public enum SpellCastType { Damage = 0, Buff = 1, Debuff = 2, Board = 3, Custom = 4 }
public enum SpellEventType { Begin = 0, Cast = 1, End = 2 }

/// <summary>How a spell is cast, and what is seen at each phase and event of that movement.</summary>
public sealed class SOSpellEffectData : DataAsset
{
    public static readonly int SpellEffectContextHash = SOEffectData.GetReferenceHash("SpellEffect");

    public SpellCastType AnimationType { get; set; }
    public string CustomAnimationTrigger { get; set; } = "";
    public ElementType PrimaryElement { get; set; } = ElementType.None;
    public AssetReferenceEffectData SpellBeginEffect { get; set; } = "";
    public AssetReferenceEffectData SpellCastEffect { get; set; } = "";
    public AssetReferenceEffectData SpellEndEffect { get; set; } = "";
    public EffectEventData[] EventData { get; set; } = [];

    public override IEnumerable<AssetReference> Parts =>
        [SpellBeginEffect, SpellCastEffect, SpellEndEffect, .. EventData.Select(entry => entry.Effect)];

    /// <summary>What makes a figure cast it.</summary>
    public string AnimationTrigger => AnimationType switch
    {
        SpellCastType.Buff or SpellCastType.Debuff or SpellCastType.Board => "SpellBuff",
        SpellCastType.Custom => CustomAnimationTrigger,
        _ => "Spell",
    };

    public void ApplySpellEffects(SpellEventType eventType, VyrnBehaviour character)
    {
        // A blow sounds when it lands, so the spell that brings it is heard before.
        var isHeardAt = AnimationType == SpellCastType.Damage ? SpellEventType.Begin : SpellEventType.Cast;
        if (eventType == isHeardAt) AudioManager.PostEvent($"Spell_{PrimaryElement}", character.Object);
        var effect = eventType switch
        {
            SpellEventType.Begin => SpellBeginEffect,
            SpellEventType.Cast => SpellCastEffect,
            _ => SpellEndEffect,
        };
        effect.Asset?.ApplyEffect(character, $"{eventType}", SpellEffectContextHash);
    }

    public void ApplySpellEffects(string eventName, VyrnBehaviour character)
    {
        if (!EventData.Apply(eventName, character, SpellEffectContextHash))
            Debug.Log($"Failed to play spell effect '{Name}' with event name '{eventName}'");
    }
}
