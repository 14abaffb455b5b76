using System.Numerics;
using Ostrevan.Client.Tests.Features.Conversations;
using Ostrevan.Client.Tests.Presentation.Input;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Somebody who has never played: does what a lesson points at, or presses the green button, and nothing else.</summary>
sealed class Newcomer
{
    const int MostPresses = 400, FramesToFindTheWay = 600, FramesToSeeWhatHappens = 10, FramesToLookAtALesson = 3;
    const int MostPressesOfALesson = 3, FramesToPressAgain = 60;

    readonly Sprite green = Kit.Sprite("SA_CommonComponents[button_go]");

    readonly PlayedGame game;
    readonly HashSet<Tutorials.StepId> lessons = [];
    TutorialMenu? lesson;
    int framesInLesson;

    public Newcomer(PlayedGame game)
    {
        this.game = game;
        game.Mishap = WatchLessons;
    }

    /// <summary>What was pressed on which screen, in order.</summary>
    public List<string> Way { get; } = [];

    /// <summary>What was wrong with a lesson.</summary>
    public List<string> Complaints { get; } = [];

    static VyrnMenu? Screen =>
        MenuAt(MenuSystem.LayerType.Overlay) ?? MenuAt(MenuSystem.LayerType.Popup) ?? MenuAt(MenuSystem.LayerType.Primary);
    static VyrnMenu? MenuAt(MenuSystem.LayerType layer) => MenuSystem.Get(layer)?.CurrentMenu;

    public void PlayUntil(Func<bool> isEnough)
    {
        while (!isEnough())
        {
            if (Way.Count > MostPresses) throw new InvalidOperationException("Round in circles: " + string.Join(", ", Way.TakeLast(20)));
            GoOn();
        }
    }

    void GoOn()
    {
        switch (Screen)
        {
            case TutorialMenu step: Follow(step); break;
            case ConversationMenu talk:
                Way.Add($"talk {talk.DialogueId}");
                new HeldConversation(game).HoldToEnd();
                game.Step(() => Screen != talk, "end of the talk");
                break;
            case BattleGameController: Fight(); break;
            case NameHeroMenu { NameInputField: { Text: "" } name }: name.SetTextWithoutNotify("Wick"); break;
            case var menu: PressGreen(menu); break;
        }
    }

    void Follow(TutorialMenu step)
    {
        Way.Add($"lesson {step.CurrentID}");
        game.Step(() => !step.InputBlocked && Selectable.All.Any(game.Engine.Navigator.CanGoTo), $"lesson {step.CurrentID}");
        Wait(FramesToSeeWhatHappens);
        // What was just collected may be counted above it.
        game.Step(() => !step.Exists() || step.CloseMenuCalled || Screen == step && !step.InputBlocked, $"sight of {step.CurrentID}");
        // Something that moves elsewhere may take a press. Who sees that nothing happens presses again.
        for (var presses = 0; presses < MostPressesOfALesson && !IsOver(); presses++)
        {
            Click(step.InteractionButtons is [{ } control, ..]
                ? Pointer.PlaceOf(control) : new Vector2(game.Engine.Screen.Width, game.Engine.Screen.Height) / 2);
            var frames = FramesToPressAgain;
            game.Step(() => IsOver() || frames-- <= 0, $"answer of lesson {step.CurrentID}");
        }
        game.Step(IsOver, $"end of lesson {step.CurrentID}");

        bool IsOver() => !step.Exists() || step.CloseMenuCalled;
    }

    void Fight()
    {
        Way.Add("battle");
        var battle = new BattleOnScreen(game, seed: (uint)Way.Count);
        battle.Arrive();
        battle.PlayToEnd();
        game.Step(() => Screen is not BattleGameController, "results");
    }

    void PressGreen(VyrnMenu? menu)
    {
        Button[] offered = [];
        var calm = 0;
        var lost = 0;
        game.Step(() =>
        {
            if (!IsAtRest) calm = 0;
            else if ((offered = FindGreen()).Length > 0) calm++;
            else lost++;
            return Screen != menu || calm > FramesToSeeWhatHappens || lost > FramesToFindTheWay;
        }, "green button");
        if (Screen != menu) return;
        if (offered.Length == 0)
            throw new InvalidOperationException($"Lost on {menu}, after {string.Join(", ", Way.TakeLast(20))}\n{game.Describe()}");
        if (offered.Length > 1) Complaints.Add($"{menu} has {offered.Length} green buttons: {string.Join(", ", offered.Select(TextOf))}");
        Way.Add($"{menu!.GetType().Name} '{TextOf(offered[0])}'");
        Click(Pointer.PlaceOf(offered[0]));
        Wait(FramesToSeeWhatHappens);
    }

    static bool IsAtRest => Screen is { InputBlocked: false } && !MenuSystem.AnyMenuSystemInputBlocked
        && StructureController.Inst?.NetClient?.GetSyncListCount() is null or 0;

    Button[] FindGreen() => [.. Selectable.All.ToArray().OfType<Button>()
        .Where(button => button.Object.GetComponent<ControlLook>()?.Normal == green && game.Engine.Navigator.CanGoTo(button))];

    static string TextOf(Selectable control) => control.Object.GetComponentInChildren<Label>()?.Text ?? "";

    /// <summary>Each frame, for lessons come in battles too.</summary>
    void WatchLessons()
    {
        var shown = MenuAt(MenuSystem.LayerType.Popup) as TutorialMenu;
        if (shown != lesson) (lesson, framesInLesson) = (shown, 0);
        if (shown == null || ++framesInLesson != FramesToLookAtALesson) return;
        if (!lessons.Add(shown.CurrentID)) Complaints.Add($"{shown.CurrentID} came twice");
        if (PointsAtNothing(shown)) Complaints.Add($"{shown.CurrentID} points at nothing");
    }

    /// <summary>The arrow stands beside something that has been lifted out of the dark.</summary>
    bool PointsAtNothing(TutorialMenu shown)
    {
        var screen = new Rect(0, 0, game.Engine.Screen.Width, game.Engine.Screen.Height);
        return shown.Object.Transform.GetChildWithName("Arrow")!.Object.ActiveSelf
            && !new[] { "Highlighted", "Interaction" }.SelectMany(layer => shown.Object.Transform.GetChildWithName(layer)!.Children)
                .Any(thing =>
                    thing is RectTransform { Object.ActiveInHierarchy: true } lifted
                        && screen.Contains(new Vector2(lifted.Position.X, lifted.Position.Y)));
    }

    void Click(Vector2 place)
    {
        game.Step(() => game.Engine.Events.AcceptsMouse, "a pointer that counts");
        Post(DeviceEventKind.PointerMove, place);
        Post(DeviceEventKind.PointerDown, place);
        Wait(1);
        Post(DeviceEventKind.PointerUp, place);
    }

    void Wait(int frames) => game.Step(() => frames-- <= 0);

    void Post(DeviceEventKind kind, Vector2 place) => Pointer.Post(game.Engine, kind, place);
}
