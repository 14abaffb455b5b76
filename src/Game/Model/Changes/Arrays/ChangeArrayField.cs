using System.Text;
using Newtonsoft.Json;

namespace Ostrevan;

/// <summary>Changes one array field of the record it is applied to.</summary>
public abstract class ChangeArrayField<T> : NamedChange
{
    /// <summary>What messages call the field.</summary>
    protected static readonly string Kind = default(T) switch
    {
        int => "Int Array",
        long => "Long Array",
        _ => "String Array",
    };

    protected ChangeArrayField() { }

    protected ChangeArrayField(ResourceName type) : base(type) { }

    /// <summary>What follows the name of the field in a text.</summary>
    protected abstract string Arguments { get; }

    /// <summary>What the change replaced when it was last applied; none for kinds that replace nothing.</summary>
    protected virtual string? Replaced => null;

    protected abstract string JsonMembers { get; }

    public override void Stringify(StringBuilder sb, bool forLogs)
    {
        sb.Append(Invariant, $"{{{ChangeType},\"{ResourceType}\",{Arguments}");
        if (forLogs && Replaced != null) sb.Append(Invariant, $"(,{Replaced})");
        sb.Append('}');
    }

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"ResourceType\":\"{ResourceType}\",{JsonMembers}");
        return false;
    }

    protected static string AsText(T? element) => element is string or null
        ? $"\"{RecipeParser.Stringify(element as string ?? "")}\""
        : string.Create(Invariant, $"{element}");

    protected static string AsJson(T? element) =>
        element is string or null ? JsonConvert.ToString(element as string ?? "") : AsText(element);

    protected static string AsList(T[] elements, Func<T, string> write) =>
        $"[{string.Join(',', elements.Select(write))}]";

    protected InvalidOperationException Fault(Member? member, string fault) =>
        new(string.Create(Invariant, $"[MID {member?.MemberId}] {ResourceType} {fault}"));
}
