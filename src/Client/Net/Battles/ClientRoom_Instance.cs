namespace Ostrevan.Client;

/// <summary>A battle.</summary>
public class ClientRoom_Instance : ClientRoom_PuzzleInstance<BattleInstance>
{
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
        Tell(Requests.TellBattleStart, (loadTimeInSeconds, settingsDataJson));

    /// <returns>None when the hero stays down.</returns>
    public virtual SyncInfo? Do_ConfirmPlayerReviveChoice(int playerReviveChoice)
    {
        if (playerReviveChoice == PLAYER_REVIVE_CODE_CONFIRM)
            return Change(Requests.Revive, Client.Member!.Gems);
        Tell(Requests.StayDown, default(ValueTuple));
        return null;
    }

    protected override void ShowTimeOutWarning() => BattleInstance.ShowTimeOutWarning = true;

    /// <summary>For battles with altars.</summary>
    protected SyncInfo<ValueTuple> SelectAltarPower(DungeonAltarType choosenAltar) => Request(Requests.ChooseAltar, choosenAltar);
}
