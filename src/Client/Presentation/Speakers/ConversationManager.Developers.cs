namespace Ostrevan.Client;

// What developers set to try out a conversation.
public sealed partial class ConversationManager
{
    /// <summary>The next conversation is a trial. All else here only counts then.</summary>
    public bool IsFromCheatMenu { get; set; }

    /// <summary>Tells during each line how its characters are to look.</summary>
    public bool ShowDebugText { get; set; }
    public string DebugText { get; set; } = "";

    /// <summary>Goes on by itself, and gives the first answer to everything.</summary>
    public bool CheatMenuAutoAdvance { get; set; }

    // Where in the story it would be held.

    public int CheatMenuChapterIndex { get; set; }
    public int CheatMenuPartIndex { get; set; }
    public int CheatMenuStepIndex { get; set; }

    /// <summary>Where the next conversation takes place.</summary>
    public int FindEnvironment()
    {
        if (!IsFromCheatMenu) return CachedEnvironmentId >= 0 ? CachedEnvironmentId : StructureController.GetCurrentEnvironmentId();
        QuestData.CalculateQuestIdFromValues(CheatMenuChapterIndex, CheatMenuPartIndex, 0, out var questId, out var progressFlags);
        return StructureController.GetEnvironmentId(questId, progressFlags, CheatMenuStepIndex);
    }
}
