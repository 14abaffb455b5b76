using System.Text;

namespace Ostrevan;

/// <summary>Holds when the record's timer has run out.</summary>
public class CheckTimerComplete : NamedChange
{
    public CheckTimerComplete() { }

    public CheckTimerComplete(ResourceName type) : base(type) { }

    public CheckTimerComplete(string type, Queue<Token> tokens, RecipeParser parser) : base(type) =>
        parser.ExpectString(tokens);

    public override bool Evaluate(ChangeContext context) =>
        context.Parent.GetResource(Hash) is TimerResource timer && timer.EndDate <= context.Date && base.Evaluate(context);

    public override void Stringify(StringBuilder sb, bool forLogs) =>
        sb.Append(Invariant, $"{{{ChangeType},\"{ResourceType}\", \"\"}}");

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"ResourceType\":\"{ResourceType}\"");
        return false;
    }
}
