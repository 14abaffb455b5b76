namespace Ostrevan.Client;

// From the end of the game to the way out of it.
public sealed partial class MinigameGameController
{
    const float BattleEndBoardPartsFadeOutDuration = 0.25f;

    TaskHandle resultsShown;
    bool areRewardsShown;

    void EndGame(bool isVictory)
    {
        BoardCanvasController.BeginFade(BoardCanvasController.Alpha, 0, BoardFadeSeconds);
        MecUtility.DoActionAfterDelay(this, SecondsBeforeOverlayFades, () =>
            BoardOverlayCanvasController.BeginFade(BoardOverlayCanvasController.Alpha, 0, BoardFadeSeconds));
        GameVictory = isVictory;
        ChangeState(BaseGameState.GameComplete);
    }

    protected override void GameComplete_OnEnter()
    {
        base.GameComplete_OnEnter();
        UI.EffectsArea.Object.SetActive(false);
        MessageDialog.DismissDialog(tag: BattleGameController.RETREAT_MESSAGE_DIALOG_TAG);
        AudioManager.SetState("BattleWinLoss", GameVictory ? "Win" : "Loss");
        areRewardsShown = false;
    }

    protected override void GameComplete_Update()
    {
        if (areRewardsShown || GameInstance.GameRewards == null) return;
        areRewardsShown = true;
        GameNotificationMenu.EnableNotificationContext(GameNotificationContext.EnemyDefeated);
        resultsShown = Engine.Tasks.StartSingle(ShowResultsAsync(), resultsShown, SingleRule.Keep, under: Object);
    }

    IEnumerator<Wait> ShowResultsAsync()
    {
        BoardPartsControllers.BeginFade(0, BattleEndBoardPartsFadeOutDuration, () => UI.SetBoardActive(false));
        Stage.Object.GetComponentInChildren<GemTray>(includeInactive: true)?.Object.SetActive(false);
        Send(MenuMessages.ClosePages);
        var (isOver, wantsRewards) = (false, false);
        yield return Wait.For(Owner!.BeginPushChildMenu(
            BattleGameController.ResultMenu, new GameResultMenu.InitData(GameVictory, () => isOver = true, () => wantsRewards = true)));
        yield return Wait.Until(() => isOver || wantsRewards || Owner!.CurrentMenu == this, mayLast: true);

        var rewards = GameInstance.GameRewards?.ToList() ?? [];
        var best = BattleGameController.TakeBest(rewards);
        if (GameInstance.ChestRewards is { Count: > 0 } && rewards.HasChest())
            Debug.LogError($"We have a chest object but also chest rewards?! Minigame Id: {GetCurrentMinigameData?.Id}");
        // The best of the rewards alone is something to show too.
        if (rewards.Count > 0 || best != null || GameInstance.LevelUpRewards is { Count: > 0 }
            || GameInstance.ChestRewards is { Count: > 0 })
        {
            Owner!.BeginPushChildMenu(BattleGameController.RewardsMenu, new RewardListGameResultMenu.InitData(
                rewards, GameInstance.LevelUpRewards, GameInstance.ChestRewards, GameInstance.MerchantVaultRewards,
                onCloseOverride: CloseMenuWithLoadingScreen, scoreChange: best));
            yield break;
        }
        yield return Wait.Until(() => isOver || Owner!.CurrentMenu == this, mayLast: true);
        CloseMenuWithLoadingScreen();
    }

    static void CloseMenuWithLoadingScreen() => StructureController.BeginLeaveGame(AssetAddressUtility.DungeonBackground(0));
}
