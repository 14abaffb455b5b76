namespace Reltor;

/// <summary>The last value of a message, which may be left out.</summary>
public readonly record struct Optional<T>(T? Value) where T : class
{
    public static implicit operator Optional<T>(T? value) => new(value);
}
