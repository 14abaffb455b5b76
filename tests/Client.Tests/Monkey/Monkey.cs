using System.Numerics;
using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Monkey;

/// <summary>Presses whatever it finds, and looks after each press whether the game still goes on. The same seed presses the same.</summary>
sealed class Monkey
{
    const float FrameTime = 1 / 30f;
    const int LongestWait = 30, FramesForLateNews = 120, FramesToLeave = 90, Remembered = 20, ShortestRest = 3,
        LongestDelay = 60, LongestReading = 75, PressesToBoredom = 25, PressesToDespair = 150;

    static readonly Key[] keys =
    [
        Key.Enter, Key.Enter, Key.Escape, Key.Tab, Key.Left, Key.Right, Key.Up, Key.Down, Key.Space, Key.Backspace, Key.Delete,
        Key.PageUp, Key.PageDown, Key.Home, Key.End, Key.F1, Key.F11, Key.D1, Key.D2, Key.D3, Key.A, Key.E, Key.Q, Key.W, Key.LeftShift,
    ];

    static readonly string[] texts = ["", "", "", "", "a", "Mira", " ", "<b>", "[OKAY]", "{0}", "ß😀", "-1", "\"'\\", new('W', 60)];

    readonly PlayedGame game;
    readonly Random random;
    readonly Queue<string> last = [];
    readonly Dictionary<string, int> used = [];
    readonly List<string> read = [];
    BattleOnScreen? battle;
    VyrnMenu? screen;
    int[] purse = [];
    int heard, frames, pressesHere, requests, distance, framesAway;
    bool isMoving;

    public Monkey(PlayedGame game, int seed)
    {
        (this.game, random) = (game, new Random(seed));
        game.TypedKey = texts.Single(text => text.StartsWith('['));
        game.Server!.Random.seed((uint)seed);
        StructureController.RNG.seed((uint)seed);
        game.Mishap = () =>
        {
            LetAnswersBeLate();
            if (isMoving && !battle!.Controller.Exists()) throw new InterruptedException();
        };
    }

    public int Presses { get; private set; }

    /// <summary>How often each screen has been pressed on.</summary>
    public Dictionary<string, int> Screens { get; } = [];

    public IEnumerable<string> ScreensNeverSeen => game.Engine.Templates.Addresses.Select(Path.GetFileName).OfType<string>()
        .Where(name => name.StartsWith("PF_Menu_", StringComparison.Ordinal)).Except(Screens.Keys);

    public IEnumerable<string> LastPresses => last;

    public void Press()
    {
        Presses++;
        distance = random.Next(4) == 0 ? random.Next(LongestDelay) : 0;
        var name = TopMenu?.Object.Source?.Name ?? "none";
        Screens[name] = Screens.GetValueOrDefault(name) + 1;
        read.AddRange(game.Engine.Scenes.Roots.SelectMany(root => root.GetComponentsInChildren<Label>()).Select(label => label.Text));
        // Some read a question before they answer it.
        if (TopMenu is MessageDialog && random.Next(2) == 0) Wait(random.Next(LongestReading));
        if (IsBored && random.Next(4) == 0) Press(Key.Escape);
        else Act();
        if (pressesHere > PressesToDespair) throw new InvalidOperationException($"Nobody gets out of {screen}.");
        // Some press on before anything has happened.
        if (random.Next(5) == 0) Wait(random.Next(8));
        else Look();
    }

    /// <summary>There is a way on, nothing has gone wrong, and both sides hold the same account and know the same room.</summary>
    public void Look()
    {
        Wait(ShortestRest);
        // The game's time stands still while the network needs real time.
        var last = game.Engine.Clock.RealTime + LongestWait;
        game.Step(() => HasWayOn || game.Engine.Clock.RealTime > last, "way on");
        if (!HasWayOn) throw new InvalidOperationException("There is no way on.");
        if (game.Errors.Count > 0) throw new InvalidOperationException(game.Errors[0]);
        if (MenuAt(MenuSystem.LayerType.Overlay) is MessageDialog { Title.Text: var title }
            && title == LocalizationManager.GetText("[SCREEN_LATER_HEADER]"))
            throw new InvalidOperationException("Something leads to a screen that the game does not have.");
        if (!IsQuiet) return;
        frames = 0;
        game.Step(() => !IsQuiet || FindDifferences().Length == 0 && !IsLost || frames++ > FramesForLateNews, "news");
        if (!IsQuiet) return;
        if (FindDifferences() is [_, ..] differences)
            throw new InvalidOperationException("The accounts differ: " + string.Join(", ", differences));
        if (IsLost) throw new InvalidOperationException($"What is shown belongs to another room than {game.Shell.CurrentRoomController}.");
        LookIntoPurse();
    }

