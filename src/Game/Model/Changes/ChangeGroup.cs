/*
 * Carries its changes in Then and has no field of its own, so applying and printing both work on
 * that list alone.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Bundles several changes where one is expected.</summary>
public class ChangeGroup : ResourceChange
{
    public ChangeGroup() { }

    public ChangeGroup(params ResourceChange[] then) => Then = then;

    public ChangeGroup(string type, Queue<Token> tokens, RecipeParser parser) =>
        Then = parser.ExpectResourceChangeArray(tokens);

    public override void Apply(ChangeContext context)
    {
        // The params constructor accepts zero arguments and leaves an empty array, so emptiness is
        // caught here, before base.Apply runs.
        if (Then is null or []) throw new InvalidOperationException("ChangeGroup has no changes?!");
        base.Apply(context);
    }

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append("{ChangeGroup, \"\", ");
        StringifyThen(sb, forLogs);
        sb.Append('}');
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => true;
}
