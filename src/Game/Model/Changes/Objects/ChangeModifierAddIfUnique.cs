namespace Ostrevan;

/// <summary>Adds a battle modifier to a string-array field that does not hold it yet.</summary>
public class ChangeModifierAddIfUnique : ChangeModifierAdd
{
    public ChangeModifierAddIfUnique() { }

    public ChangeModifierAddIfUnique(string type, Queue<Token> tokens, RecipeParser parser)
        : base(type, tokens, parser) { }

    protected override void DoAdd(
        StringArrayField stringArrayField, Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource,
        RNGoddess? rng, long date, bool capResource, object? sneakyObject) => throw new NotImplementedException();
}
