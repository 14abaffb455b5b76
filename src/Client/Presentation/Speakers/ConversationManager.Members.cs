using System.Globalization;

namespace Ostrevan.Client;

// The members of a kingdom, as its list shows them.
public sealed partial class ConversationManager
{
    static string KeyOf(long memberId) => memberId.ToString(CultureInfo.InvariantCulture);

    public ConversationCharacterRenderer? FindMember(long memberId) => Find(KeyOf(memberId));

    /// <summary>Who has a stage keeps it. It may still be empty when that is told.</summary>
    public void LoadCharacter(string fileBase, int skinId, long memberId, Action<ConversationCharacterRenderer>? onComplete)
    {
        if (FindMember(memberId) is { } known) onComplete?.Invoke(known);
        else AddStage(KeyOf(memberId), "PF_RosterCharacterRenderer").LoadCharacterForRoster(fileBase, skinId, onComplete);
    }
}
