using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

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
            Compose("よろ"u8);
            PushKey(SDL_Scancode.SDL_SCANCODE_BACKSPACE);
            PushKey(SDL_Scancode.SDL_SCANCODE_RETURN);
            Write("よろしくお願いします。みんなで一緒にがんばりましょう"u8);
            Compose(""u8);
            PushKey(SDL_Scancode.SDL_SCANCODE_RETURN);
            input.Poll();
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

    /// <summary>As Korean methods tell it: Enter goes down behind its syllable and never up, and a syllable that a click has finished comes
    /// once more. Only the player's next key writes the same again.</summary>
    [Fact]
    public void QuickWritersLoseNoEnterAndNothingIsWrittenThatTheyTookBackOrWroteBefore()
    {
        var devices = new DeviceInput();
        window.Run(() =>
        {
            var input = window.Listen(devices);
            Finish("라"u8);
            PushKey(SDL_Scancode.SDL_SCANCODE_RETURN);
            Finish("면"u8);
            PushKey(SDL_Scancode.SDL_SCANCODE_RETURN, isRepeat: true);
            PushKey(SDL_Scancode.SDL_SCANCODE_RETURN, isRepeat: true);
            Compose("한"u8);
            input.Poll();
            input.ForgetWord();
            Compose(""u8);
            Write("한"u8);
            Finish("한"u8);
            Compose("a"u8);
            input.Poll();
            input.ForgetWord();
            PushKey(SDL_Scancode.SDL_SCANCODE_A);
            Write("a"u8);
            Compose("よろしくおねがいします。みんなでがんばりましょう"u8);
            Compose(""u8);
            input.Poll();
            return 0;
        });
        var told = devices.Take().ToArray();
        var written = told.Where(happened => happened.Kind == DeviceEventKind.Text).Select(happened => (char)happened.Code);
        Assert.Equal("라면한a", string.Concat(written));
        Assert.Equal([DeviceEventKind.KeyDown, DeviceEventKind.KeyDown, DeviceEventKind.KeyRepeat],
            told.Where(happened => happened.Code == (int)Key.Enter).Select(happened => happened.Kind));
    }

    [Fact]
    public void AnUnfinishedWordIsWrittenWhenThePlayerLooksAtAnotherWindow()
    {
        var devices = new DeviceInput();
        window.Run(() =>
        {
            var input = window.Listen(devices);
            Compose("수"u8);
            Push(new SDL_Event { window = new SDL_WindowEvent { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST } });
            PushKey(SDL_Scancode.SDL_SCANCODE_RETURN);
            input.Poll();
            return 0;
        });
        Assert.Equal([DeviceEventKind.Composition, DeviceEventKind.Text, DeviceEventKind.FocusLost, DeviceEventKind.KeyDown],
            devices.Take().ToArray().Select(happened => happened.Kind));
    }

    static void Finish(ReadOnlySpan<byte> word)
    {
        Compose(word);
        Compose(""u8);
        Write(word);
    }

    static void Compose(ReadOnlySpan<byte> word) =>
        Push(new SDL_Event { edit = new SDL_TextEditingEvent { type = SDL_EventType.SDL_EVENT_TEXT_EDITING, text = Keep(word) } });

    static void Write(ReadOnlySpan<byte> text) =>
        Push(new SDL_Event { text = new SDL_TextInputEvent { type = SDL_EventType.SDL_EVENT_TEXT_INPUT, text = Keep(text) } });

    /// <summary>Literals stay where they are.</summary>
    static byte* Keep(ReadOnlySpan<byte> literal) => (byte*)Unsafe.AsPointer(ref MemoryMarshal.GetReference(literal));

    static void PushKey(SDL_Scancode key, bool isRepeat = false) => Push(new SDL_Event
    {
        key = new SDL_KeyboardEvent { type = SDL_EventType.SDL_EVENT_KEY_DOWN, scancode = key, down = true, repeat = isRepeat },
    });

    static void Push(SDL_Event happened) => SDL_PushEvent(&happened);
}
