namespace Ostrevan.Client;

/// <summary>Puts an animated effect over the board that is over when its owner's animation reaches a phase of the spell.</summary>
public sealed class SOSpawnBoardAnimEffectData : SOSpawnBoardEffectData
{
    public enum AnimEffectType { MatchTimeUntilEvent = 0, Count = 1 }
    public enum EventType { SpellBegin = 0, SpellCast = 1, SpellEnd = 2, Count = 3 }

    public const string SPELL_BEGIN_ANIM_EVENT_NAME = "SpellStartEvent";
    public const string SPELL_CAST_ANIM_EVENT_NAME = "SpellCastEvent";
    public const string SPELL_END_ANIM_EVENT_NAME = "SpellEndEvent";

    public AnimEffectType EffectType { get; set; }
    public EventType EndEvent { get; set; } = EventType.Count;

    /// <summary>Seconds of the effect that may follow the event.</summary>
    public float BufferTime { get; set; }

    public override void ApplyEffect(VyrnBehaviour owner, string eventName, int contextHash)
    {
        if (owner is not (IApplyAnimEffect figure and IEffectKeeper)) return;
        if (SpawnOnBoard(owner, contextHash) is not { } effect || effect.GetComponent<Animator>() is not { } animator) return;
        if (EffectType != AnimEffectType.MatchTimeUntilEvent)
            throw new InvalidOperationException($"Unsupported AnimEffectType: {EffectType}");
        var speed = GetSpeed(animator, figure.GetAnimators() ?? []);
        animator.Speed = speed;
        effect.GetComponent<EffectObject>()?.SetSpeed(speed);
    }

    /// <summary>1 when the event is not ahead.</summary>
    float GetSpeed(Animator effect, IReadOnlyList<Animator> owners)
    {
        var endEvent = EventTypeToString(EndEvent);
        var end = -1f;
        foreach (var owner in owners)
            if (owner.GetClip()?.FindEvent(endEvent) is { } found)
            {
                end = found.Time;
                break;
            }
        if (end < 0)
        {
            Debug.LogWarning($"Anim times are the same, and as such we cannot do anything here. Time: {end}");
            return 1;
        }
        var state = owners[0].GetState();
        var left = (end - state.NormalizedTime * state.Length) / owners[0].Speed;
        var length = effect.GetState().Length - MathF.Max(BufferTime, 0);
        return left > 0 && length > 0 ? length / left : 1;
    }

    static string EventTypeToString(EventType type) => type switch
    {
        EventType.SpellBegin => SPELL_BEGIN_ANIM_EVENT_NAME,
        EventType.SpellCast => SPELL_CAST_ANIM_EVENT_NAME,
        EventType.SpellEnd => SPELL_END_ANIM_EVENT_NAME,
        _ => throw new InvalidOperationException($"Unsupport type: {type}"),
    };
}
