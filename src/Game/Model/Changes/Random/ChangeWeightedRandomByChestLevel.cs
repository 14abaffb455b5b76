using System.Text;

namespace Ostrevan;

/// <summary>Applies one of several changes, drawn with a chance that grows with the level of the chest.</summary>
public class ChangeWeightedRandomByChestLevel : ChangeApplySelected, IPossibleResourceChangeList
{
    /// <summary>Set by whoever opens the chest.</summary>
    public int ChestLevel;

    public ChangeWeightedRandomByChestLevel(WeightedData<ResourceChange>[] possibleChanges) =>
        PossibleChanges = possibleChanges;

    public ChangeWeightedRandomByChestLevel(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectWeightedResourceChangeArray(tokens)) { }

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

    public override T? As<T>() where T : class => this as T;
}
