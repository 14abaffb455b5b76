namespace Tabletop;

/// <summary>The state machine that all figures share. They move like pieces in a hand; the clips stand in Figures/Moves.json.</summary>
public static class FigureMoves
{
    const string File = "Figures/Moves.json";

    public static AnimatorController Create(Content content)
    {
        var clips = new Dictionary<string, AnimationClip>();
        try
        {
            clips = ClipFile.Read(content.ReadText(File) ?? throw new FormatException("the file is missing"));
        }
        catch (Exception exception) when (exception is Newtonsoft.Json.JsonException or FormatException)
        {
            Log.Error($"{File}: {exception.Message}. Figures stand still.");
        }
        return new AnimatorController("Figure", [Body], clips);
    }

    static AnimatorLayer Body => new("Body",
    [
        new AnimatorState("Idle", "Idle"), new AnimatorState("Walk", "Walk"), new AnimatorState("Victory", "Victory"),
        new AnimatorState("Dead", "Dead"), Once("Entry"), Once("Attack"), Once("Spell"), Once("SpellBuff"), Once("Block"), Once("Hit"), Once("Resurrect"),
    ],
    [
        // A figure without a count of its health lives.
        new AnimatorTransition("Dead", "Resurrect", [AnimatorCondition.Trigger("Resurrect")]),
        Triggered("Play Entry", "Entry"), Triggered("Attack", "Attack"), Triggered("Spell", "Spell"), Triggered("SpellBuff", "SpellBuff"),
        Triggered("Block", "Block"), Triggered("Hit", "Hit"), Triggered("Die", "Dead"),
        new AnimatorTransition("Idle", "Victory", [new AnimatorCondition("Victory")]),
        new AnimatorTransition("Victory", "Idle", [new AnimatorCondition("Victory", ConditionKind.False)]),
        new AnimatorTransition("Idle", "Walk", [new AnimatorCondition("Walking")]),
        new AnimatorTransition("Walk", "Idle", [new AnimatorCondition("Walking", ConditionKind.False)]),
    ]);

    static AnimatorState Once(string name) => new(name, name, Next: "Idle");

    static AnimatorTransition Triggered(string trigger, string state) => new(null, state, [AnimatorCondition.Trigger(trigger)], Blend: 0.06f);
}
