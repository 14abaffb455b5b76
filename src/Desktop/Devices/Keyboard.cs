using System.Numerics;
using static SDL.SDL_Scancode;

namespace Ostrevan.Desktop.Devices;

/// <summary>Tells of keys by their places, and of what is written with them.</summary>
sealed class Keyboard(DeviceInput devices)
{
    static readonly Dictionary<SDL_Scancode, Key> keys = new()
    {
        [SDL_SCANCODE_SPACE] = Key.Space, [SDL_SCANCODE_APOSTROPHE] = Key.Quote, [SDL_SCANCODE_COMMA] = Key.Comma,
        [SDL_SCANCODE_MINUS] = Key.Minus, [SDL_SCANCODE_PERIOD] = Key.Period, [SDL_SCANCODE_SLASH] = Key.Slash,
        [SDL_SCANCODE_SEMICOLON] = Key.Semicolon, [SDL_SCANCODE_EQUALS] = Key.Equal, [SDL_SCANCODE_GRAVE] = Key.Grave,
        [SDL_SCANCODE_LEFTBRACKET] = Key.LeftBracket, [SDL_SCANCODE_BACKSLASH] = Key.Backslash,
        [SDL_SCANCODE_RIGHTBRACKET] = Key.RightBracket,
        [SDL_SCANCODE_ESCAPE] = Key.Escape, [SDL_SCANCODE_RETURN] = Key.Enter, [SDL_SCANCODE_KP_ENTER] = Key.Enter,
        [SDL_SCANCODE_TAB] = Key.Tab, [SDL_SCANCODE_BACKSPACE] = Key.Backspace, [SDL_SCANCODE_INSERT] = Key.Insert,
        [SDL_SCANCODE_DELETE] = Key.Delete, [SDL_SCANCODE_RIGHT] = Key.Right, [SDL_SCANCODE_LEFT] = Key.Left,
        [SDL_SCANCODE_DOWN] = Key.Down, [SDL_SCANCODE_UP] = Key.Up, [SDL_SCANCODE_PAGEUP] = Key.PageUp,
        [SDL_SCANCODE_PAGEDOWN] = Key.PageDown, [SDL_SCANCODE_HOME] = Key.Home, [SDL_SCANCODE_END] = Key.End,
        [SDL_SCANCODE_KP_6] = Key.Pad6,
        [SDL_SCANCODE_LSHIFT] = Key.LeftShift, [SDL_SCANCODE_LCTRL] = Key.LeftControl, [SDL_SCANCODE_LALT] = Key.LeftAlt,
        [SDL_SCANCODE_LGUI] = Key.LeftSuper, [SDL_SCANCODE_RSHIFT] = Key.RightShift, [SDL_SCANCODE_RCTRL] = Key.RightControl,
        [SDL_SCANCODE_RALT] = Key.RightAlt, [SDL_SCANCODE_RGUI] = Key.RightSuper,
    };

    /// <summary>What each key was when it went down. It goes up as the same one, also when Ctrl was let go before.</summary>
    readonly Dictionary<SDL_Scancode, Key> pressed = [];

    /// <summary>Only this key repeats. Input methods keep to themselves that others went up.</summary>
    SDL_Scancode latest;

    /// <summary>An input method makes words of keys until they are as the player wants them.</summary>
    string unfinished = "";
    /// <summary>It was written before the method had finished it, which may bring it once more.</summary>
    string taken = "";

    public bool IsComposing => unfinished != "";

    public void Read(in SDL_KeyboardEvent happened)
    {
        var isRepeat = happened.repeat && happened.scancode == latest;
        if (happened.down) latest = happened.scancode;
        if (happened.down && !isRepeat)
        {
            pressed[happened.scancode] = Find(happened);
            // What the method brings late comes without a key.
            taken = "";
        }
        // What finishes or changes a word that is being made does nothing else.
        if (happened.down && IsComposing) return;
        devices.Post(new DeviceEvent(
            !happened.down ? DeviceEventKind.KeyUp : isRepeat ? DeviceEventKind.KeyRepeat : DeviceEventKind.KeyDown,
            Code: (int)pressed.GetValueOrDefault(happened.scancode)));
    }

    public void Write(string text)
    {
        var isKnown = text == taken;
        unfinished = taken = "";
        if (isKnown) return;
        foreach (var letter in text.EnumerateRunes()) devices.Post(new DeviceEvent(DeviceEventKind.Text, Code: letter.Value));
    }

    public void Compose(string word, int start, int length)
    {
        if (word == "" && !IsComposing) return;
        unfinished = word;
        latest = SDL_SCANCODE_UNKNOWN;
        if (word != "") taken = "";
        devices.Post(new DeviceEvent(DeviceEventKind.Composition, Name: word, Value: new Vector2(start, length)));
    }

    /// <summary>The word is written as it is.</summary>
    public void FinishWord()
    {
        var word = unfinished;
        Write(word);
        taken = word;
    }

    /// <summary>Somebody else has taken the word.</summary>
    public void ForgetWord()
    {
        taken = unfinished;
        unfinished = "";
    }

    /// <summary>With Ctrl or Cmd the letter counts: on French keyboards A lies where others have Q.</summary>
    static Key Find(in SDL_KeyboardEvent happened)
    {
        var isCommand = (happened.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
        return isCommand && happened.key is >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z
            ? Key.A + (int)(happened.key - SDL_Keycode.SDLK_A)
            : Find(happened.scancode);
    }

    static Key Find(SDL_Scancode place) => place switch
    {
        >= SDL_SCANCODE_A and <= SDL_SCANCODE_Z => Key.A + (place - SDL_SCANCODE_A),
        >= SDL_SCANCODE_1 and <= SDL_SCANCODE_9 => Key.D1 + (place - SDL_SCANCODE_1),
        SDL_SCANCODE_0 => Key.D0,
        >= SDL_SCANCODE_F1 and <= SDL_SCANCODE_F12 => Key.F1 + (place - SDL_SCANCODE_F1),
        _ => keys.GetValueOrDefault(place),
    };
}
