namespace Ostrevan.Server.Battles;

/// <summary>Compares the steps of the two sides of a game, one after the other. Either side may be ahead.</summary>
public sealed class StepLog
{
    readonly Queue<StepReport> made = [], told = [];

    /// <summary>Notes a step that was made here.</summary>
    public void Add(StepReport step) => made.Enqueue(step);

    /// <summary>Takes a step as the player's side tells it.</summary>
    /// <returns>The first difference, or none as far as both sides have come.</returns>
    public string? FindDifference(StepReport step)
    {
        told.Enqueue(step);
        while (made.Count > 0 && told.Count > 0)
            if (made.Dequeue() is var here && told.Dequeue() is var there && here.Step != there.Step) return Describe(here, there);
        return null;
    }

    static string Describe(StepReport here, StepReport there)
    {
        var (action, other) = (NameOf(here), NameOf(there));
        if (action != other) return $"{action} here, {other} there";
        var (value, otherValue) = here.Values.Split(';').Zip(there.Values.Split(';')).FirstOrDefault(pair => pair.First != pair.Second);
        return value == null ? action : $"{action}: {value} here, {otherValue} there";
    }

    static string NameOf(StepReport step) => PuzzleInstanceAction.GetActionTypeFromHash(step.Step.Action);
}
