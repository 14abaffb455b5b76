using System.Text;

namespace Ostrevan;

/// <summary>Bundles several changes where one is expected.</summary>
public class ChangeGroup : ResourceChange
{
    public ChangeGroup() { }

    public ChangeGroup(ResourceChange then) : this([then]) { }

    public ChangeGroup(ResourceChange[] then) => Then = then;

    public ChangeGroup(string type, Queue<Token> tokens, RecipeParser parser) =>
        Then = parser.ExpectResourceChangeArray(tokens);

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject)
    {
        if (Then is null or []) throw new InvalidOperationException("ChangeGroup has no changes?!");
        base.Apply(member, kingdom, parentWrappedResource, rng, date, capResource, sneakyObject);
    }

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append("{ChangeGroup, \"\", ");
        StringifyThen(sb, forLogs);
        sb.Append('}');
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => true;
}