    /// <summary>For some frames the server is not asked, and the game goes on. Then it stands still until the answer is there, so that the
    /// network's speed changes nothing.</summary>
    void LetAnswersBeLate()
    {
        var known = requests;
        requests = StructureController.Inst?.NetClient?.GetSyncListCount() ?? 0;
        if (requests > known) framesAway = distance;
        game.Distance = framesAway > 0 ? int.MaxValue : 1;
        game.FrameTime = IsNetworkAtWork && framesAway == 0 ? 0 : FrameTime;
        if (framesAway > 0) framesAway--;
    }

    /// <summary>Some screens have so much to press that the others would come too short.</summary>
    bool IsBored
    {
        get
        {
            if (MenuAt(MenuSystem.LayerType.Primary) is var shown && shown != screen) (screen, pressesHere) = (shown, 0);
            return screen is not BattleGameController && ++pressesHere > PressesToBoredom;
        }
    }

    static VyrnMenu? TopMenu =>
        MenuAt(MenuSystem.LayerType.Overlay) ?? MenuAt(MenuSystem.LayerType.Popup) ?? MenuAt(MenuSystem.LayerType.Primary);

    static VyrnMenu? MenuAt(MenuSystem.LayerType layer) => MenuSystem.Get(layer)?.CurrentMenu;

    /// <summary>Under a message that tells of a refusal, the request still holds the input of all other menus.</summary>
    bool HasWayOn => game.Engine.Events.AcceptsMouse && (game.Shell.BlockInputCount == 0 || MenuAt(MenuSystem.LayerType.Overlay) != null)
        && Selectable.All.Any(control => game.Engine.Navigator.CanGoTo(control) && LeadsOn(control));

    /// <summary>Whatever else the full bar offers comes back to the same screen.</summary>
    static bool LeadsOn(Selectable control) =>
        control.Object.GetComponentInParent<VyrnMenu>() is not SystemBarMenuFull bar || control.Object == bar.BackButton;

    static bool IsNetworkAtWork =>
        StructureController.Inst?.NetClient is { } client && (client.GetSyncListCount() > 0 || !client.GetConnected());

    bool IsQuiet => game.Shell.NetClient is { Member: not null } client && client.GetState() == ReltorClient.State.CONNECTED
        && client.GetSyncListCount() == 0;

    Member? ServerSide => game.Server!.Sessions.FirstOrDefault(session => session.IsConnected && session.Member != null)?.Member;

    string[] FindDifferences()
    {
        if (ServerSide is not { } kept || AccountText.Sum(kept.RootResource) == AccountText.Sum(game.Client.Member!.RootResource))
            return [];
        var (here, there) = (AccountText.Describe(game.Client.Member!.RootResource).ToHashSet(),
            AccountText.Describe(kept.RootResource).ToHashSet());
        return [.. here.Except(there).Select(line => "client: " + line), .. there.Except(here).Select(line => "server: " + line)];
    }

    /// <summary>A screen that has outlived its room looks like any other, but nothing on it works.</summary>
    bool IsLost => !MenuSystem.AnyMenuSystemInputBlocked && MenuAt(MenuSystem.LayerType.Overlay) == null
        && MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenus.Find(menu => menu.GetMenuRoomRequest() != -1) is { } shown
        && shown.GetMenuRoomRequest() != game.Shell.CurrentRoomController?.RoomType;

    /// <summary>Nothing is paid whose price has not been read.</summary>
    void LookIntoPurse()
    {
        var member = game.Client.Member!;
        int[] now = [member.Gems, member.Coin, member.Crowns];
        var prices = purse.Zip(now, (before, after) => before - after).Where(price => price > 0).Select(price => price.Localize());
        if (prices.FirstOrDefault(price => !read.Exists(text => text.Contains(price))) is { } secret)
            throw new InvalidOperationException($"Nobody has said that it costs {secret}.");
        purse = now;
        read.Clear();
    }

    void Wait(int count)
    {
        frames = 0;
        game.Step(() => IsNetworkAtWork && framesAway == 0 ? false : frames++ >= count, "frames");
    }

