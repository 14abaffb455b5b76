namespace Tabletop;

/// <summary>What a layer plays at present.</summary>
public readonly record struct AnimatorStateInfo(string Name, float NormalizedTime, float Length)
{
    public bool IsName(string name) => Name == name;
}

/// <summary>Moves the named parts below its object by a state machine. Clip events call operations of the object's components.
/// An object that was switched off begins again in its first states; parameters stay.</summary>
public sealed class Animator : Component
{
    static readonly AnimationClip stillness = new("", 1, loops: true, new Dictionary<string, PoseKey[]>(), []);

    readonly Dictionary<string, float> parameters = [];
    readonly HashSet<string> triggers = [];
    readonly List<Joint> joints = [];
    LayerPlayer[] layers = [];
    AnimatorController? controller;
    bool startsAnew;

    /// <summary>Another controller starts anew; parameters stay.</summary>
    public AnimatorController? Controller
    {
        get => controller;
        set
        {
            controller = value;
            layers = value == null ? [] : [.. value.Layers.Select(layer => new LayerPlayer(this, layer))];
            if (Object is { Scene: not null }) Begin();
        }
    }

    public float Speed { get; set; } = 1;

    /// <summary>Tells of parameters and states that the controller does not know.</summary>
    public bool LogsWarnings { get; set; }

    public void SetFloat(string name, float value)
    {
        if (LogsWarnings && controller?.Uses(name) == false) Log.Warning($"{controller.Name} has no parameter '{name}'.");
        parameters[name] = value;
    }

    public void SetInteger(string name, int value) => SetFloat(name, value);

    /// <summary>Also sets a trigger, or takes it back.</summary>
    public void SetBool(string name, bool value)
    {
        SetFloat(name, value ? 1 : 0);
        if (value) triggers.Add(name);
        else triggers.Remove(name);
    }

    public void SetTrigger(string name)
    {
        if (LogsWarnings && controller?.Uses(name) == false) Log.Warning($"{controller.Name} has no trigger '{name}'.");
        triggers.Add(name);
    }

    public void ResetTrigger(string name) => triggers.Remove(name);

    public float GetFloat(string name) =>
        parameters.TryGetValue(name, out var value) ? value : controller?.Defaults.GetValueOrDefault(name) ?? 0;

    public int GetInteger(string name) => (int)GetFloat(name);
    public bool GetBool(string name) => GetFloat(name) != 0;

    /// <summary>−1 when there is no such layer.</summary>
    public int GetLayerIndex(string name) => Array.FindIndex(layers, layer => layer.Layer.Name == name);

    public bool IsInTransition(int layer = 0) => PlayerOf(layer)?.IsBlending == true;

    /// <summary>While a layer blends, the state that it blends to.</summary>
    public AnimatorStateInfo GetState(int layer = 0) => PlayerOf(layer) is { } player
        ? new AnimatorStateInfo(player.State.Name, player.NormalizedTime, player.Clip.Length) : new AnimatorStateInfo("", 0, 0);

    /// <summary>The clip of that state, whose events can be read ahead.</summary>
    public AnimationClip? GetClip(int layer = 0) => PlayerOf(layer)?.Clip;

    public void Play(string state, int layer = 0, float normalizedTime = 0)
    {
        if (Find(state, layer) is { } found) layers[layer].Go(found, 0, normalizedTime);
    }

    /// <param name="share">The length of the blend as a share of the new state.</param>
    public void CrossFade(string state, float share, int layer = 0)
    {
        if (Find(state, layer) is { } found) layers[layer].Go(found, share * FindClip(found.Clip).Length);
    }

    /// <summary>Moves on by a time, also by none, and shows the pose at once.</summary>
    public void Advance(float delta)
    {
        foreach (var layer in layers) layer.Advance(delta);
        foreach (var joint in joints) Pose(joint);
    }

    internal void AdvanceFrame() => Advance(Speed * Engine.Clock.Delta);

    protected internal override void OnCreated()
    {
        // A pooled figure is created many times, but its rest pose is the first.
        if (joints.Count > 0) return;
        CollectJoints(Transform);
        Begin();
    }

    protected internal override void OnEnabled()
    {
        Engine.Animators.Add(this);
        if (startsAnew) Begin();
    }

    protected internal override void OnDisabled()
    {
        Engine.Animators.Remove(this);
        startsAnew = !Object.ActiveInHierarchy;
    }

    internal AnimationClip FindClip(string name) => controller?.FindClip(name) ?? stillness;

    internal bool Holds(AnimatorCondition[] conditions)
    {
        foreach (var condition in conditions)
        {
            var value = GetFloat(condition.Parameter);
            var holds = condition.Kind switch
            {
                ConditionKind.True => value != 0,
                ConditionKind.False => value == 0,
                ConditionKind.Equals => value == condition.Value,
                ConditionKind.NotEqual => value != condition.Value,
                ConditionKind.Greater => value > condition.Value,
                ConditionKind.Less => value < condition.Value,
                _ => triggers.Contains(condition.Parameter),
            };
            if (!holds) return false;
        }
        return true;
    }

    internal void UseTriggers(AnimatorCondition[] conditions)
    {
        foreach (var condition in conditions)
            if (condition.Kind == ConditionKind.Trigger) triggers.Remove(condition.Parameter);
    }

    void Begin()
    {
        startsAnew = false;
        foreach (var layer in layers) layer.Begin();
    }

    LayerPlayer? PlayerOf(int layer) => layer >= 0 && layer < layers.Length ? layers[layer] : null;

    AnimatorState? Find(string state, int layer)
    {
        var found = PlayerOf(layer)?.Layer.Find(state);
        if (found == null && LogsWarnings) Log.Warning($"{controller?.Name ?? Object.Name} has no state '{state}' on layer {layer}.");
        return found;
    }

    /// <summary>Parts added later, such as weapons, have animators of their own.</summary>
    void CollectJoints(Transform at)
    {
        foreach (var child in at.Children)
        {
            if (child.Object.GetComponent<Animator>() != null) continue;
            if (child.Object.Name.Length > 0) joints.Add(new Joint(child));
            CollectJoints(child);
        }
    }

    void Pose(Joint joint)
    {
        if (!joint.IsThere) return;
        PartPose? pose = null;
        foreach (var layer in layers) pose = layer.Sample(joint.Name, pose);
        if (pose is { } found) joint.Move(found);
        else joint.Rest();
    }
}
