using System.Globalization;
using System.Runtime.CompilerServices;

namespace Ostrevan.Game.Tests.Content;

/// <summary>Follows the references of one record. One that leads nowhere is noted with the file, the record and the
/// member that holds it.</summary>
sealed class RecordCheck(List<Fault> faults, string file, string record)
{
    /// <summary>The same record, or a part of it, under a name of its own.</summary>
    public RecordCheck Part(string name) => new(faults, file, $"{record}, {name}");

    public void One<T>(
        T? value, Known<T> known, [CallerArgumentExpression(nameof(value))] string member = "") where T : notnull
    {
        if (value == null || !known.Contains(value))
            Note(
                known.Kind, member,
                value is null or "" ? $"names no {known.Kind}" : $"there is no {known.Kind} {value}");
    }

    public void All<T>(
        IEnumerable<T>? values, Known<T> known, [CallerArgumentExpression(nameof(values))] string member = "")
        where T : notnull
    {
        foreach (var (i, value) in (values ?? []).Index())
            One(value, known, string.Create(CultureInfo.InvariantCulture, $"{member}[{i}]"));
    }

    /// <summary>A number below 1 and an empty text stand for none.</summary>
    public void Optional<T>(
        T? value, Known<T> known, [CallerArgumentExpression(nameof(value))] string member = "") where T : notnull
    {
        if (value is not (null or "" or < 1)) One(value, known, member);
    }

    public void That(bool isRight, string rule)
    {
        if (!isRight) faults.Add(new Fault("rule", file, record, rule));
    }

    void Note(string kind, string member, string problem) =>
        faults.Add(new Fault(kind, file, $"{record}, {MemberName(member)}", problem));

    /// <summary>Of "battle.EnemyIds" the part that stands in the file; of a call, its argument.</summary>
    static string MemberName(string expression)
    {
        var member = expression[(expression.LastIndexOf('(') + 1)..].TrimEnd(')');
        return member[(member.IndexOf('.') + 1)..].Replace("!", "").Replace("?", "").Replace(".Values", "");
    }
}
