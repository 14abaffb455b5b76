namespace Ostrevan.Server.Rooms;

/// <summary>What must come next in a quest.</summary>
static class QuestSteps
{
    /// <summary>What a player reads whose game lacks the talk.</summary>
    const int MissingConversation = 800000;

    /// <summary>-1 where rewards are next.</summary>
    public static int Find(int questId, int progressFlags)
    {
        var steps = DataManager<ChapterQuestData>.Get(questId)?.GetPart(QuestData.GetPartIndexByFlag(progressFlags))?.Steps ?? [];
        var step = QuestData.GetStepIndexByFlag(progressFlags);
        return step < steps.Length ? steps[step] : -1;
    }

    /// <param name="step">The next one of the quest.</param>
    public static void RequireTalk(int step, int dialogueId)
    {
        if (step != dialogueId && !(dialogueId == MissingConversation && ConversationData.IsInIdRange(step)))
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
