namespace Tabletop;

/// <summary>Plays one layer of an animator: its state, and while it blends the one before.</summary>
sealed class LayerPlayer(Animator animator, AnimatorLayer layer)
{
    const float OwnBlend = 0.12f, BeforeAll = -1;

    float time, heardUntil = BeforeAll, timeBefore, blend, blendLength;
    AnimatorState? before;

    public AnimatorLayer Layer => layer;
    public AnimatorState State { get; private set; } = layer.States[0];
    /// <summary>How often the state's clip has run through, with the running round as a share.</summary>
    public float NormalizedTime => time / Clip.Length;
    public bool IsBlending => before != null;
    public AnimationClip Clip => animator.FindClip(State.Clip);

    /// <summary>Starts in the first state.</summary>
    public void Begin()
    {
        State = layer.States[0];
        before = null;
        time = 0;
        heardUntil = BeforeAll;
        Tell(State, isEntered: true, MachineOf(State));
    }

    public void Go(AnimatorState next, float seconds, float startShare = 0)
    {
        var left = State;
        var leaving = MachineOf(State);
        var entering = MachineOf(next);
        if (leaving == entering) leaving = entering = null;
        (before, timeBefore, blend, blendLength) = seconds > 0 ? (left, time, 0f, seconds) : (null, 0f, 0f, 0f);
        (State, time) = (next, startShare * animator.FindClip(next.Clip).Length);
        heardUntil = startShare > 0 ? time : BeforeAll;
        Tell(left, isEntered: false, leaving);
        // A behaviour may have led elsewhere already.
        if (State == next) Tell(next, isEntered: true, entering);
    }

    public void Advance(float delta)
    {
        Follow();
        time += delta * State.Speed;
        if (before != null && (blend += delta) >= blendLength) before = null;
        RaiseEvents();
    }

    /// <summary>A state that is over is seen so for one frame before the next one follows.</summary>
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
        if (State.Next != null && time >= Clip.Length) Go(State.Next, OwnBlend);
    }

    void Go(string state, float seconds)
    {
        if (layer.Find(state) is { } next) Go(next, seconds);
    }

    AnimatorMachine? MachineOf(AnimatorState state)
    {
        foreach (var machine in layer.Machines ?? [])
            if (machine.Name == state.Machine) return machine;
        return null;
    }

    void Tell(AnimatorState state, bool isEntered, AnimatorMachine? machine)
    {
        if (isEntered) Tell(machine?.Behaviours, machine?.Name, isEntered);
        Tell(state.Behaviours, state.Name, isEntered);
        if (!isEntered) Tell(machine?.Behaviours, machine?.Name, isEntered);
    }

    void Tell(StateBehaviour[]? behaviours, string? name, bool isEntered)
    {
        foreach (var behaviour in behaviours ?? [])
        {
            if (isEntered) behaviour.OnEnter(animator, name!);
            else behaviour.OnExit(animator, name!);
        }
    }

    void RaiseEvents()
    {
        var state = State;
        var clip = Clip;
        var from = heardUntil;
        var to = time;
        heardUntil = time;
        if (clip.Events.Length == 0 || to <= from) return;
        for (var round = clip.Loops ? Math.Max((int)(from / clip.Length), 0) : 0; round * clip.Length <= to; round++)
        {
            foreach (var clipEvent in clip.Events)
            {
                var at = round * clip.Length + clipEvent.Time;
                if (at > from && at <= to) animator.Object.Send(clipEvent.Name, clipEvent);
                if (State != state || animator.IsDestroyed) return;
            }
            if (!clip.Loops) return;
        }
    }

    /// <summary>The pose of a part now; what this layer does not move keeps the pose from the layers below.</summary>
    public PartPose? Sample(string part, PartPose? below)
    {
        var now = Sample(State, time, part) ?? below;
        if (before == null) return now;
        var then = Sample(before, timeBefore, part) ?? below;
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
