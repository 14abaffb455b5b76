namespace Tabletop;

public enum ConditionKind { True, False, Equals, NotEqual, Greater, Less, Trigger }

/// <summary>A test of a parameter; all tests of a transition must hold.</summary>
public readonly record struct AnimatorCondition(string Parameter, ConditionKind Kind = ConditionKind.True, float Value = 0)
{
    public static AnimatorCondition Trigger(string name) => new(name, ConditionKind.Trigger);
}

/// <param name="From">Null leads there from any state but itself.</param>
/// <param name="ExitTime">The share of the state that must have passed; negative does not wait.</param>
/// <param name="Blend">Seconds.</param>
public sealed record AnimatorTransition(string? From, string To, AnimatorCondition[] Conditions, float ExitTime = -1, float Blend = 0.12f);

/// <summary>What happens when a state is entered or left.</summary>
public abstract class StateBehaviour
{
    public virtual void OnEnter(Animator animator, string state) { }
    public virtual void OnExit(Animator animator, string state) { }
}

/// <param name="Clip">The clip's name; overrides look it up.</param>
/// <param name="Next">The state that follows when the clip is over.</param>
public sealed record AnimatorState(string Name, string Clip, float Speed = 1, string? Next = null, StateBehaviour[]? Behaviours = null);

public sealed record AnimatorLayer(string Name, AnimatorState[] States, AnimatorTransition[] Transitions)
{
    public AnimatorState Find(string state) =>
        Array.Find(States, known => known.Name == state) ?? throw new ArgumentException($"Layer '{Name}' has no state '{state}'.");
}

/// <summary>States, what leads from one to another, and the clips they play.</summary>
public sealed class AnimatorController(string name, AnimatorLayer[] layers, IReadOnlyDictionary<string, AnimationClip> clips) : EngineObject
{
    public string Name { get; } = name;
    public AnimatorLayer[] Layers { get; } = layers;
    public IReadOnlyDictionary<string, AnimationClip> Clips { get; } = clips;

    /// <summary>The same states with other clips, where the other set has them.</summary>
    public AnimatorController Override(string newName, IReadOnlyDictionary<string, AnimationClip> others) =>
        new(newName, Layers, Clips.ToDictionary(clip => clip.Key, clip => others.GetValueOrDefault(clip.Key, clip.Value)));
}
