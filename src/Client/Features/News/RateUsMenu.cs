using Ostrevan.Client.Conversation;
using Ostrevan.Client.Tools;

namespace Ostrevan.Client;

/// <summary>Asks in a short conversation how the player likes the game, and leads those who want to say more to where they can.</summary>
public sealed class RateUsMenu : ConversationMenu
{
    /// <summary>The next one has an answer for those who never want to be asked again.</summary>
    const int ConversationId = 815183;

    /// <summary>The entries that ask for the rating itself, and for one in the store.</summary>
    const int RatingLine = 0, StoreLine = 1;

    string trigger = "";
    int userRating;
    bool showFeedbackOnClose;

    /// <param name="ratingTrigger">What the player has just done, for statistics.</param>
    /// <param name="enableNeverShowPrompt">Whoever has played long may refuse for good.</param>
    public new sealed class InitData(string ratingTrigger, bool enableNeverShowPrompt) : MenuData
    {
        public string RatingTrigger { get; } = ratingTrigger;
        public bool EnableNeverShowPrompt { get; } = enableNeverShowPrompt;
    }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData?.As<InitData>();
        trigger = data?.RatingTrigger ?? "";
        base.LoadData(new ConversationMenu.InitData
        {
            Id = ConversationId + (data is { EnableNeverShowPrompt: true } ? 1 : 0),
            Force2dConversations = true, SkipOpeningCameraBlend = true, OnEnd = (_, _) => Leave(),
        });
    }

    protected override void OnAnswered(int line, int choice)
    {
        if (line == RatingLine)
        {
            userRating = choice;
            Send(MenuMessages.TellRating, (trigger, choice));
        }
        else if (line == StoreLine && choice == 0) Send(MenuMessages.TellRatingInStore, (trigger, userRating));
    }

    protected override void OnEvent(string? name)
    {
        if (name == "ShowRateUsPopup") Send(MenuMessages.AskForRating);
        else if (name == "NeverShowRateUs") Send(MenuMessages.NeverAskForRating);
        else if (name == "ShowFeedback") showFeedbackOnClose = true;
    }

    protected override bool StopsSkipping(BaseData? entry) => entry is DecisionData;

    /// <summary>The help centre comes first, so that the player does not see what lies below.</summary>
    void Leave()
    {
        if (showFeedbackOnClose)
            SendMenuControllerEvent(MenuEvent_ShowHelpCenterMenu, new HelpCenterMenu.HelpCenterData(HelpCenterMenu.TabType.Feedback));
        MecUtility.DoActionWhenFalse(this, () => Owner is { Transitioning: true } or { LoadingNewMenu: true }, CloseMenu);
    }

    [Template(AssetAddressConstants.Menu_RateUs)]
    static SceneObject Build() => Build(static (panels, pace, captions, figures) => new RateUsMenu
    {
        Panels = panels, Pace = pace, Captions = captions, Portrait3dAreaTransform = figures,
    });

    [Sample]
    static MenuData Sample() => new InitData("Hero Lvl: 10", enableNeverShowPrompt: true);
}
