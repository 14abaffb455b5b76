using EndOfTalk = Ostrevan.Client.ConversationMenu.ConversationCompleteData;

namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // Adventures. A step is named by its node and its place there.

    public static readonly MenuMessage<(int Node, int Step, string Battle)> StartStepBattle = new("Adventure_DoNodeStep_BattleAction");
    public static readonly MenuMessage<(int Node, int Step)> UnlockBlocker = new("Adventure_DoNodeStep_BlockerAction");
    public static readonly MenuMessage<(int Node, int Step)> PassPortal = new("Adventure_DoNodeStep_PortalAction");
    public static readonly MenuMessage<(int Node, int Step)> UnlockDateBlocker = new("Adventure_DoNodeStep_DateBlockerAction");

    /// <summary>A product below 0 leaves the merchant.</summary>
    public static readonly MenuMessage<(int Node, int Step, int Product, int Count)> DealWithMerchant = new(
        "Adventure_DoNodeStep_MerchantAction");
    public static readonly MenuMessage<(int Node, int Step, int Choice)> CollectStepReward = new("DoRewardNodeStepAction");
    public static readonly MenuMessage<(int Node, int Step, EndOfTalk Talk)> EndStepTalk = new("OnConversationEnd");
    public static readonly MenuMessage<(int Slot, bool OverwritesRun)> StartAdventureEvent = new("StartEventAdventureAtDifficulty");
    public static readonly MenuMessage ReviveInAdventure = new("ReviveWithGems");
}
