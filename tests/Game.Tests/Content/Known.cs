namespace Ostrevan.Game.Tests.Content;

/// <summary>Everything of one kind that records can refer to.</summary>
sealed record Known<T>(string Kind, IEnumerable<T> Values) where T : notnull
{
    readonly HashSet<T> _values = [.. Values];

    public bool Contains(T value) => _values.Contains(value);
}
