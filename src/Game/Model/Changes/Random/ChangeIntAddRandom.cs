namespace Ostrevan;

/// <summary>Adds a random amount to an int field.</summary>
public class ChangeIntAddRandom : ChangeIntAdd
{
    public int MinValue;
    public int MaxValue;

    protected ChangeIntAddRandom() { }

    public ChangeIntAddRandom(string type, int min, int max) : this(ResourceCache.TypeHash[type], min, max) { }

    public ChangeIntAddRandom(int hash, int min, int max) : base(hash, 0) => (MinValue, MaxValue) = (min, max);

    public ChangeIntAddRandom(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectInt(tokens)) { }

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject)
    {
        Value = DrawAmount(parentWrappedResource, Hash, MinValue, MaxValue, rng!);
        base.Apply(member, kingdom, parentWrappedResource, rng, date, capResource, sneakyObject);
    }

    /// <summary>Draws nothing when the amount could not be added.</summary>
    internal static int DrawAmount(WrappedResource owner, int hash, int min, int max, RNGoddess rng)
    {
        if (max < min)
            throw new InvalidOperationException(string.Create(Invariant, $"Value range is invalid! ({min} - {max})"));
        owner.GetIntField(hash); // fails when the schema does not allow the field
        return rng.RangeInclusive(min, max);
    }
}
