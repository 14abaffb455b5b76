namespace Ostrevan.Game.Tests.Content;

/// <summary>Something in a content file that its author should look at.</summary>
/// <param name="Kind">What is missing, such as "character" or "script"; "rule" for anything else.</param>
sealed record Fault(string Kind, string File, string Place, string Message)
{
    public override string ToString() => $"{File}, {Place}: {Message}";
}
