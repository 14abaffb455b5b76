using System.Text;

namespace Ostrevan;

/// <summary>Applies one of several changes, drawn by weight.</summary>
public class ChangeWeightedRandom : ChangeApplySelected, IPossibleResourceChangeList
{
    public ChangeWeightedRandom() { }

    public ChangeWeightedRandom(WeightedData<ResourceChange>[] possibleChanges) => PossibleChanges = possibleChanges;

    public ChangeWeightedRandom(
        string? displayType, int displayAmount, WeightedData<ResourceChange>[] possibleChanges) : this(possibleChanges)
        => SetDisplayChange(displayType, displayAmount);

    public ChangeWeightedRandom(string type, Queue<Token> tokens, RecipeParser parser) =>
        throw new NotImplementedException();

    [BlobPack] public WeightedData<ResourceChange>[]? PossibleChanges { get; set; }

    IReadOnlyList<WeightedData<ResourceChange>> IPossibleResourceChangeList.PossibleChanges =>
        PossibleChanges ?? [];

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
