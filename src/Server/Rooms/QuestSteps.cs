namespace Ostrevan.Server.Rooms;

/// <summary>What must come next in a quest.</summary>
static class QuestSteps
{
    /// <summary>What a player reads whose game lacks the talk.</summary>
    const int MissingConversation = 800000;

    /// <param name="step">The next one of the quest, which may be a battle, or rewards.</param>
    public static void RequireTalk(int step, int dialogueId)
    {
        if (!ConversationData.IsInIdRange(step) || dialogueId != step && dialogueId != MissingConversation)
            throw new RefusedException("[ERROR]");
    }

    /// <returns>The part that is done.</returns>
    public static ChapterPartQuestData RequireRewards(QuestProgressResource quest, int expectedQuestId)
    {
        var part = DataManager<ChapterQuestData>.Get(quest.QuestId)?.GetPart(quest.PartIndex);
        return quest.QuestId == expectedQuestId && quest.ProgressFlags != QuestData.InvalidProgress
            && part?.CanCollectRewards(quest.StepIndex) == true
            ? part : throw new RefusedException("[ERROR]");
    }
}
