namespace Ostrevan.Client;

/// <summary>A menu with a story of its own, beside that of the hero.</summary>
interface IStoryMenu
{
    void EndTalk(ConversationMenu.ConversationCompleteData talk);
    void CollectRewards(QuestProgressResource quest, int questId, int partIndex);
}
