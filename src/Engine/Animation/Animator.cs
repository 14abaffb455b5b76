using System.Numerics;

namespace Tabletop;

/// <summary>What a layer plays at present.</summary>
public readonly record struct AnimatorStateInfo(string Name, float NormalizedTime, float Length)
{
    public bool IsName(string name) => Name == name;
}

/// <summary>Moves the named parts below its object by a state machine. Clip events call operations of the object's components.</summary>
public sealed class Animator : Component
{
    static readonly AnimationClip stillness = new("", 1, true, new Dictionary<string, PoseKey[]>(), []);

    readonly Dictionary<string, float> parameters = [];
    readonly HashSet<string> triggers = [];
    readonly List<Joint> joints = [];
    LayerPlayer[] layers = [];
    AnimatorController? controller;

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

    public void SetFloat(string name, float value) => parameters[name] = value;
    public void SetInteger(string name, int value) => parameters[name] = value;

    /// <summary>Also sets a trigger, or takes it back.</summary>
    public void SetBool(string name, bool value)
    {
        parameters[name] = value ? 1 : 0;
        if (value) triggers.Add(name);
        else triggers.Remove(name);
    }

    public void SetTrigger(string name) => triggers.Add(name);
    public void ResetTrigger(string name) => triggers.Remove(name);
    public float GetFloat(string name) => parameters.GetValueOrDefault(name);
    public int GetInteger(string name) => (int)GetFloat(name);
    public bool GetBool(string name) => GetFloat(name) != 0;

    public int GetLayerIndex(string name) => Array.FindIndex(layers, layer => layer.Layer.Name == name);
    public bool HasState(string state, int layer = 0) => layer < layers.Length && Array.Exists(layers[layer].Layer.States, known => known.Name == state);
    public bool IsInTransition(int layer = 0) => layer < layers.Length && layers[layer].IsBlending;

    public AnimatorStateInfo GetState(int layer = 0) => layer < layers.Length
        ? new AnimatorStateInfo(layers[layer].State.Name, layers[layer].NormalizedTime, layers[layer].Clip.Length) : new AnimatorStateInfo("", 0, 0);

    public void Play(string state, int layer = 0, float normalizedTime = 0) => layers[layer].Go(state, 0, normalizedTime);

    /// <param name="share">The length of the blend as a share of the new state.</param>
    public void CrossFade(string state, float share, int layer = 0) =>
        layers[layer].Go(state, share * FindClip(layers[layer].Layer.Find(state).Clip).Length);

    /// <summary>Moves on by a time, also by none, and shows the pose at once.</summary>
    public void Advance(float delta)
    {
        foreach (var layer in layers) layer.Advance(delta);
        Pose();
    }

    protected internal override void OnCreated()
    {
        CollectJoints(Transform);
        Begin();
    }

    protected internal override void OnEnabled() => Engine.Animators.Add(this);
    protected internal override void OnDisabled() => Engine.Animators.Remove(this);

    internal AnimationClip FindClip(string name) => controller?.Clips.GetValueOrDefault(name) ?? stillness;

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
        foreach (var layer in layers) layer.Begin();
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

    void Pose()
    {
        foreach (var joint in joints)
        {
            if (!joint.Transform.Exists()) continue;
            PartPose? pose = null;
            foreach (var layer in layers) pose = layer.Sample(joint.Name) ?? pose;
            if (pose is { } found) joint.Move(found);
            else joint.Rest();
        }
    }

    sealed class Joint(Transform transform)
    {
        readonly Vector3 place = transform.LocalPosition, scale = transform.LocalScale;
        readonly Quaternion turn = transform.LocalRotation;
        bool isMoved;

        public Transform Transform => transform;
        public string Name { get; } = transform.Object.Name;

        public void Move(PartPose pose)
        {
            isMoved = true;
            transform.LocalPosition = place + pose.Move;
            transform.LocalRotation = turn * Angles.ToQuaternion(pose.Turn);
            transform.LocalScale = scale * pose.Scale;
        }

        public void Rest()
        {
            if (isMoved) Move(PartPose.Rest);
            isMoved = false;
        }
    }
}

/// <summary>Moves all animators on, in the order in which they were enabled.</summary>
public sealed class AnimatorRunner
{
    readonly List<Animator> animators = [];

    internal AnimatorRunner(FrameSteps steps) => steps.Add(FrameStep.Animation, () =>
    {
        for (var i = 0; i < animators.Count; i++)
        {
            var animator = animators[i];
            Lifecycle.RunHook(animator, static target => ((Animator)target).Advance(((Animator)target).Speed * Engine.Current.Clock.Delta));
        }
    });

    internal void Add(Animator animator) => animators.Add(animator);
    internal void Remove(Animator animator) => animators.Remove(animator);
}
