/*
 * Holds the candidates and fixes one of them as ChosenChange; how it is picked is left to Choose
 * in the derived class. Apply chooses only if nothing is chosen yet, then lets the base class
 * apply the choice. Text for logs shows the choice, while other text and JSON list the candidates.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Selects one of several changes when it is first applied, and keeps to it.</summary>
public abstract class ChangeSelection : ChangeApplySelected, IPossibleResourceChangeList
{
    protected ChangeSelection() { }

    protected ChangeSelection(WeightedData<ResourceChange>[] possibleChanges) => PossibleChanges = possibleChanges;

    public virtual WeightedData<ResourceChange>[]? PossibleChanges { get; set; }

    IReadOnlyList<WeightedData<ResourceChange>> IPossibleResourceChangeList.PossibleChanges => PossibleChanges ?? [];

    public override ResourceChange Clone()
    {
        var copy = (ChangeSelection)base.Clone();
        // The entries are cloned one by one, so that the copy does not share them with this
        // selection.
        if (PossibleChanges != null) copy.PossibleChanges = Array.ConvertAll(PossibleChanges, entry => entry.Clone());
        return copy;
    }

    public override void Apply(ChangeContext context)
    {
        // A choice that is already there is applied as it is, even if the list of candidates is
        // empty by now. A second Apply therefore draws nothing.
        if (ChosenChange == null)
        {
            if (PossibleChanges is null or []) throw new InvalidOperationException("No possible changes");
            ChosenChange = Choose(PossibleChanges, context.Random);
        }
        base.Apply(context);
    }

    /// <summary>Whatever the outcome will be, it must be possible.</summary>
    public override bool Evaluate(ChangeContext context) =>
        Array.TrueForAll(PossibleChanges ?? [], entry => entry.Data.Evaluate(context));

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        if (forLogs)
        {
            base.Stringify(sb, forLogs);
            return;
        }
        sb.Append(Invariant, $"{{{ChangeType}, {DisplayArguments}, ");
        RecipeParser.Stringify((Array)(PossibleChanges ?? []), sb);
        sb.Append('}');
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(",\"PossibleChanges\":");
        RecipeParser.StringifyJson((Array)(PossibleChanges ?? []), stringBuilder);
        return false;
    }

    /// <summary>What a text tells about the outcome before it lists what is possible.</summary>
    protected virtual string DisplayArguments => "\"\"";

    /// <summary>
    /// Called with at least one candidate, and only while nothing is chosen. A null result makes
    /// the base class throw in Apply.
    /// </summary>
    protected abstract ResourceChange? Choose(WeightedData<ResourceChange>[] possibleChanges, RNGoddess? rng);
}
