using System.Numerics;
using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Client.Tests.Server;
using Ostrevan.Server.Battles;
using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Monkey;

/// <summary>Presses whatever it finds, rare things most, and looks after each press whether the game still goes on. The same seed presses
/// the same.</summary>
sealed class Monkey
{
    const int FramesToLeave = 90, LongestReading = 75, LongestSuspense = 240, PressesToDespair = 300, LureOfFights = 5;
    const string Fight = "PF_BattleGameController";

    readonly PlayedGame game;
    readonly MonkeyWorld world;
    readonly MonkeyEyes eyes;
    readonly MonkeyHand hand;
    readonly OldScreens screens;
    readonly MonkeyDiary diary;
    readonly Random random;
    readonly Dictionary<string, int> used = [];
    readonly Dictionary<string, string> leadsTo = [];
    BattleOnScreen? battle;
    VyrnMenu? screen;
    int pressesHere;
    bool isMoving;

    public Monkey(PlayedGame game, MonkeyWorld world, MonkeyDiary diary, int seed)
    {
        (this.game, this.world, this.diary, random) = (game, world, diary, new Random(seed));
        eyes = new MonkeyEyes(game, world);
        hand = new MonkeyHand(game, eyes, diary, random);
        screens = new OldScreens(game, eyes);
        game.Server!.Random.seed((uint)seed);
        StructureController.RNG.seed((uint)seed);
        world.BetweenFrames = () =>
        {
            if (isMoving && !battle!.Controller.Exists()) throw new InterruptedException();
        };
    }

    /// <summary>How often each screen has been pressed on.</summary>
    public Dictionary<string, int> Screens { get; } = [];

    public IEnumerable<string> ScreensNeverSeen => game.Engine.Templates.Addresses.Select(Path.GetFileName).OfType<string>()
        .Where(name => name.StartsWith("PF_Menu_", StringComparison.Ordinal)).Except(Screens.Keys);

    static bool CanGoBack => MonkeyEyes.MenuAt(LayerType.Popup) != null || Get(LayerType.Primary) is { CurrentMenus.Count: > 1 };

    static string TopName => MonkeyEyes.TopMenu?.Object.Source?.Name ?? "none";

    /// <summary>So that battles come to an end, some of the presses are good ones.</summary>
    bool IsInBattle
    {
        get
        {
            if (AnyMenuSystemInputBlocked || MonkeyEyes.MenuAt(LayerType.Overlay) != null
                || MonkeyEyes.MenuAt(LayerType.Primary) is not BattleGameController { IsGameOver: false } shown
                // A board is still laid out, or a spell waits for its gems.
                || shown.CurrentState is <= BaseGameState.InitialisingBoard or BaseGameState.TargetSelect) return false;
            if (battle?.Controller == shown) return true;
            battle = new BattleOnScreen(game);
            battle.Arrive();
            return true;
        }
    }

    public void Press()
    {
        diary.Presses++;
        // Nobody presses twice in a frame.
        eyes.Wait(1);
        if (game.HasQuit) CloseGame();
        Screens[TopName] = Screens.GetValueOrDefault(TopName) + 1;
        eyes.Read();
        CountPressesHere();
        if (MonkeyEyes.TopMenu is MessageDialog question) Answer(question);
        else if (MonkeyEyes.TopMenu is NameHeroMenu naming && random.Next(3) == 0) naming.NameInputField.Text = "Mira";
        else if (IsBored) hand.Press(Key.Escape);
        else Act();
        if (random.Next(5) > 0)
        {
            if (eyes.Look()) world.Rest(screens.Look);
            return;
        }
        // Some press on before anything has happened.
        eyes.ForgetPurse();
        eyes.Wait(random.Next(8));
    }

    void CountPressesHere()
    {
        if (MonkeyEyes.MenuAt(LayerType.Primary) is var shown && shown != screen) (screen, pressesHere) = (shown, 0);
        if (screen is not BattleGameController && ++pressesHere > PressesToDespair)
            throw new InvalidOperationException($"Nobody gets out of {screen}.");
    }

