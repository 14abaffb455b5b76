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

/// <param name="Clip">The clip's name; overrides look it up.</param>
/// <param name="Next">The state that follows once the clip is over.</param>
/// <param name="Machine">The group of states that it belongs to.</param>
public sealed record AnimatorState(
    string Name, string Clip, float Speed = 1, string? Next = null, StateBehaviour[]? Behaviours = null, string? Machine = null);

/// <summary>A group of states whose behaviours hear when the first of them is entered and the last one left.</summary>
public sealed record AnimatorMachine(string Name, StateBehaviour[] Behaviours);

/// <summary>States that exclude each other. Of several layers, the later ones move the parts that their clips name.</summary>
public sealed record AnimatorLayer(
    string Name, AnimatorState[] States, AnimatorTransition[] Transitions, AnimatorMachine[]? Machines = null)
{
    public AnimatorState? Find(string state) => Array.Find(States, known => known.Name == state);
}

/// <summary>States, what leads from one to another, and the clips they play.</summary>
public class AnimatorController(string name, AnimatorLayer[] layers, IReadOnlyList<AnimationClip> clips) : EngineObject
{
    readonly Dictionary<string, AnimationClip> clipsByName = clips.ToDictionary(clip => clip.Name);

    public string Name { get; } = name;
    public AnimatorLayer[] Layers { get; } = layers;

    /// <summary>What it plays, in a lasting order.</summary>
    public virtual IEnumerable<AnimationClip> Clips => clips;

    /// <summary>What parameters are before anybody has set them; all others are 0.</summary>
    public IReadOnlyDictionary<string, float> Defaults { get; init; } = new Dictionary<string, float>();

    /// <summary>The clip that stands for a state's clip name.</summary>
    public virtual AnimationClip? FindClip(string clip) => clipsByName.GetValueOrDefault(clip);

    public bool Uses(string parameter) =>
        Layers.Any(layer => layer.Transitions.Any(way => way.Conditions.Any(condition => condition.Parameter == parameter)));
}

/// <summary>Runs another controller with some of its clips replaced.</summary>
public sealed class AnimatorOverrideController : AnimatorController
{
    readonly Dictionary<string, AnimationClip?> replacements = [];

    public AnimatorOverrideController(string name, AnimatorController underneath) : base(name, underneath.Layers, [.. underneath.Clips]) =>
        (Underneath, Defaults) = (underneath, underneath.Defaults);

    public AnimatorController Underneath { get; }

    /// <summary>Every clip that can be replaced, with its replacement, in order.</summary>
    public IEnumerable<(AnimationClip Original, AnimationClip? Replacement)> Overrides =>
        base.Clips.Select(clip => (clip, replacements.GetValueOrDefault(clip.Name)));

    public override IEnumerable<AnimationClip> Clips => Overrides.Select(pair => pair.Replacement ?? pair.Original);

    /// <summary>The replacement of a clip; null plays the original.</summary>
    public AnimationClip? this[string original]
    {
        get => replacements.GetValueOrDefault(original);
        set => replacements[original] = value;
    }

    public override AnimationClip? FindClip(string clip) => replacements.GetValueOrDefault(clip) ?? Underneath.FindClip(clip);
}
