using System.Text;

namespace Ostrevan;

/// <summary>Applies one of several changes, drawn with a chance that grows with the level of the chest.</summary>
public class ChangeWeightedRandomByChestLevel : ChangeSelection
{
    /// <summary>Set by whoever opens the chest.</summary>
    public int ChestLevel;

    public ChangeWeightedRandomByChestLevel(WeightedData<ResourceChange>[] possibleChanges) : base(possibleChanges) { }

    public ChangeWeightedRandomByChestLevel(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectWeightedResourceChangeArray(tokens)) { }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"ChestLevel\":{ChestLevel}");
        return base.StringifyJsonInner(stringBuilder);
    }

    public override T? As<T>() where T : class => this as T;

    protected override ResourceChange Choose(WeightedData<ResourceChange>[] possibleChanges, RNGoddess? rng)
    {
        if (ChestLevel < 1)
            throw new InvalidOperationException("Invalid Chest level for weighted data collection!");
        return possibleChanges.GetEntryData(rng!.rand() * (ChestLevel / 100f), out _);
    }
}
