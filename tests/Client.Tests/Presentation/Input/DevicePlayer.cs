using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Input;

/// <summary>Plays by the buttons of one device, and looks what has become of each.</summary>
sealed class DevicePlayer(PlayedGame game, InputType device)
{
    static readonly Key[] arrows = [Key.Left, Key.Up, Key.Right, Key.Down];
    static readonly GamepadButton[] pad = [GamepadButton.DPadLeft, GamepadButton.DPadUp, GamepadButton.DPadRight, GamepadButton.DPadDown];

    public void Use() => Press(GamepadButton.South, Key.Enter);
    public void GoBack() => Press(GamepadButton.East, Key.Escape);

    /// <summary>By the directions that lead there.</summary>
    public void GoTo(Selectable target)
    {
        var ways = new Dictionary<Selectable, MoveDirection[]> { [game.Engine.Navigator.Current!] = [] };
        var open = new Queue<Selectable>(ways.Keys);
        while (!ways.ContainsKey(target) && open.TryDequeue(out var at))
            foreach (var direction in Enum.GetValues<MoveDirection>())
                if (at.FindNeighbour(direction) is { } next && ways.TryAdd(next, [.. ways[at], direction])) open.Enqueue(next);
        foreach (var direction in ways[target]) Press(pad[(int)direction], arrows[(int)direction]);
        Assert.Equal(target, game.Engine.Navigator.Current);
    }

    /// <summary>Until menus and server have come to rest, and a control is selected.</summary>
    public void Settle()
    {
        for (var calm = 0; calm < 10; calm++)
            game.Step(() =>
            {
                var isBusy = !game.Engine.Events.AcceptsMouse || MenuSystem.AnyMenuSystemInputBlocked || game.Engine.Navigator.Current == null;
                if (isBusy) calm = 0;
                return !isBusy;
            }, "rest");
    }

    void Press(GamepadButton button, Key key)
    {
        var (down, up, code) = device == InputType.Controller
            ? (DeviceEventKind.GamepadButtonDown, DeviceEventKind.GamepadButtonUp, (int)button)
            : (DeviceEventKind.KeyDown, DeviceEventKind.KeyUp, (int)key);
        foreach (var kind in new[] { down, up })
        {
            game.Engine.Devices.Post(new DeviceEvent(kind, 0, code));
            game.Engine.Frame(1 / 60f);
        }
        Settle();
    }
}
