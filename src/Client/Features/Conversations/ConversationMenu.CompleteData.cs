namespace Ostrevan.Client;

public partial class ConversationMenu
{
    /// <summary>What a finished talk tells whoever began it.</summary>
    /// <param name="StandingInfluences">How the hero's standing with each character moves.</param>
    /// <param name="TimePlayed">In seconds.</param>
    public readonly record struct ConversationCompleteData(
        Dictionary<string, int> StandingInfluences, int DialogueId, int TimePlayed, bool Skipped);
}
