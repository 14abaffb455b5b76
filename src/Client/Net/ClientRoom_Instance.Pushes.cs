namespace Ostrevan.Client;

// What the server tells of the battle.
public partial class ClientRoom_Instance
{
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
