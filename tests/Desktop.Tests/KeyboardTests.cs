using System.Text;

namespace Ostrevan.Desktop.Tests;

public sealed unsafe class KeyboardTests(TestWindow window)
{
    const int EnterSymbol = 0xFF0D;

    [Fact]
    public void LettersComeBeforeTheEnterThatFollowsThem()
    {
        Assert.SkipUnless(XServer.IsThere, "Nothing presses keys here.");
        var devices = new DeviceInput();
        window.Run(() =>
        {
            using var person = new XServer();
            person.TurnToWindow();
            var input = window.Listen(devices);
            window.Opened.TakeText(new Rect(0, 0, 1, 1));
            foreach (var symbol in new[] { 'h', 'i', EnterSymbol }) person.Type(symbol);
            TestWindow.Settle(input);
            window.Opened.TakeText(null);
            return 0;
        });
        var told = devices.Take().ToArray().Where(happened =>
            happened.Kind == DeviceEventKind.Text || happened is { Kind: DeviceEventKind.KeyDown, Code: (int)Key.Enter });
        Assert.Equal(['h', 'i', (int)Key.Enter], told.Select(happened => happened.Code));
    }

    /// <summary>Japanese sentences are often confirmed as a whole.</summary>
    [Fact]
    public void KeysThatBelongToAnUnfinishedWordDoNothingElseAndTheWordArrivesWhole()
    {
        const string Sentence = "よろしくお願いします。みんなで一緒にがんばりましょう";
        var devices = new DeviceInput();
        window.Run(() =>
        {
            var input = window.Listen(devices);
            fixed (byte* begun = "よろ"u8, whole = "よろしくお願いします。みんなで一緒にがんばりましょう"u8, nothing = ""u8)
            {
                Push(new SDL_Event { edit = new SDL_TextEditingEvent { type = SDL_EventType.SDL_EVENT_TEXT_EDITING, text = begun } });
                PushKey(SDL_Scancode.SDL_SCANCODE_BACKSPACE);
                PushKey(SDL_Scancode.SDL_SCANCODE_RETURN);
                Push(new SDL_Event { text = new SDL_TextInputEvent { type = SDL_EventType.SDL_EVENT_TEXT_INPUT, text = whole } });
                Push(new SDL_Event { edit = new SDL_TextEditingEvent { type = SDL_EventType.SDL_EVENT_TEXT_EDITING, text = nothing } });
                PushKey(SDL_Scancode.SDL_SCANCODE_RETURN);
                input.Poll();
            }
            return 0;
        });
        var told = devices.Take().ToArray();
        var written = told.Where(happened => happened.Kind == DeviceEventKind.Text).Select(happened => (char)happened.Code);
        Assert.Equal(Sentence, string.Concat(written));
        Assert.Equal(DeviceEventKind.KeyDown, told[^1].Kind);
        Assert.Single(told, happened => happened.Kind == DeviceEventKind.KeyDown);
    }

    [Fact]
    public void WithCtrlTheLetterCountsAndElsewhereThePlace()
    {
        var devices = new DeviceInput();
        window.Run(() =>
        {
            var input = window.Listen(devices);
            PushFrench(SDL_Keymod.SDL_KMOD_NONE, isDown: true);
            PushFrench(SDL_Keymod.SDL_KMOD_NONE, isDown: false);
            PushFrench(SDL_Keymod.SDL_KMOD_LCTRL, isDown: true);
            PushFrench(SDL_Keymod.SDL_KMOD_NONE, isDown: false);
            input.Poll();
            return 0;
        });
        Assert.Equal([Key.Q, Key.Q, Key.A, Key.A], devices.Take().ToArray().Select(happened => (Key)happened.Code));

        static void PushFrench(SDL_Keymod held, bool isDown) => Push(new SDL_Event
        {
            key = new SDL_KeyboardEvent
            {
                type = isDown ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP,
                scancode = SDL_Scancode.SDL_SCANCODE_Q, key = SDL_Keycode.SDLK_A, mod = held, down = isDown,
            },
        });
    }

    [Theory]
    [InlineData("よろしくおねがいします", null, "")]
    [InlineData("よろしくおねがいします。みんなでがんばりましょう", null, "よろしくおねがいします。みんなでがんばりましょう")]
    [InlineData("よろしくおねがいします。みんなでがんばりましょう", "宜しく", "宜しく")]
    public void ALongWordThatNoTextFollowsIsNotLost(string seen, string? finished, string expected)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only there such words get lost.");
        var devices = new DeviceInput();
        window.Run(() =>
        {
            var input = window.Listen(devices);
            fixed (byte* begun = Encoding.UTF8.GetBytes($"{seen}\0"), text = Encoding.UTF8.GetBytes($"{finished}\0"), nothing = "\0"u8)
            {
                Push(new SDL_Event { edit = new SDL_TextEditingEvent { type = SDL_EventType.SDL_EVENT_TEXT_EDITING, text = begun } });
                Push(new SDL_Event { edit = new SDL_TextEditingEvent { type = SDL_EventType.SDL_EVENT_TEXT_EDITING, text = nothing } });
                if (finished != null)
                    Push(new SDL_Event { text = new SDL_TextInputEvent { type = SDL_EventType.SDL_EVENT_TEXT_INPUT, text = text } });
                input.Poll();
            }
            return 0;
        });
        var written = devices.Take().ToArray().Where(happened => happened.Kind == DeviceEventKind.Text);
        Assert.Equal(expected, string.Concat(written.Select(happened => (char)happened.Code)));
    }

    [Fact]
    public void AnUnfinishedWordIsWrittenWhenThePlayerLooksAtAnotherWindow()
    {
        var devices = new DeviceInput();
        window.Run(() =>
        {
            var input = window.Listen(devices);
            fixed (byte* begun = "수"u8)
            {
                Push(new SDL_Event { edit = new SDL_TextEditingEvent { type = SDL_EventType.SDL_EVENT_TEXT_EDITING, text = begun } });
                Push(new SDL_Event { window = new SDL_WindowEvent { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST } });
                PushKey(SDL_Scancode.SDL_SCANCODE_RETURN);
                input.Poll();
            }
            return 0;
        });
        Assert.Equal([DeviceEventKind.Composition, DeviceEventKind.Text, DeviceEventKind.FocusLost, DeviceEventKind.KeyDown],
            devices.Take().ToArray().Select(happened => happened.Kind));
    }

    static void PushKey(SDL_Scancode key) => Push(new SDL_Event
    {
        key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, scancode = key, down = true },
    });

    static void Push(SDL_Event happened) => SDL_PushEvent(&happened);
}
