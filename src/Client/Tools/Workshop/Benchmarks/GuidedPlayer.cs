using static Ostrevan.Client.BenchmarkUtilities;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client;

/// <summary>Plays as somebody who has never played: talks, fights, does what a lesson points at, and presses the green button. It takes
/// its time, so that others can watch.</summary>
public sealed class GuidedPlayer
{
    const float SecondsToRead = 2, SecondsToThink = 1, SecondsToSeeWhatHappens = 0.5f, SecondsToFindTheWay = 20;

    /// <summary>Some lessons end with a match only.</summary>
    static readonly AISettings justMatches = new()
    {
        SearchType = AISettings.SearchOptionType.Best, ActionWeightingModifications = new() { ["Spell"] = -100, ["ActivateGem"] = -100 },
    };

    static Engine Engine => Engine.Current;

    public required AISettings Fighting { get; init; }

    /// <summary>Who is made where a hero has to be made; anybody if there is no such one.</summary>
    public int CharacterId { get; init; } = -1;
    public bool SkipsTexts { get; init; }

    /// <summary>When the player last pressed a button that leads on.</summary>
    public double LastPress { get; private set; }

    public static VyrnMenu? Screen => MenuAt(Overlay) ?? MenuAt(Popup) ?? MenuAt(Primary);
    static VyrnMenu? MenuAt(MenuSystem.LayerType layer) => MenuSystem.Get(layer)?.CurrentMenu;

    /// <summary>Nothing is on its way, to the screen or to the server.</summary>
    internal static bool IsAtRest => Screen is { InputBlocked: false } && !AreAnyMenuSystemsBlocked
        && !AreAnyLoadingScreensOrRoomChangesHappening
        && StructureController.Inst is { BlockInputCount: 0 } game && game.NetClient?.GetSyncListCount() is null or 0;

    /// <summary>One thing after the other: a whole talk, a move in a battle, a press.</summary>
    public IEnumerator<Wait> GoOnAsync() => Screen switch
    {
        TutorialMenu { WaitsForMatch: true } when Battle is { } battle => MoveAsync(battle, justMatches),
        TutorialMenu lesson => FollowAsync(lesson),
        HowToPagedMenu pages => ReadAsync(pages),
        ConversationMenu talk => FinishAsync(talk, CompleteConversationAsync(SkipsTexts, TIME_OUT_TIME)),
        CreateHeroMenu heroes => FinishAsync(heroes, CompleteNameHeroAsync(CharacterId, TIME_OUT_TIME)),
        { Owner.Layer: Primary } when Battle is { } battle => MoveAsync(battle, Fighting),
        var menu => PressAsync(menu),
    };

    static BattleGameController? Battle => Find<BattleGameController>() is { IsGameOver: false } battle ? battle : null;

    /// <summary>What is over stays on the screen while the server is asked how to go on. If that fails, it is done once more.</summary>
    static IEnumerator<Wait> FinishAsync(VyrnMenu menu, IEnumerator<Wait> work)
    {
        yield return Wait.For(work);
        var end = Engine.Clock.Time + TIME_OUT_TIME;
        yield return Wait.Until(() => Screen != menu || Engine.Clock.Time >= end, mayLast: true);
        if (Screen == menu && menu is ConversationMenu talk) talk.DoAction();
    }

    /// <summary>Lessons about what has just happened come first.</summary>
    static IEnumerator<Wait> MoveAsync(BattleGameController battle, AISettings settings)
    {
        var screen = Screen;
        var calm = 0f;
        while (Screen == screen && battle.Exists() && !battle.IsGameOver)
        {
            calm = battle.AutoPlay.IsAwaited ? calm + Engine.Clock.RealDelta : 0;
            if (calm >= SecondsToThink && battle.AutoPlay.TryMove(settings)) break;
            yield return Wait.NextFrame;
        }
        yield return Wait.NextFrame;
    }

    static IEnumerator<Wait> FollowAsync(TutorialMenu lesson)
    {
        yield return Wait.Seconds(SecondsToRead);
        yield return Wait.Until(() => Screen != lesson || IsAtRest, mayLast: true);
        if (Screen != lesson || lesson.CloseMenuCalled) yield break;
        if (lesson.InteractionButtons is [ISubmit control, ..]) control.OnSubmit();
        else lesson.OnControllerEvent(VyrnMenu.ControllerEvent_Okay, null);
        yield return Wait.Seconds(SecondsToSeeWhatHappens);
    }

    static IEnumerator<Wait> ReadAsync(HowToPagedMenu pages)
    {
        yield return Wait.Seconds(SecondsToRead);
        if (pages is { IsDestroyed: false, InputBlocked: false }) pages.ButtonContinue();
    }

    IEnumerator<Wait> PressAsync(VyrnMenu? menu)
    {
        for (var (calm, lost) = (0f, 0f); Screen == menu; calm += Engine.Clock.Delta)
        {
            yield return Wait.NextFrame;
            if (!IsAtRest) calm = 0;
            else if (FindGreen() is not { } next)
            {
                calm = 0;
                if ((lost += Engine.Clock.Delta) < SecondsToFindTheWay) continue;
                Debug.LogWarning($"Nothing on {menu} tells how to go on.");
                menu!.SendBackButtonEvent();
                yield break;
            }
            else if (calm >= SecondsToRead)
            {
                LastPress = Engine.Clock.RealTime;
                next.Click();
                yield return Wait.Seconds(SecondsToSeeWhatHappens);
                yield break;
            }
        }
    }

    static Button? FindGreen() => Selectable.All.ToArray().OfType<Button>().FirstOrDefault(static button =>
        button.IsCallToAction() && Engine.Navigator.CanGoTo(button));
}
