namespace Tabletop;

/// <summary>Plays one layer of an animator: its state, and while it blends the one before.</summary>
sealed class LayerPlayer(Animator animator, AnimatorLayer layer)
{
    float time, timeBefore, blend, blendLength;
    AnimatorState? before;

    public AnimatorLayer Layer => layer;
    public AnimatorState State { get; private set; } = layer.States[0];
    /// <summary>How often the state's clip has run through, with the running round as a share.</summary>
    public float NormalizedTime => time / Clip.Length;
    public bool IsBlending => before != null;
    public AnimationClip Clip => animator.FindClip(State.Clip);

    public void Begin()
    {
        foreach (var behaviour in State.Behaviours ?? []) behaviour.OnEnter(animator, State.Name);
    }

    public void Go(string stateName, float seconds, float startShare = 0)
    {
        var next = layer.Find(stateName);
        foreach (var behaviour in State.Behaviours ?? []) behaviour.OnExit(animator, State.Name);
        (before, timeBefore, blend, blendLength) = seconds > 0 ? (State, time, 0f, seconds) : (null, 0f, 0f, 0f);
        (State, time) = (next, startShare * animator.FindClip(next.Clip).Length);
        Begin();
    }

    public void Advance(float delta)
    {
        Follow();
        var (clip, from) = (Clip, time);
        time += delta * State.Speed;
        if (before != null && (blend += delta) >= blendLength) before = null;
        RaiseEvents(clip, from, time);
        if (State.Next != null && clip == Clip && time >= clip.Length) Go(State.Next, 0.12f);
    }

    void Follow()
    {
        foreach (var transition in layer.Transitions)
        {
            if (transition.From == null ? transition.To == State.Name : transition.From != State.Name) continue;
            if (NormalizedTime < transition.ExitTime || !animator.Holds(transition.Conditions)) continue;
            animator.UseTriggers(transition.Conditions);
            Go(transition.To, transition.Blend);
            return;
        }
    }

    void RaiseEvents(AnimationClip clip, float from, float to)
    {
        if (clip.Events.Length == 0 || to <= from) return;
        for (var round = clip.Loops ? (int)(from / clip.Length) : 0; round * clip.Length <= to; round++)
        {
            foreach (var clipEvent in clip.Events)
            {
                var at = round * clip.Length + clipEvent.Time;
                if (at >= from && at < to) animator.Object.Send(clipEvent.Name, clipEvent.Argument);
            }
            if (!clip.Loops) return;
        }
    }

    /// <summary>The pose of a part now; null when the layer does not move it.</summary>
    public PartPose? Sample(string part)
    {
        var now = Sample(State, time, part);
        if (before == null) return now;
        var then = Sample(before, timeBefore, part);
        if (now == null && then == null) return null;
        return PartPose.Lerp(then ?? PartPose.Rest, now ?? PartPose.Rest, Ease.SineInOut.At(blend / blendLength));
    }

    PartPose? Sample(AnimatorState state, float at, string part)
    {
        var clip = animator.FindClip(state.Clip);
        if (!clip.Tracks.TryGetValue(part, out var keys)) return null;
        return AnimationClip.Sample(keys, clip.Loops ? at % clip.Length : MathF.Min(at, clip.Length));
    }
}
