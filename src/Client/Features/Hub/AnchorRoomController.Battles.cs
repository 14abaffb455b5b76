using System.Globalization;

namespace Ostrevan.Client;

public partial class AnchorRoomController
{
    /// <summary>The battle that an event's name ends with; the story's first one when it names none.</summary>
    public static int GetBattleId(string message)
    {
        if (message.Split(EventMessage.BattleToken) is [_, var id, ..] && int.TryParse(id, CultureInfo.InvariantCulture, out var battleId))
            return battleId;
        Debug.LogWarning("Failed to parse a battle is from message string: " + message);
        return BattleData.BASE_BATTLE_ID;
    }

    /// <summary>Shows the next step of the story while the battle loads.</summary>
    protected void RequestStartQuestBattle(int battleId, QuestProgressResource questProgress)
    {
        var (questId, progressFlags) = (questProgress.QuestId, questProgress.ProgressFlags);
        StoryQuestDataManager.GetNextStoryQuestProgress(ref questId, ref progressFlags, recurrsive: false);
        var name = LocalizationCodesUtility.QuestChapterPartName(questId, QuestData.GetPartIndexByFlag(progressFlags));
        BattleStart.Begin(
            this, () => AnchorRoom!.Do_RealtimeInstanceStart(battleId, questProgress), CloseConversation,
            BattleLoadingMenu.InitData.CreateInitData(battleId, -1, -1, BattleData.Type.Regular, name));
    }

    static void CloseConversation(MenuSystem primary)
    {
        if (primary.TryGetMenu<ConversationMenu>(out var conversation)) conversation.CloseMenu();
    }
}
