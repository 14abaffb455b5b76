namespace Ostrevan.Client;

/// <summary>A room in which the hero's story goes on.</summary>
public interface IStoryRoom
{
    Client Client { get; }

    /// <param name="influences">How the hero's standing with each character moves.</param>
    SyncInfo<List<ResourceChange>> Do_ConversationCompleted(
        QuestProgressResource questProgress, IReadOnlyDictionary<string, int>? influences, int dialogueId, bool conversationSkipped,
            int timePlayedInSeconds);

    /// <summary>The result is what the quest gives and what follows from it.</summary>
    SyncInfo<(List<ResourceChange> Rewards, List<ResourceChange> Following)> Do_AcceptQuestRewards(
        long questResourceId, int expectedQuestId);
}
