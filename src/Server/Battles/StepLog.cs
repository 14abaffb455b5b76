namespace Ostrevan.Server.Battles;

/// <summary>The steps of a game that were made here and that the player's side has not told of yet. It makes its moves first, but tells of
/// them before it tells what they have led to, so it is never ahead.</summary>
public sealed class StepLog
{
    readonly Queue<StepReport> steps = [];

    public void Add(StepReport step) => steps.Enqueue(step);

    /// <summary>Compares the next step with what the player's side tells.</summary>
    /// <returns>What differs, if anything.</returns>
    public string? FindDifference(StepReport there)
    {
        if (!steps.TryDequeue(out var here)) return $"{NameOf(there)} there alone";
        if (here.Step == there.Step) return null;
        var action = NameOf(here);
        var other = NameOf(there);
        if (action != other) return $"{action} here, {other} there";
        var (value, otherValue) = here.Values.Split(';').Zip(there.Values.Split(';')).FirstOrDefault(pair => pair.First != pair.Second);
        return value == null ? action : $"{action}: {value} here, {otherValue} there";
    }

    static string NameOf(StepReport step) => PuzzleInstanceAction.GetActionTypeFromHash(step.Step.Action);
}
