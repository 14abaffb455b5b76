namespace Ostrevan.Client;

/// <summary>A battle.</summary>
public class ClientRoom_Instance : ClientRoom_PuzzleInstance<BattleInstance>
{
    public const int PLAYER_REVIVE_CODE_CONFIRM = 0;
    public const int PLAYER_REVIVE_CODE_REFUSE = 1;

    public ClientRoom_Instance(InstanceRoomStart start)
        : base(
            start, new BattleInstance(
                null, null, start.LuaManager, start.AssetManager, "", PuzzleInstance.MultiplayerModeType.Invalid, rngSeed: 0))
    {
        RefreshChestStars = start.RefreshData.UnpackFloat();
        Begin(start.RefreshData);
        Accept(Requests.StoryGoesOn);
        Accept(Requests.EnemiesDefeated);
        Accept(Requests.SingleBattleDone);
    }

    public BattleInstance BattleInstance => GetPuzzleInstance();
    public float RefreshChestStars { get; } = -1;
    public override int RoomType => (int)Ostrevan.RoomType.Instance;

    /// <summary>Whether the player has come with a row of victories, which a defeat ends.</summary>
    protected virtual bool IsRowAtStake => false;

    /// <param name="loss">What else is lost with the battle.</param>
    public string AddRow(string loss) => IsRowAtStake ? $"{loss.Localize()}\n{"[ROW_BEGINS_ANEW]".Localize()}" : loss;

    /// <summary>The server compares what the action has led to.</summary>
    public override void OnClientActionExecute(PuzzleInstanceAction action)
    {
        base.OnClientActionExecute(action);
        if (StepReport.Of(action, BattleInstance) is { } step) Tell(Requests.TellStep, step);
    }

    public void Do_SendGameStartEvent(int loadTimeInSeconds, string settingsDataJson) =>
        Tell(Requests.TellBattleStart, (loadTimeInSeconds, settingsDataJson));

    /// <returns>None when the hero stays down.</returns>
    public virtual SyncInfo<List<ResourceChange>>? Do_ConfirmPlayerReviveChoice(int playerReviveChoice)
    {
        if (playerReviveChoice == PLAYER_REVIVE_CODE_CONFIRM)
            return Change(Requests.Revive, Client.Member!.Gems);
        Tell(Requests.StayDown, default(ValueTuple));
        return null;
    }

    /// <summary>For battles with altars.</summary>
    protected SyncInfo<ValueTuple> SelectAltarPower(DungeonAltarType choosenAltar) => Request(Requests.ChooseAltar, choosenAltar);
}
