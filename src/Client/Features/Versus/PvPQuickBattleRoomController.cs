namespace Ostrevan.Client;

/// <summary>Answers the menu of a quick duel.</summary>
public sealed class PvPQuickBattleRoomController : PvPRoomController
{
    public new ClientRoom_PvPQuickBattle? PvPRoom => base.PvPRoom as ClientRoom_PvPQuickBattle;
    public override int RoomType => (int)Ostrevan.RoomType.PvPQuickBattle;

    static readonly ControllerEventTable events = new()
    {
        DuelEvents, { (MenuMessage)MenuMessages.StartDuel, call => ((PvPQuickBattleRoomController)call.Controller).Start(call.Menu) },
    };

    private protected override ControllerEventTable? OwnEvents => events;

    void Start(VyrnMenu? menu) =>
        BeginDuel(menu, PvPRoom!.Do_PvPQuickBattleInstanceStart, $"{BattleData.Type.PvP}", "[QUICKBATTLE_NAME]");
}
