namespace Ostrevan;

/// <summary>Adds a random amount to an int field.</summary>
public class ChangeIntAddRandom : ChangeIntAdd
{
    public int MinValue;
    public int MaxValue;

    protected ChangeIntAddRandom() { }

    public ChangeIntAddRandom(ResourceName type, int min, int max) : base(type, 0) => (MinValue, MaxValue) = (min, max);

    public ChangeIntAddRandom(string type, Queue<Token> tokens, RecipeParser parser)
        : this(type, parser.ExpectIntWithComma(tokens), parser.ExpectInt(tokens)) { }

    public override void Apply(ChangeContext context)
    {
        Value = DrawAmount(context.Parent, Hash, MinValue, MaxValue, context.Random!);
        base.Apply(context);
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