    /// <summary>Some screens have so much to press that the others would come too short.</summary>
    bool IsBored => CanGoBack && MonkeyEyes.TopMenu is not (BattleGameController or NameHeroMenu or ConversationMenu)
        && random.NextSingle() < MathF.Min(0.7f, 6f * Screens[TopName] / (diary.Presses + 100) + pressesHere / 200f);

    /// <summary>Some read it before, while the game goes on below.</summary>
    void Answer(MessageDialog question)
    {
        var isInFight = game.Shell.CurrentRoomController?.RoomType == (int)RoomType.Instance;
        if (isInFight || random.Next(2) == 0) eyes.Wait(random.Next(isInFight ? LongestSuspense : LongestReading));
        if (random.Next(3) > 0 || !question.Exists()) Act();
        else hand.Click(question.Button1.Object.ActiveInHierarchy ? question.Button1 : question.Button0);
    }

    void Act()
    {
        switch (random.Next(100))
        {
            case < 30 when IsInBattle:
                MakeMove();
                break;
            case < 50 when IsInBattle:
                BeginMove();
                break;
            case < 55 when IsInBattle:
                hand.Press(Key.Escape);
                break;
            case < 65 when FindControl() is { } control:
                var name = Describe(control);
                hand.Click(control);
                leadsTo[name] = TopName;
                break;
            case 99:
                CloseGame();
                break;
            default:
                hand.Fumble();
                break;
        }
    }

    void MakeMove()
    {
        diary.Note("a move of the battle");
        // It may be to get up for gems, once it has read the price.
        eyes.ForgetPurse();
        var errors = game.Errors.Count;
        isMoving = true;
        try
        {
            battle!.MakeStep();
        }
        catch (Exception exception) when (exception is not TimeoutException)
        {
            // A battle that is just being left tells no truth.
            isMoving = false;
            eyes.Wait(FramesToLeave);
            if (battle!.Controller.Exists()) throw;
            game.Errors.RemoveRange(errors, game.Errors.Count - errors);
            diary.Note("the battle was left");
        }
        finally
        {
            isMoving = false;
        }
    }

    /// <summary>Whatever comes next comes while the gems fall.</summary>
    void BeginMove()
    {
        if (!battle!.IsOnTurn || new AutoPlayer(battle.Rules, 1).NextMove() is not PuzzleBoardActionSwapGems swap) return;
        diary.Note("a swap");
        battle.Tap(swap.OriginPoint);
        battle.Tap(swap.SwapPoint);
        if (IsNearEnd(battle.Rules.EnemyCharacter) || IsNearEnd(battle.Rules.PlayerCharacter)) hand.Press(Key.Escape);
        else eyes.Wait(random.Next(LongestSuspense));
    }

    /// <summary>Then much comes at once.</summary>
    static bool IsNearEnd(PuzzleCharacter fighter) => fighter.LifePoints.Current * 3 < fighter.LifePoints.TotalMax;

    void CloseGame()
    {
        diary.Note("the game is closed and opened again");
        game.RestartClient();
        game.CloseTitle();
    }

    /// <summary>What was pressed least is the most tempting, and what leads to rare screens.</summary>
    Selectable? FindControl()
    {
        Selectable[] offered = [.. Selectable.All.ToArray().Where(game.Engine.Navigator.CanGoTo)];
        var chances = offered.Select(Tempt).ToArray();
        var left = random.NextSingle() * chances.Sum();
        for (var i = 0; i < offered.Length; i++)
        {
            if ((left -= chances[i]) > 0) continue;
            var name = Describe(offered[i]);
            used[name] = used.GetValueOrDefault(name) + 1;
            return offered[i];
        }
        return null;
    }

    float Tempt(Selectable control)
    {
        var name = Describe(control);
        var known = leadsTo.TryGetValue(name, out var next) ? Screens.GetValueOrDefault(next) * 50f / diary.Presses : 0;
        if (next == Fight) return LureOfFights;
        var times = used.GetValueOrDefault(name);
        return (control.IsCallToAction() ? 5f / (1 + times) : 1f / (1 + times * times)) / (1 + known);
    }

    static string Describe(Selectable control) => MonkeyHand.Describe(control);
}
