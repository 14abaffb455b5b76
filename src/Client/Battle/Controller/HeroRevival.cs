namespace Ostrevan.Client;

/// <summary>What becomes of a hero who has fallen: among partners one gets up after a while, alone the player may pay for it.</summary>
sealed class HeroRevival(BattleGameController battle)
{
    const float SecondsBeforeQuestion = 0.25f;

    SyncInfo<List<ResourceChange>>? answer;

    float RespawnSeconds => battle.Game.RespawnTimeMs / 1000f;

    public void Begin() => battle.SetPlayerIncapacitated(RespawnSeconds, RevivePlayerAfterTime);

    /// <summary>What the others have done until then comes first, as it does on the server.</summary>
    void RevivePlayerAfterTime()
    {
        if (battle.IsCoOp) MecUtility.DoActionWhenFalse(battle, () => battle.HasPendingAction, () =>
        {
            if (!battle.IsGameOver && battle.PlayerCharacter.IsDead)
                battle.DoNetworkedAction(new BattleActionRevivePlayer(BattleActionRevivePlayer.ReviveType.Time, battle.Game));
        });
    }

    public void ShowTimer() => battle.UI.ReviveTimer.BeginShow(RespawnSeconds);

    /// <summary>Where nobody is left to fight, or the player has got up often enough, there is nothing to ask.</summary>
    public void Offer()
    {
        if (!battle.Game.CanBuyRevive) return;
        if (!battle.EnemyCharacter.IsDead || battle.GameInstance.GetNumEnemiesRemaining() > 0) AskSoon();
    }

    void AskSoon() => MecUtility.DoActionAfterDelay(battle, SecondsBeforeQuestion, AskWhenAllIsShown);

    void AskWhenAllIsShown()
    {
        if (battle.CurrentState != BaseGameState.PlayerIncapacitated) return;
        if (battle.HasPendingAction || battle.Busy || !battle.IsOwnersActiveMenu() || TutorialMenu.TutorialActive) AskSoon();
        else battle.Owner!.BeginPushChildMenu(
            AssetAddressConstants.Menu_RevivePlayerDialog, new RevivePlayerConfirmationMenu.InitData(OnRevivePlayerConfirmation));
    }

    /// <exception cref="InvalidOperationException">The server has not answered the last choice yet.</exception>
    public void OnRevivePlayerConfirmation(MessageDialog.Result result)
    {
        const int yes = ClientRoom_Instance.PLAYER_REVIVE_CODE_CONFIRM, no = ClientRoom_Instance.PLAYER_REVIVE_CODE_REFUSE;
        if (answer?.GetComplete() == false) throw new InvalidOperationException("trying to dupe revive choice!");
        if (result == MessageDialog.Result.Accept)
            battle.Choose((ClientRoom_Instance room) => answer = room.Do_ConfirmPlayerReviveChoice(yes), AskSoon);
        else (battle.InstanceMenuController?.ClientGameRoom as ClientRoom_Instance)?.Do_ConfirmPlayerReviveChoice(no);
    }
}
