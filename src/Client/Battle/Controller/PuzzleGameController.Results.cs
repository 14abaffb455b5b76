namespace Ostrevan.Client;

// The end of the game, and the way out of it.
public abstract partial class PuzzleGameController<TPuzzleGame, TPuzzleInstance>
{
    bool areRewardsShown;

    private protected abstract GameResults Results { get; }
    protected virtual bool IsLoserDown => true;

    protected virtual void GameComplete_OnEnter()
    {
        GameUI.EffectsArea.Object.SetActive(false);
        MessageDialog.DismissDialog(tag: BattleGameController.RETREAT_MESSAGE_DIALOG_TAG);
        AudioManager.SetState("BattleWinLoss", GameVictory ? "Win" : "Loss");
        // Another game may begin before this one is left.
        AudioManager.isBattlePlaying = false;
    }

    /// <summary>The results come when the rewards are there and the loser lies down.</summary>
    protected virtual void GameComplete_Update()
    {
        if (areRewardsShown || GameInstance.GameRewards == null || !IsLoserDown) return;
        areRewardsShown = true;
        GameNotificationMenu.EnableNotificationContext(GameNotificationContext.EnemyDefeated);
        Engine.Tasks.Start(Results.ShowAsync(GameVictory), under: Object);
    }

    protected virtual void GameComplete_OnExit() { }

    /// <summary>Partners may win while the player reads. The game waits below, and would show it only afterwards.</summary>
    internal void CloseAtEnd(VyrnMenu menu) => MecUtility.DoActionWhenTrue(
        menu, GameInstance.HasActionQueued<PuzzleInstanceAction_GameResult>, () =>
        {
            if (MenuSystem.Get(MenuSystem.LayerType.Popup)?.CurrentMenu is HowToMenu or CharacterPreviewDetailedMenu)
                MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu!.CloseMenu();
            menu.CloseMenu();
        }, mayLast: true);

    protected void OfferRetreat()
    {
        if (NetClient?.Member?.GetActiveHero() != null && !GameInstance.Complete) AskForRetreat();
    }

    /// <summary>The automatic player waits for the answer.</summary>
    internal void AskForRetreat()
    {
        PauseAIAutoPlay();
        var question = MessageDialog.ShowMessage(
            "[RETREAT_HEADER]", QuestionBeforeLeavingGame, "[CANCEL_HEADER]", "[RETREAT_HEADER]", result =>
            {
                if (result == MessageDialog.Result.Accept) Retreat();
            }, layoutData: new MessageDialog.LayoutData { IsRisky = true }, tag: BattleGameController.RETREAT_MESSAGE_DIALOG_TAG);
        MecUtility.DoActionWhenFalse(this, () => question.IsRunning, ResumeAIAutoPlay, mayLast: true);
    }

    /// <summary>Leaves all behind that has come over the game since the question. Where it is over by now, the results come.</summary>
    internal void Retreat()
    {
        // What is seen may be behind: the player is paid already.
        if (!this.Exists() || IsGameOver || GameInstance.HasActionQueued<PuzzleInstanceAction_GameResult>()) return;
        Send(MenuMessages.ClosePages);
        // In the playground nothing lies below the game.
        if (GameManager.IsInPlayground) Owner!.SendControllerEvent(MenuMessages.LeavePlayground.Name, null);
        else Results.GoBack();
    }

    protected void ButtonHelpGuide()
    {
        if (HelpTutorialId == Tutorials.Id.Invalid) Send(MenuMessages.ShowAdventurersGuide);
        else Send(MenuMessages.ShowPages, new HowToPagedMenu.InitData(HelpTutorialId, skipTransitions: true));
    }
}
