/*
 * Picks an outcome by threshold instead of by chance: the weights serve as minimum chest levels,
 * and the random source is not used. ChestLevel must be set before Apply.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Applies the last of several changes whose weight, a level, the chest reaches.</summary>
public class ChangeByGreaterThanOrEqualToChestLevel : ChangeSelection
{
    /// <summary>Set by whoever opens the chest.</summary>
    public int ChestLevel;

    public ChangeByGreaterThanOrEqualToChestLevel(WeightedData<ResourceChange>[] possibleChanges)
        : base(possibleChanges) { }

    public ChangeByGreaterThanOrEqualToChestLevel(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectWeightedResourceChangeArray(tokens)) { }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        base.StringifyJsonInner(stringBuilder);
        stringBuilder.Append(Invariant, $",\"ChestLevel\":{ChestLevel}");
        return false;
    }

    protected override ResourceChange? Choose(WeightedData<ResourceChange>[] possibleChanges, RNGoddess? rng)
    {
        if (ChestLevel < 1) throw new InvalidOperationException("Chest level not set!");
        // With weights 1, 5 and 10, level 7 picks the entry of 5. The array order decides, so
        // thresholds must rise. If none is reached the result is null, and Apply throws.
        return Array.FindLast(possibleChanges, entry => entry.Weight <= ChestLevel)?.Data;
    }
}