    void Act()
    {
        switch (random.Next(100))
        {
            case < 30 when IsInBattle:
                MakeMove();
                break;
            case < 60 when FindControl() is { } control:
                Note(Describe(control) + (TopMenu is MessageDialog dialog ? $" under \"{dialog.Message.Text}\"" : ""));
                Click(Pointer.PlaceOf(control));
                break;
            case < 72:
                var place = new Vector2(random.Next(game.Engine.Screen.Width), random.Next(game.Engine.Screen.Height));
                Note($"click at {place}");
                Click(place);
                break;
            case < 84:
                Press(keys[random.Next(keys.Length)]);
                // Without a name nobody gets past the first hero.
                var text = TopMenu is NameHeroMenu && random.Next(2) == 0 ? "Mira" : texts[random.Next(texts.Length)];
                foreach (var letter in text.EnumerateRunes())
                    game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.Text, Code: letter.Value));
                break;
            case < 94:
                var button = (GamepadButton)random.Next((int)GamepadButton.DPadLeft + 1);
                Note($"gamepad {button}");
                Tap(DeviceEventKind.GamepadButtonDown, DeviceEventKind.GamepadButtonUp, (int)button);
                break;
            case < 97:
                Drag();
                break;
            case 97 when random.Next(2) == 0:
                Resize();
                break;
            case 97:
                PassTime();
                break;
            case 98:
                CutConnection();
                break;
            default:
                var notches = random.Next(-5, 6);
                Note($"wheel {notches}");
                game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.Scroll, Value: new Vector2(0, notches)));
                break;
        }
    }

    /// <summary>So that battles come to an end, some of the presses are good ones.</summary>
    bool IsInBattle
    {
        get
        {
            if (MenuSystem.AnyMenuSystemInputBlocked || MenuAt(MenuSystem.LayerType.Overlay) != null
                || MenuAt(MenuSystem.LayerType.Primary) is not BattleGameController { IsGameOver: false } shown
                // A spell waits for its gems.
                || shown.CurrentState == BaseGameState.TargetSelect) return false;
            if (battle?.Controller == shown) return true;
            battle = new BattleOnScreen(game);
            battle.Arrive();
            return true;
        }
    }

    void MakeMove()
    {
        Note("a move of the battle");
        // It may be to get up for gems, once it has read the price.
        purse = [];
        isMoving = true;
        try
        {
            battle!.MakeStep();
        }
        catch (Exception exception) when (exception is not TimeoutException)
        {
            // A battle that is just being left tells no truth.
            isMoving = false;
            Wait(FramesToLeave);
            if (battle!.Controller.Exists()) throw;
            Note("the battle was left");
        }
        finally
        {
            isMoving = false;
        }
    }

    /// <summary>What was pressed least is the most tempting.</summary>
    Selectable? FindControl()
    {
        Selectable[] offered = [.. Selectable.All.ToArray().Where(game.Engine.Navigator.CanGoTo)];
        var chances = offered.Select(control => 1f / (1 + MathF.Pow(used.GetValueOrDefault(Describe(control)), 2))).ToArray();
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

    static string Describe(Selectable control) =>
        $"{control.Object.GetComponentInParent<VyrnMenu>()?.GetType().Name}: {control} "
            + $"\"{control.Object.GetComponentInChildren<Label>()?.Text}\"";

    void Click(Vector2 place)
    {
        Post(DeviceEventKind.PointerMove, place);
        Post(DeviceEventKind.PointerDown, place);
        if (random.Next(4) > 0) Wait(1);
        Post(DeviceEventKind.PointerUp, place);
    }

    void Drag()
    {
        var (from, to) = (RandomPlace(), RandomPlace());
        Note($"drag from {from} to {to}");
        Post(DeviceEventKind.PointerMove, from);
        Post(DeviceEventKind.PointerDown, from);
        for (var step = 1; step <= 4; step++)
        {
            Wait(1);
            Post(DeviceEventKind.PointerMove, Vector2.Lerp(from, to, step / 4f));
        }
        Post(DeviceEventKind.PointerUp, to);
    }

    Vector2 RandomPlace() => new(random.Next(game.Engine.Screen.Width), random.Next(game.Engine.Screen.Height));

    void Post(DeviceEventKind kind, Vector2 place) => Pointer.Post(game.Engine, kind, place);

    void Press(Key key)
    {
        Note($"key {key}");
        Tap(DeviceEventKind.KeyDown, DeviceEventKind.KeyUp, (int)key);
    }

    void Tap(DeviceEventKind down, DeviceEventKind up, int code)
    {
        game.Engine.Devices.Post(new DeviceEvent(down, down == DeviceEventKind.GamepadButtonDown ? 0 : -1, code));
        Wait(1 + random.Next(3));
        game.Engine.Devices.Post(new DeviceEvent(up, up == DeviceEventKind.GamepadButtonUp ? 0 : -1, code));
    }

    void Resize()
    {
        (int Width, int Height)[] sizes = [(1920, 1080), (1280, 720), (720, 1280), (2560, 1080), (1024, 768)];
        var (width, height) = sizes[random.Next(sizes.Length)];
        Note($"window {width} x {height}");
        game.Engine.Screen.Resize(width, height);
    }

    /// <summary>On both sides.</summary>
    void PassTime()
    {
        if (!IsQuiet || ServerSide is not { } there) return;
        var hours = 1 << random.Next(6);
        Note($"{hours} hours pass");
        foreach (var side in new[] { game.Client.Member!, there })
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", side.DateOffset + hours * 3600)));
        game.Server!.Accounts.Save(there);
    }

    void CutConnection()
    {
        // How long it waits for its first connection the game measures by a clock that stands still meanwhile.
        if (game.Shell.NetClient is not { } client || client.GetState() == ReltorClient.State.CONNECT) return;
        // Whoever comes back again and again and hears nothing gives up.
        if (client.LastAcceptSyncId == heard) return;
        Note("connection cut");
        heard = client.LastAcceptSyncId;
        client.HaxKillSocket();
    }

    void Note(string press)
    {
        last.Enqueue($"{Presses} {press}");
        if (last.Count > Remembered) last.Dequeue();
    }
}
