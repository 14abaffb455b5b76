namespace Ostrevan.Client;

// What the player may open beside the game, and the way out of it.
public abstract partial class PuzzleGameController<TPuzzleGame, TPuzzleInstance>
{
    protected void OfferRetreat()
    {
        if (NetClient?.Member?.GetActiveHero() == null || GameInstance.Complete) return;
        MessageDialog.ShowMessage("[RETREAT_HEADER]", "[RETREAT_CONFIRM]", "[CANCEL_HEADER]", "[RETREAT_HEADER]", result =>
        {
            // In the playground nothing lies below the game.
            var goBack = GameManager.IsInPlayground ? MenuMessages.LeavePlayground.Name : ControllerEvent_Back;
            if (result == MessageDialog.Result.Accept) Owner!.SendControllerEvent(goBack, null);
        }, layoutData: new MessageDialog.LayoutData { IsRisky = true }, tag: BattleGameController.RETREAT_MESSAGE_DIALOG_TAG);
    }

    protected void ButtonHelpGuide()
    {
        if (HelpTutorialId == Tutorials.Id.Invalid) Send(MenuMessages.ShowAdventurersGuide);
        else Send(MenuMessages.ShowPages, new HowToPagedMenu.InitData(HelpTutorialId, skipTransitions: true));
    }
}
