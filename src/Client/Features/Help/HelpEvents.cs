using static Ostrevan.Client.MenuMessages;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>Tutorials and explanations.</summary>
static class HelpEvents
{
    public static readonly ControllerEventTable Table = new()
    {
        { CompleteTutorial, (call, tutorial) => Complete(call, new(Tutorials.StepId.Invalid, tutorial, initial: false, mandatory: false)) },
        { CompleteLesson, Complete },
        { CompleteStep, (call, step) => call.Tell(room => room.Do_MarkTutorialComplete(
            step, Tutorials.INVALID, initial: false, mandatory: false)) },
        { ShowHelp, Explain, WrongData.TypedForMessage },
        { ShowHowToPlay, ExplainFeature, WrongData.TypedForMessage },
        { ShowPagesOf, (_, tutorial) => Explain(new HowToPagedMenu.InitData(tutorial)) },
        { ShowPages, (_, data) => Explain(data), WrongData.Ignored },
        { MenuMessages.ClosePages, _ => ClosePages() },
        { ShowAdventurersGuide, _ => ToggleGuide() },
    };

    static void Complete(ControllerEvent call, Tutorials.UpdateData done)
    {
        if (call.Account is { } member) LearnedLessons.Learn(member, (int)done.TutorialId);
        call.Tell(room => room.Do_MarkTutorialComplete(
            done.TutorialStepId, (int)done.TutorialId, done.InitialTutorial, done.Mandatory));
    }

    /// <summary>Explains in the game what can be explained there, else in the browser.</summary>
    static void Explain(ControllerEvent call, (string Page, Tutorials.Id Tutorial) help)
    {
        var (page, tutorial) = help;
        if (tutorial == Tutorials.Id.Invalid)
        {
            GameManager.OpenHelpCenterLink(page);
            return;
        }
        var isExplained = GameVariables.Inst.Tutorial.TutorialIdToHowToPlayMenuData.TryGetValue(tutorial, out var guide)
            ? ControllerEvent.Open(Popup, AssetAddressConstants.Menu_Base_HowToPlay, Describe(tutorial, guide, page, call.Account))
            : Explain(new HowToMenu.InitData(tutorial, helpCenterUrl: page));
        if (isExplained && call.Account?.HasCompletedTutorial(tutorial) == false) call.Continue(CompleteTutorial, tutorial);
    }

    static HowToMenu.InitData Describe(
        Tutorials.Id tutorial, (string[] TextKeys, string[] IconAddresses, AccountFlag Flag) guide, string page, Member? account)
    {
        if (guide.TextKeys.Length != guide.IconAddresses.Length)
            throw new InvalidOperationException($"{tutorial} in TutorialIdToHowToPlayMenuData lengths don't match!");
        var icons = Array.ConvertAll(guide.IconAddresses, address => FindIcon(address, account));
        return new HowToMenu.InitData(tutorial, guide.TextKeys, icons, helpCenterUrl: page, featureAccountFlag: guide.Flag);
    }

    /// <param name="address">A sprite, or one of the season's that is named in angle brackets.</param>
    static string FindIcon(string address, Member? account)
    {
        var season = SeasonDataManager.GetActiveSeasonOrLast(account?.GetDate() ?? Utc.GetDate())?.FileBase ?? "";
        return (address.Contains('[') ? AssetAddressUtility.SpriteAtlas(address) : address)
            .Replace("<SEASON_SHIELD>", AssetAddressUtility.SeasonShield(season), StringComparison.Ordinal)
            .Replace("<SEASON_CURRENCY>", AssetAddressUtility.SeasonCurrencyIcon(season), StringComparison.Ordinal);
    }

    static void ExplainFeature(ControllerEvent call, (Tutorials.Id Tutorial, AccountFlag Feature) help)
    {
        if (help.Tutorial != Tutorials.Id.Invalid) Explain(new HowToMenu.InitData(help.Tutorial, featureAccountFlag: help.Feature));
    }

    /// <summary>False while there is no such screen.</summary>
    static bool Explain(HowToMenu.InitData data) => ControllerEvent.Open(Popup, AssetAddressUtility.HowToPlayMenu(data.TutorialId), data);

    static void ClosePages()
    {
        if (MenuSystem.Get(Popup) is { } popups && popups.TryGetMenu<HowToPagedMenu>(out var pages)) pages.CloseMenu();
    }

    static void ToggleGuide()
    {
        const string guide = AssetAddressConstants.Menu_AdventurersGuide;
        if (ControllerEvent.FindOpen(Primary, guide) is { } open) open.CloseMenu();
        else ControllerEvent.Open(Primary, guide);
    }
}
