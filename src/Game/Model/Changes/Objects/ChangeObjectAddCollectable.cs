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
        bool capResource, object? sneakyObject)
    {
        if (!ResourceCache.IsCollectableHash(Hash))
            throw new InvalidOperationException($"Not a collectable type: {ResourceType}!");
        ResourceUtility.ProccessRandomCollectableRewards(this, rng!);
        base.Apply(member, kingdom, parentWrappedResource, rng, date, capResource, sneakyObject);
    }

    public override void Stringify(StringBuilder sb, bool forLogs) =>
        StringifyAs(nameof(ChangeObjectAddCollectable), sb, forLogs);
}
