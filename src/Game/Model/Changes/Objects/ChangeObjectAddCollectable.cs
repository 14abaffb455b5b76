using System.Text;

namespace Ostrevan;

/// <summary>Adds a collectable whose description may be incomplete: what is missing is rolled.</summary>
public class ChangeObjectAddCollectable : ChangeObjectAdd
{
    public ChangeObjectAddCollectable() { }

    public ChangeObjectAddCollectable(string type, Queue<Token> tokens, RecipeParser parser)
        : base(type, tokens, parser) { }

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject) => throw new NotImplementedException();

    public override void Stringify(StringBuilder sb, bool forLogs) =>
        StringifyAs(nameof(ChangeObjectAddCollectable), sb, forLogs);
}
