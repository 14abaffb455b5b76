using System.Text;

namespace Ostrevan;

/// <summary>Applies the last of several changes whose weight the level of the chest reaches.</summary>
public class ChangeByGreaterThanOrEqualToChestLevel : ChangeApplySelected, IPossibleResourceChangeList
{
    /// <summary>Set by whoever opens the chest.</summary>
    public int ChestLevel;

    public ChangeByGreaterThanOrEqualToChestLevel(WeightedData<ResourceChange>[] possibleChanges) =>
        PossibleChanges = possibleChanges;

    public ChangeByGreaterThanOrEqualToChestLevel(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectWeightedResourceChangeArray(tokens)) { }

    /// <summary>The weights are the lowest levels of chests.</summary>
    public WeightedData<ResourceChange>[] PossibleChanges { get; set; }

    IReadOnlyList<WeightedData<ResourceChange>> IPossibleResourceChangeList.PossibleChanges => PossibleChanges;

    public override ResourceChange Clone() => throw new NotImplementedException();

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override bool Evaluate(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, long date) =>
        throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();
}
