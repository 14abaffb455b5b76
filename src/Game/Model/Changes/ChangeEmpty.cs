using System.Text;

namespace Ostrevan;

/// <summary>Stands for nothing where a recipe needs a change.</summary>
public class ChangeEmpty : ResourceChange
{
    public ChangeEmpty() { }

    public ChangeEmpty(string type, Queue<Token> tokens, RecipeParser parser) { }

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject)
    {
        if (Then is { Length: > 0 })
            throw new InvalidOperationException("Attempting to do something on an Empty Change object?");
        Applied = true;
    }

    public override bool Evaluate(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, long date) => true;

    public override void Stringify(StringBuilder sb, bool forLogs) => sb.Append("{ChangeEmpty, \"\", }");
}
