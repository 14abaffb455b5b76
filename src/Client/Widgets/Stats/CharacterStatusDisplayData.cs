namespace Ostrevan.Client;

/// <summary>Something that is on a character.</summary>
/// <param name="Duration">Turns; below 0 it stays.</param>
public sealed record CharacterStatusDisplayData(
    string Name, string Description, string IconAddress, string IconFrameAddress, string IconFrameMaskAddress, int Duration)
    : CharacterDisplayStatData(Name)
{
    /// <summary>Not for what has no set end, and yet may go.</summary>
    public bool TellsDuration { get; init; } = true;
}
