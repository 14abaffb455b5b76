using EndOfTalk = Ostrevan.Client.ConversationMenu.ConversationCompleteData;

namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // The story, and what the hub has on some days.

    public static readonly MenuMessage ShowStoryMap = new("ShowStoryMapMenu");
    public static readonly MenuMessage<EndOfTalk> EndTalk = new("OnConversationEnd");
    public static readonly MenuMessage ShowBounties = new("ShowDailyBounties");

    /// <summary>With the next step of the prologue; −1 after the last one.</summary>
    public static readonly MenuMessage<int> ProceedPrologue = new("Progress");

    // Other battles. A chapter is named by its quest.

    public static readonly MenuMessage<int> SetBattleDifficulty = new("SetBattleDifficulty");
    public static readonly MenuMessage<(int Chapter, int Battle, int Difficulty)> StartDungeon = new("StartDungeonBattle");
    public static readonly MenuMessage<(int Chapter, int Difficulty)> StartSkirmish = new("StartSkirmish");
    public static readonly MenuMessage<(int Slot, BattleData.Type Type)> StartChallenge = new("StartChallengeBattle");
    public static readonly MenuMessage<HuntProgressResource> StartHuntBattle = new("StartHuntBattle");
    public static readonly MenuMessage<long> ShowTourneyRewards = new("ViewTourneyRewards");

    // Answered, but no menu sends this.

    public static readonly MenuMessage<PlayerDungeonSettings> SetDungeonDifficulty = new("SetDungeonDifficulty");
}
