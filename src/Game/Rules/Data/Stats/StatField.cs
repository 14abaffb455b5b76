namespace Ostrevan;

/// <summary>One field of <see cref="CharacterStats"/>.</summary>
public abstract class StatField(string name, int length)
{
    public string Name { get; } = name;

    /// <summary>The length of an array, 0 for a single number.</summary>
    public int Length { get; } = length;
}

public sealed class StatField<T>(string name, StatField<T>.Reference of, int length = 0) : StatField(name, length)
{
    public delegate ref T Reference(CharacterStats stats);

    /// <summary>The field in a block of stats, to read or to change.</summary>
    public Reference Of { get; } = of;
}
