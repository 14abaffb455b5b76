/*
 * Negates the joint result of the checks held in Then, which it also prints as its only content.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Holds when not all of its checks hold.</summary>
public class CheckNot : ResourceChange
{
    public CheckNot() { }

    public CheckNot(ResourceChange check) : this([check]) { }

    public CheckNot(ResourceChange[] checks) => Then = checks;

    public CheckNot(string type, Queue<Token> tokens, RecipeParser parser)
        : this(parser.ExpectResourceChangeArray(tokens)) { }

    /// <summary>
    /// The whole result is inverted, not each check: if one of two checks passes and the other
    /// fails, this holds.
    /// </summary>
    public override bool Evaluate(ChangeContext context) => !base.Evaluate(context);

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append("{CheckNot,\"\",");
        StringifyThen(sb, forLogs);
        sb.Append("} ");
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder) => true;
}
