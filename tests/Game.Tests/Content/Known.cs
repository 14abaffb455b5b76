namespace Ostrevan.Game.Tests.Content;

/// <summary>Everything of one kind that records can refer to.</summary>
/// <param name="IsDerived">Whether something exists that is not among the values.</param>
sealed record Known<T>(string Kind, IEnumerable<T> Values, Func<T, bool>? IsDerived = null) where T : notnull
{
    readonly HashSet<T> _values = [.. Values];

    public bool Contains(T value) => _values.Contains(value) || IsDerived?.Invoke(value) == true;
}
