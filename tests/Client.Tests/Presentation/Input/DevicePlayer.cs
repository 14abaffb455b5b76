using System.Numerics;
using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Input;

/// <summary>Plays by the buttons of one device, and looks what has become of each.</summary>
sealed class DevicePlayer(PlayedGame game, InputType device)
{
    static readonly Key[] arrows = [Key.Left, Key.Up, Key.Right, Key.Down];
    const float SlowDownWithin = 30;
    const double SecondsToSee = 0.4;

    /// <summary>Whether something lies in the way, such as a lesson that has to be read first.</summary>
    public Func<bool> IsHeldUp { get; set; } = static () => false;

    /// <summary>What a press would go to.</summary>
    public Selectable? Current => device == InputType.Controller && ControllerManager.GetCurrentInputType() == InputType.Controller
        ? ControllerManager.Inst!.LastSelectedSelectable.IfExists() : game.Engine.Navigator.Current;

    /// <summary>Takes the device up. While a battle goes on by itself there is nothing that it could go to.</summary>
    public void Wake()
    {
        for (var presses = 0; presses == 0 || Current == null; presses++)
        {
            Assert.True(presses < 100, Describe());
            game.Step(() => game.Engine.Events.AcceptsMouse && !MenuSystem.AnyMenuSystemInputBlocked, "open input");
            Post(GamepadButton.LeftStick, Key.Right, () => game.Engine.Frame(1 / 60f));
        }
        Settle();
    }

    public void Use() => Press(GamepadButton.South, Key.Enter);

    public void GoBack()
    {
        Settle();
        Press(GamepadButton.East, Key.Escape);
    }

    public void GoTo(Selectable target)
    {
        Settle();
        if (device == InputType.Controller) SteerTo(target);
        else WalkTo(target);
        Assert.Equal(target, Current);
    }

    /// <summary>No hand is so fast that it could mean what has come up right under its last press.</summary>
    public void Press(Button button)
    {
        GoTo(button);
        game.Step(() => game.Engine.Clock.RealTime - game.Engine.Events.PressedAt > SecondsToSee, "a look");
        Use();
    }

    /// <summary>A gamepad has buttons of its own for it.</summary>
    public void Cast(BattleGameController battle, int spell)
    {
        var button = battle.UI.SpellUIs[spell].Button;
        if (device != InputType.Controller)
        {
            Press(button);
            return;
        }
        var place = battle.UI.SpellUIs.Count(slot => slot.Button.Transform.Position.X < button.Transform.Position.X);
        for (var presses = 0; battle.SpellButtons.Pointer.CurrentIndex != place && presses < 9; presses++)
            Press(GamepadButton.RightBumper, default);
        Press(GamepadButton.West, default);
    }

    public void Tap(BattleGameController battle, PuzzleGem gem)
    {
        Settle();
        // A hint moves gems while the pointer is on its way.
        for (var tries = 0; tries < 5 && GemUnderPointer(battle) != gem; tries++)
            if (device == InputType.Controller) SteerTo(battle.InputHandler.GetScreenPosition(gem.Transform));
            else WalkTo(battle, gem);
        Assert.Equal(gem, GemUnderPointer(battle));
        Use();
    }

    /// <summary>By the stick.</summary>
    void SteerTo(Selectable target)
    {
        Navigator.BringIntoView(target);
        SteerTo(target.Rectangle.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.CenterMiddle));
        Settle();
    }

    void SteerTo(Vector2 goal)
    {
        for (var frames = 0; Vector2.Distance(game.Engine.VirtualMouse.ScreenPosition, goal) > 8 && frames < 600; frames++)
        {
            var way = (goal - game.Engine.VirtualMouse.ScreenPosition) / SlowDownWithin;
            Push(way.Length() > 1 ? Vector2.Normalize(way) : way);
        }
        Push(Vector2.Zero);
    }

    void Push(Vector2 stick)
    {
        foreach (var (axis, value) in new[] { (GamepadAxis.LeftX, stick.X), (GamepadAxis.LeftY, stick.Y) })
            game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadAxis, 0, (int)axis, new Vector2(value, 0)));
        game.Engine.Frame(1 / 60f);
    }

    /// <summary>By the arrows that lead there. Some controls use them for themselves first, and lists scroll on the way.</summary>
    void WalkTo(Selectable target)
    {
        for (var presses = 0; Current != target && presses < 100; presses++)
            if (FindWay(game.Engine.Navigator.Current!, target) is [var next, ..]) Press(arrows[(int)next]);
    }

    MoveDirection[] FindWay(Selectable start, Selectable target)
    {
        var ways = new Dictionary<Selectable, MoveDirection[]> { [start] = [] };
        var open = new Queue<Selectable>(ways.Keys);
        while (!ways.ContainsKey(target) && open.TryDequeue(out var at))
            foreach (var direction in Enum.GetValues<MoveDirection>())
                if (at.FindNeighbour(direction) is { } next && ways.TryAdd(next, [.. ways[at], direction])) open.Enqueue(next);
        Assert.True(ways.ContainsKey(target), $"no way from {start} to {target}: {Describe()}");
        return ways[target];
    }

    void WalkTo(BattleGameController battle, PuzzleGem gem)
    {
        if (Current != battle.InputHandler.RenderTextureSelectable) WalkTo(battle.InputHandler.RenderTextureSelectable!);
        battle.Game.GetBoardPositionFromId(gem.Id, out var x, out var y);
        for (var presses = 0; GemUnderPointer(battle) is { } at && at != gem && presses < 20; presses++)
        {
            battle.Game.GetBoardPositionFromId(at.Id, out var atX, out var atY);
            Press(atX < x ? Key.Right : atX > x ? Key.Left : atY < y ? Key.Up : Key.Down);
        }
    }

    PuzzleGem? GemUnderPointer(BattleGameController battle) =>
        battle.InputHandler.GetHoveredItem(game.Engine.VirtualMouse.ScreenPosition, out var item) ? item as PuzzleGem : null;

    string Describe() =>
        $"pointer {game.Engine.VirtualMouse.ScreenPosition} on {string.Join(" < ", game.Engine.Events.Mouse.Hovered)}, selected "
            + $"{game.Engine.Events.Selected}; {game.Describe()}";

    /// <summary>Until menus and server have come to rest, and a control is selected.</summary>
    public void Settle()
    {
        var patience = new Patience();
        for (var calm = 0; calm < 10; calm++)
            game.Step(() =>
            {
                var isBusy = IsHeldUp() || !game.Engine.Events.AcceptsMouse || MenuSystem.AnyMenuSystemInputBlocked || Current == null;
                if (isBusy) calm = 0;
                Assert.False(isBusy && patience.IsOver(), Describe());
                return !isBusy;
            }, "rest");
    }

    void Press(Key key) => Press(default, key);

    /// <summary>As <see cref="Use"/>, with the frames to come.</summary>
    public void Touch() => Post(GamepadButton.South, Key.Enter, static () => { });

    public void Press(GamepadButton button, Key key)
    {
        Post(button, key, () => game.Engine.Frame(1 / 60f));
        Settle();
    }

    void Post(GamepadButton button, Key key, Action afterEach)
    {
        var (down, up, code) = device == InputType.Controller
            ? (DeviceEventKind.GamepadButtonDown, DeviceEventKind.GamepadButtonUp, (int)button)
            : (DeviceEventKind.KeyDown, DeviceEventKind.KeyUp, (int)key);
        foreach (var kind in new[] { down, up })
        {
            game.Engine.Devices.Post(new DeviceEvent(kind, 0, code));
            afterEach();
        }
    }
}
