/*
 * Lets the random helper complete the change first, then hands over to the inherited add, which
 * creates the child and fills it.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Adds a collectable whose description may be incomplete: what is missing is rolled.</summary>
public class ChangeObjectAddCollectable : ChangeObjectAdd
{
    public ChangeObjectAddCollectable() { }

    public ChangeObjectAddCollectable(string type, Queue<Token> tokens, RecipeParser parser)
        : base(type, tokens, parser) { }

    public override void Apply(ChangeContext context)
    {
        if (!ResourceCache.IsCollectableHash(Hash))
            throw new InvalidOperationException($"Not a collectable type: {ResourceType}!");
        // This must run before the base call, which applies the follow-on changes to the new
        // child.
        ResourceUtility.ProccessRandomCollectableRewards(this, context.Random!);
        base.Apply(context);
    }

    public override void Stringify(StringBuilder sb, bool forLogs) =>
        StringifyAs(nameof(ChangeObjectAddCollectable), sb, forLogs);
}
