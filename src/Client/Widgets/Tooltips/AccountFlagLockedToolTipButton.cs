namespace Ostrevan.Client;

/// <summary>Tells from which level on a feature is open, and can show how it is played.</summary>
public sealed class AccountFlagLockedToolTipButton : SimpleTooltipButton
{
    public AccountFlag AccountFlagTrigger { get; set; }
    public Tutorials.Id RelatedTutorial { get; set; }

    int Level => GameVariables.Inst.Features.GetAccountFlagLevelUnlock(AccountFlagTrigger);

    public override string GetLocalisedToolTipText() => DisplayedText.Localize(Level);
    public override string GetLocalizedButtonText() => ButtonText.Localize(Level);

    public void ButtonShowHowToPlay()
    {
        if (Active) MenuSystem.Get(MenuSystem.LayerType.Primary)?.SendControllerEvent(
            MenuMessages.ShowHowToPlay.Name, null, (RelatedTutorial, AccountFlagTrigger));
    }
}
