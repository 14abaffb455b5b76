using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>Answers the menus of the citadel.</summary>
public sealed class TavernRoomController : AnchorRoomController
{
    /// <summary>None before the room is entered.</summary>
    public ClientRoom_Tavern? TavernRoom => NetClientRoom as ClientRoom_Tavern;

    public override int RoomType => (int)Ostrevan.RoomType.Tavern;
    public override AnchorTabType CurrentTab => AnchorTabType.Tavern;

    static readonly ControllerEventTable events = new()
    {
        FollowerEvents.Table, BuildingScreens.Table, GoalScreens.Table,
        { ShowBounties, Acts.Open(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_DailyBounties) },
        { ShowSideQuest, Acts.Open<string>(MenuSystem.LayerType.Primary, SideQuestMenu.Address, role => new SideQuestMenu.InitData(role)) },
        { HideSideQuest, Acts.Close(MenuSystem.LayerType.Primary, SideQuestMenu.Address) },
        { StartSideQuestBattle, (call, wanted) => ((TavernRoomController)call.Controller).RequestStartSideQuestBattle(wanted) },
    };

    /// <summary>What the hub answers, too, is answered here in the citadel's way.</summary>
    public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
    {
        // Buttons and links name the follower behind the message.
        if (message.StartsWith(ShowBuilding.Name, StringComparison.Ordinal) && message.Split('_') is [_, var follower, ..])
            (message, data) = (ShowBuilding.Name, follower);
        if (!events.TryAnswer(new ControllerEvent(this, menu, message, data))) base.OnControllerEvent(menu, message, data);
    }

    void RequestStartSideQuestBattle(SideQuestBattleData wanted)
    {
        if (NetMember!.GetActiveHero()?.GetNextSideQuest(wanted.Follower) is { } quest) RequestStartQuestBattle(wanted.BattleId, quest);
    }

    private protected override SyncInfo StartStoryBattle(int battleId, QuestProgressResource quest) =>
        TavernRoom!.Do_RealtimeInstanceStart(battleId, quest);

    /// <param name="Follower">Its role.</param>
    public sealed record SideQuestBattleData(string Follower, int BattleId);
}
