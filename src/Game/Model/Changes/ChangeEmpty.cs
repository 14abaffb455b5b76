/*
 * Does nothing when applied except mark itself as applied, and holds whenever it is evaluated.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Stands for nothing where a recipe needs a change.</summary>
public class ChangeEmpty : ResourceChange
{
    public ChangeEmpty() { }

    public ChangeEmpty(string type, Queue<Token> tokens, RecipeParser parser) { }

    public override void Apply(ChangeContext context)
    {
        // A null or empty Then passes; follow-on changes are refused because this override does
        // not call base.Apply and would drop them.
        if (Then is { Length: > 0 })
            throw new InvalidOperationException("Attempting to do something on an Empty Change object?");
        Applied = true;
    }

    public override bool Evaluate(ChangeContext context) => true;

    public override void Stringify(StringBuilder sb, bool forLogs) => sb.Append("{ChangeEmpty, \"\", }");
}
