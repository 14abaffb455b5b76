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
        bool capResource, object? sneakyObject) => throw new NotImplementedException();
}
