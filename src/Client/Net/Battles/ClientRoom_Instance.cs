namespace Ostrevan.Client;

/// <summary>A battle.</summary>
public class ClientRoom_Instance : ClientRoom_PuzzleInstance<BattleInstance>
{
    public const string SYNC_NAME_ANALYTICS_GAME_START = "AnalyticsGameStart";
    public const string SYNC_NAME_ACCEPT_PLAYER_REVIVE = "AcceptPlayerRevive";
    public const string SYNC_NAME_DECLINE_PLAYER_REVIVE = "DeclinePlayerRevive";
    public const string SYNC_NAME_ACCEPT_ALTAR_POWER_CHOOSEN = "AltarPowerChoosen";
    public const string SYNC_NAME_UPDATED_ENEMIES_DEFEATED = "Instance_UpdateEnemiesDefeated";
    public const int PLAYER_REVIVE_CODE_CONFIRM = 0;
    public const int PLAYER_REVIVE_CODE_REFUSE = 1;

    public ClientRoom_Instance(InstanceRoomStart start)
        : base(
            start, new BattleInstance(
                null, null, start.LuaManager, start.AssetManager, "", PuzzleInstance.MultiplayerModeType.Invalid, rngSeed: 0))
    {
        RefreshChestStars = start.RefreshData.UnpackFloat();
        Begin(start.RefreshData);
        SyncAcceptRegister("Instance_UpdateQuestProgress", Accept_ChangeSet);
        SyncAcceptRegister(SYNC_NAME_UPDATED_ENEMIES_DEFEATED, Accept_ChangeSet);
        SyncAcceptRegister("Instance_UpdateSingleBattle", Accept_ChangeSet);
    }

    public BattleInstance BattleInstance => GetPuzzleInstance();
    public float RefreshChestStars { get; } = -1;
    public override int RoomType => (int)Ostrevan.RoomType.Instance;

    public void Do_SendGameStartEvent(int loadTimeInSeconds, string settingsDataJson) =>
        Tell(SYNC_NAME_ANALYTICS_GAME_START, loadTimeInSeconds, settingsDataJson);

    /// <returns>None when the hero stays down.</returns>
    public virtual SyncInfo? Do_ConfirmPlayerReviveChoice(int playerReviveChoice)
    {
        if (playerReviveChoice == PLAYER_REVIVE_CODE_CONFIRM)
            return Request(SYNC_NAME_ACCEPT_PLAYER_REVIVE, Do_Apply_Callback, Client.Member!.Gems);
        Tell(SYNC_NAME_DECLINE_PLAYER_REVIVE);
        return null;
    }

    protected override void ShowTimeOutWarning() => BattleInstance.ShowTimeOutWarning = true;

    /// <summary>For battles with altars.</summary>
    protected SyncInfo SelectAltarPower(DungeonAltarType choosenAltar) =>
        Request(SYNC_NAME_ACCEPT_ALTAR_POWER_CHOOSEN, Do_Generic_Callback, choosenAltar);
}
