namespace Ostrevan;

/// <summary>What a change is applied to, and what it may use.</summary>
/// <param name="Member">None when a kingdom is changed.</param>
/// <param name="Kingdom">None when an account is changed.</param>
/// <param name="Parent">The resource that the change acts on.</param>
/// <param name="Date">The time of the change set, in seconds.</param>
public readonly record struct ChangeContext(Member? Member, Kingdom? Kingdom, WrappedResource Parent, long Date)
{
    public RNGoddess? Random { get; init; }

    /// <summary>Whether additions stop at the owner's caps.</summary>
    public bool CapResource { get; init; }

    /// <summary>Handed to the persistence hooks of everything that is written.</summary>
    public object? Storage { get; init; }

    public ChangeContext At(WrappedResource parent) => this with { Parent = parent };
}
