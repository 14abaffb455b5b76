namespace Ostrevan.Client;

/// <summary>A battle. The server has one copy of it and this room another; both make the same actions.</summary>
public class ClientRoom_Instance : ClientRoom, IPuzzleRoom<BattleInstance>
{
    public const string SYNC_NAME_ANALYTICS_GAME_START = "AnalyticsGameStart";
    public const string SYNC_NAME_ACCEPT_PLAYER_REVIVE = "AcceptPlayerRevive";
    public const string SYNC_NAME_DECLINE_PLAYER_REVIVE = "DeclinePlayerRevive";
    public const string SYNC_NAME_ACCEPT_ACTION_EXECUTE = "Instance_ActionExecute";
    public const string SYNC_NAME_ACTION_LOG = "Instance_ActionLog";
    public const int PLAYER_REVIVE_CODE_CONFIRM = 0;
    public const int PLAYER_REVIVE_CODE_REFUSE = 1;

    /// <param name="refreshData">What follows the battle's type and mode.</param>
    public ClientRoom_Instance(Client client, long roomId, Blob refreshData, LuaManager luaManager, ITextAssets scripts)
        : base(client, roomId)
    {
        BattleInstance = new BattleInstance(
            null, null, luaManager, scripts, "", PuzzleInstance.MultiplayerModeType.Invalid, rngSeed: 0)
        {
            OnClientSequencedActionExecute = OnClientSequencedActionExecute,
            OnClientActionExecute = OnClientActionExecute,
        };
        DeepActionLogging = refreshData.UnpackBool();
        var start = refreshData.UnpackObject<PuzzleInstanceAction>();
        RefreshChestStars = refreshData.UnpackFloat();
        AlreadyComplete = refreshData.UnpackBool();
        if (AlreadyComplete)
        {
            GameResultWasVictory = refreshData.UnpackBool();
            BattleInstance.RegisterGameRewards(UnpackRewards(refreshData));
        }
        if (start is not PuzzleInstanceAction_Reset) throw new InvalidOperationException("expected reset action");
        BattleInstance.QueueAction(start);
        RegisterPushes();
    }

    public BattleInstance BattleInstance { get; }
    public float RefreshChestStars { get; }

    /// <summary>The battle had ended before the player came back to it.</summary>
    public bool AlreadyComplete { get; }

    /// <summary>Tells only of a battle that is complete already.</summary>
    public bool GameResultWasVictory { get; }

    /// <summary>Whether the server wants to hear of every action that is made here.</summary>
    public bool DeepActionLogging { get; }
    public override int RoomType => (int)Ostrevan.RoomType.Instance;

    PuzzleGame? OwnGame => BattleInstance.GetPuzzleGameByMemberId(Client.Member!.MemberId);

    /// <summary>In some battles together only the server decides what happens next.</summary>
    bool IsServerAhead => GameVariables.Inst.ServerAuthoritativeCoop && BattleInstance.Coop;

    public BattleInstance GetPuzzleInstance() => BattleInstance;

    public void Do_ActionExecute(PuzzleInstanceAction puzzleInstanceAction)
    {
        Request(SYNC_NAME_ACCEPT_ACTION_EXECUTE, Do_Generic_Callback, puzzleInstanceAction);
        if (!IsServerAhead) BattleInstance.QueueAction(puzzleInstanceAction);
    }

    public virtual string GetRetreatString() => "[RETREAT_CONFIRM]";

    public void Do_SendGameStartEvent(int loadTimeInSeconds, string settingsDataJson) =>
        Tell(SYNC_NAME_ANALYTICS_GAME_START, loadTimeInSeconds, settingsDataJson);

    /// <returns>None when the hero stays down.</returns>
    public SyncInfo? Do_ConfirmPlayerReviveChoice(int playerReviveChoice)
    {
        if (playerReviveChoice == PLAYER_REVIVE_CODE_CONFIRM)
            return Request(SYNC_NAME_ACCEPT_PLAYER_REVIVE, Do_Apply_Callback, Client.Member!.Gems);
        Tell(SYNC_NAME_DECLINE_PLAYER_REVIVE);
        return null;
    }

    /// <summary>An action of another player takes its place among the own ones; the server learns where.</summary>
    int OnClientSequencedActionExecute(PuzzleGameAction action)
    {
        if (OwnGame is not { } game) return 0;
        if (action.PuzzleGameId == game.PuzzleGameId) return game.PuzzleGameId;
        var seed = game.GameRNGoddess.GetNextSeed();
        var copy = new PuzzleGameAction_SequencedExecute(game, action.PuzzleGameId, action.SequentialId);
        Tell(SYNC_NAME_ACCEPT_ACTION_EXECUTE, copy);
        if (!IsServerAhead) BattleInstance.QueueAction(copy);
        var nextSeed = game.GameRNGoddess.GetNextSeed();
        return seed == nextSeed
            ? game.PuzzleGameId
            : throw new InvalidOperationException($"RNG Seed updated after sequenced execute! {seed} -> {nextSeed} {action.GetType().Name}");
    }

    void OnClientActionExecute(PuzzleInstanceAction action)
    {
        if (!DeepActionLogging) return;
        var gameAction = action as PuzzleGameAction;
        Tell(SYNC_NAME_ACTION_LOG, action.Stringify(0), action.ActionType, gameAction?.PuzzleGameId ?? 0, gameAction?.SequentialId ?? 0);
    }

    // What the server tells of the battle.

    public const string SYNC_NAME_TIMEOUT_WARNING = "Instance_TimeoutWarning";
    public const string SYNC_NAME_UPDATED_ENEMIES_DEFEATED = "Instance_UpdateEnemiesDefeated";

    protected virtual PuzzleGameRewards UnpackRewards(Blob blob) => blob.UnpackObject<PuzzleGameRewards>();

    protected virtual void Accept_UpdateResources(int syncId, Blob message)
    {
        var rewards = UnpackRewards(message);
        foreach (var changes in new[] { rewards.BattleRewards, rewards.LevelUpRewards, rewards.ChestRewards, rewards.MerchantVaultRewards })
            if (changes != null) Client.Member!.ApplyChangeSet(changes);
        BattleInstance.RegisterGameRewards(rewards);
    }

    protected void Accept_ChangeSet(int syncId, Blob message) => Client.ApplyChanges(message);

    void RegisterPushes()
    {
        SyncAcceptRegister(SYNC_NAME_ACCEPT_ACTION_EXECUTE, Accept_ActionExecute);
        SyncAcceptRegister("Instance_UpdateResources", Accept_UpdateResources);
        SyncAcceptRegister("Instance_UpdateQuestProgress", Accept_ChangeSet);
        SyncAcceptRegister(SYNC_NAME_UPDATED_ENEMIES_DEFEATED, Accept_ChangeSet);
        SyncAcceptRegister("Instance_UpdateSingleBattle", Accept_ChangeSet);
        SyncAcceptRegister(SYNC_NAME_TIMEOUT_WARNING, (_, _) => BattleInstance.ShowTimeOutWarning = true);
    }

    /// <summary>The next enemy steps up once this side has agreed to it.</summary>
    void Accept_ActionExecute(int syncId, Blob message)
    {
        var action = message.UnpackObject<PuzzleInstanceAction>();
        BattleInstance.QueueAction(action);
        if (action is BattleActionQueuePlayerEnemy next && OwnGame is BattleGame game && next.PuzzleGameId == game.PuzzleGameId)
            Do_ActionExecute(new BattleActionSetPlayerEnemy(game));
    }
}
