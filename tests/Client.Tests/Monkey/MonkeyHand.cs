using System.Numerics;
using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Monkey;

/// <summary>Mouse, keys and gamepad, and what an animal does with them.</summary>
sealed class MonkeyHand(PlayedGame game, MonkeyEyes eyes, MonkeyDiary diary, Random random)
{
    /// <summary>Looks like the key of a text, and the player has written it.</summary>
    public const string TypedKey = "[OKAY";

    static readonly Key[] keys =
    [
        Key.Enter, Key.Enter, Key.Escape, Key.Tab, Key.Left, Key.Right, Key.Up, Key.Down, Key.Space, Key.Backspace, Key.Delete,
        Key.PageUp, Key.PageDown, Key.Home, Key.End, Key.F1, Key.F11, Key.D1, Key.D2, Key.D3, Key.A, Key.E, Key.Q, Key.W, Key.LeftShift,
    ];

    static readonly string[] texts = ["", "", "", "", "a", "Mira", " ", "<b>", TypedKey + "]", "{0}", "ß😀", "-1", "\"'\\", new('W', 60)];

    public static string Describe(Selectable control) =>
        $"{control.Object.GetComponentInParent<VyrnMenu>()?.GetType().Name}: {control} "
            + $"\"{control.Object.GetComponentInChildren<Label>()?.Text}\"";

    public void Click(Selectable control)
    {
        diary.Note(Describe(control) + (MonkeyEyes.TopMenu is MessageDialog dialog ? $" under \"{dialog.Message.Text}\"" : ""));
        Click(Pointer.PlaceOf(control));
    }

    public void Press(Key key)
    {
        diary.Note($"key {key}");
        eyes.NotePlace(key);
        Tap(DeviceEventKind.KeyDown, DeviceEventKind.KeyUp, (int)key);
    }

    public void Type(string text)
    {
        foreach (var letter in text.EnumerateRunes())
            game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.Text, Code: letter.Value));
    }

    /// <summary>Anything, anywhere.</summary>
    public void Fumble()
    {
        switch (random.Next(40))
        {
            case < 12:
                var place = RandomPlace();
                diary.Note($"click at {place}");
                Click(place);
                break;
            case < 24:
                Press(keys[random.Next(keys.Length)]);
                Type(texts[random.Next(texts.Length)]);
                break;
            case < 34:
                var button = (GamepadButton)random.Next((int)GamepadButton.DPadLeft + 1);
                diary.Note($"gamepad {button}");
                Tap(DeviceEventKind.GamepadButtonDown, DeviceEventKind.GamepadButtonUp, (int)button);
                break;
            case < 38:
                Drag();
                break;
            default:
                var notches = random.Next(-5, 6);
                diary.Note($"wheel {notches}");
                game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.Scroll, Value: new Vector2(0, notches)));
                break;
        }
    }

    void Click(Vector2 place)
    {
        Post(DeviceEventKind.PointerMove, place);
        Post(DeviceEventKind.PointerDown, place);
        if (random.Next(4) > 0) eyes.Wait(1);
        Post(DeviceEventKind.PointerUp, place);
    }

    void Drag()
    {
        var from = RandomPlace();
        var to = RandomPlace();
        diary.Note($"drag from {from} to {to}");
        Post(DeviceEventKind.PointerMove, from);
        Post(DeviceEventKind.PointerDown, from);
        for (var step = 1; step <= 4; step++)
        {
            eyes.Wait(1);
            Post(DeviceEventKind.PointerMove, Vector2.Lerp(from, to, step / 4f));
        }
        Post(DeviceEventKind.PointerUp, to);
    }

    Vector2 RandomPlace() => new(random.Next(game.Engine.Screen.Width), random.Next(game.Engine.Screen.Height));

    void Post(DeviceEventKind kind, Vector2 place) => Pointer.Post(game.Engine, kind, place);

    void Tap(DeviceEventKind down, DeviceEventKind up, int code)
    {
        game.Engine.Devices.Post(new DeviceEvent(down, down == DeviceEventKind.GamepadButtonDown ? 0 : -1, code));
        eyes.Wait(1 + random.Next(3));
        game.Engine.Devices.Post(new DeviceEvent(up, up == DeviceEventKind.GamepadButtonUp ? 0 : -1, code));
    }
}
