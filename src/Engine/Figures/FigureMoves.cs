namespace Tabletop;

/// <summary>The state machine of figures that fight, stand in menus or wait on the map. They move like pieces in a hand.</summary>
static class FigureMoves
{
    static readonly AnimatorCondition lives = new("Health", ConditionKind.Greater);
    static readonly StateBehaviour isHeard = new SendStateOnEnter("SetAudioState");

    /// <summary>A figure whose health nobody has set lives.</summary>
    public static readonly Dictionary<string, float> Defaults = new() { ["Health"] = 10 };

    public static AnimatorLayer[] Layers => [new("Body",
    [
        new("Idle", "Idle"), new("Walk", "Walk"), new("Victory", "Victory"), new("MenuIdle", "MenuIdle"),
        new("Dead", "Dead", Behaviours: [new ResetTriggerOnEnter("Resurrect"), isHeard]),
        Once("Entry"), Once("Attack"), Once("Spell"), Once("SpellBuff"), Once("Block"), Once("Hit"), Once("Resurrect"),
        new("Intro", "Intro", Next: "IntroIdle"), new("IntroIdle", "MenuIdle"),
    ],
    [
        new("Dead", "Resurrect", [AnimatorCondition.Trigger("Resurrect")]),
        new(null, "Dead", [AnimatorCondition.Trigger("Hit"), new("Health", ConditionKind.Less, 1)], Blend: 0.06f),
        new("Idle", "Dead", [new("Health", ConditionKind.Less, 1)]),
        Triggered("Play Entry", "Entry"), Triggered("Attack", "Attack"), Triggered("Spell", "Spell"), Triggered("SpellBuff", "SpellBuff"),
        Triggered("Block", "Block"), Triggered("Hit", "Hit"),
        .. While("Victory", "Idle", "Victory"), .. While("Walking", "Idle", "Walk"),
        new("Idle", "MenuIdle", [new("MenuIdle")]), new("Idle", "MenuIdle", [new("AnchorMenuIdle")]),
        new("MenuIdle", "Idle", [new("MenuIdle", ConditionKind.False), new("AnchorMenuIdle", ConditionKind.False)]),
        new("Idle", "Intro", [new("Intro")]), new("MenuIdle", "Intro", [new("Intro")]),
        new("Intro", "Idle", [new("Intro", ConditionKind.False)]), new("IntroIdle", "Idle", [new("Intro", ConditionKind.False)]),
    ])];

    static AnimatorState Once(string name) => new(name, name, Next: "Idle", Behaviours: [isHeard]);

    static AnimatorTransition Triggered(string trigger, string state) =>
        new(null, state, [AnimatorCondition.Trigger(trigger), lives], Blend: 0.06f);

    /// <summary>A state that lasts as long as the parameter is on.</summary>
    internal static AnimatorTransition[] While(string parameter, string from, string state) =>
        [new(from, state, [new(parameter)]), new(state, from, [new(parameter, ConditionKind.False)])];
}
