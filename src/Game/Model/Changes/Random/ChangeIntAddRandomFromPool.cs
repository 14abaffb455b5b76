using System.Text;

namespace Ostrevan;

/// <summary>Adds a number of units, each of a resource drawn from a pool.</summary>
public class ChangeIntAddRandomFromPool : ResourceChange, IPossibleResourceChangeList
{
    [BlobPack] public int Value;
    [BlobPack] public WeightedData<string>[]? PossibleResources;

    public ChangeIntAddRandomFromPool() { }

    public ChangeIntAddRandomFromPool(string? displayType, int value, WeightedData<string>[] resourcePool)
    {
        if (!string.IsNullOrEmpty(displayType)) DisplayChange = new ChangeIntAdd(displayType, value);
        (PossibleResources, Value) = (resourcePool, value);
    }

    public ChangeIntAddRandomFromPool(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectWeightedStringArray(tokens)) =>
        Then = parser.SoftExpectNext(tokens, parser.ExpectResourceChangeArray);

    /// <summary>What to show until the resources are drawn.</summary>
    [BlobPack] public ChangeIntAdd? DisplayChange { get; set; }

    public IReadOnlyList<WeightedData<ResourceChange>> PossibleChanges => throw new NotImplementedException();

    ResourceChange? IPossibleResourceChangeList.DisplayChange => DisplayChange;

    public virtual string ResourceType => DisplayChange?.ResourceType ?? "";

    public virtual int Hash => DisplayChange?.Hash ?? 0;

    public override bool IsRandomChange() => true;

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) => throw new NotImplementedException();

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => throw new NotImplementedException();
}
