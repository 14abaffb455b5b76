using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Ostrevan.Desktop.Devices;

/// <summary>Speaks with the input method of an X server. The window library could do so, too, but crashes or waits for ever once the method
/// has been started anew. What the method makes arrives as the library's own events. The library's makers have mended this since, in
/// September 2026: with a newer one, try without this class.</summary>
sealed unsafe partial class XInputMethod
{
    const string Modifiers = "XMODIFIERS";

    /// <summary>Who shows unfinished words.</summary>
    const nint Method = 0x0408, Program = 0x0402;

    /// <summary>The library needs no help with what X puts together itself. Wine hands the variable on, but there is no X for the game.
    /// </summary>
    static readonly string? wanted = OperatingSystem.IsLinux()
        && Environment.GetEnvironmentVariable(Modifiers) is var name and not ("" or "@im=none" or "@im=local") ? name : null;

    /// <summary>The system calls functions, which know no object. There is one window.</summary>
    static XInputMethod? current;
    static delegate* unmanaged[Cdecl]<nint, Fault*, int> judgeOthers;

    readonly nint display;
    readonly nuint window;
    readonly List<(Rune Letter, bool IsMarked)> word = [];
    /// <summary>The library's events only point to theirs.</summary>
    readonly Queue<nint> texts = [];

    /// <summary>The talk with the method; none while it isn't there.</summary>
    nint context;
    bool hasKeys;
    /// <summary>Only then it has choices to show. The game stands still while it asks, and quick letters may change places.</summary>
    bool makesWords;

    XInputMethod(nint display, nuint window)
    {
        this.display = display;
        this.window = window;
        current = this;
        SDL_SetX11EventHook(&Read, 0);
        judgeOthers = XSetErrorHandler(&Judge);
    }

    /// <summary>While the library begins, so that it looks for no method itself. Programs that the game opens later need theirs.</summary>
    public static void Hide() => Want("@im=none");
    public static void Show() => Want(wanted);

    public static XInputMethod? Find(SDL_Window* window)
    {
        var properties = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        return wanted == null || display == 0
            ? null
            : new XInputMethod(display, (nuint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0));
    }

    /// <summary>The player writes there: it gets the keys first, and shows its choices at that place.</summary>
    public void Follow(int x, int y)
    {
        if (!IsThere()) Connect();
        if (context == 0 || hasKeys && !makesWords) return;
        if (!hasKeys) TakeKeys();
        var place = (ushort)x | y << 16;
        var where = XVaCreateNestedList(0, Name("spotLocation"u8), &place, null, null, null, null, 0);
        XSetICValues(context, Name("preeditAttributes"u8), where, 0);
        XFree(where);
    }

    /// <summary>It forgets its word.</summary>
    public void End()
    {
        if (!hasKeys || !IsThere()) return;
        XFree(Xutf8ResetIC(context));
        XUnsetICFocus(context);
        hasKeys = false;
    }

    /// <summary>Before each question: when the method has ended, no answer comes. And what it has said before would be read backwards.
    /// </summary>
    bool IsThere()
    {
        SDL_PumpEvents();
        return context != 0;
    }

    void Connect()
    {
        // Words come in the letters of the player's language.
        var locale = Marshal.PtrToStringUTF8(SetLocale(Letters, null));
        SetLocale(Letters, "");
        XSetLocaleModifiers(wanted!);
        var method = XOpenIM(display, 0, 0, 0);
        SetLocale(Letters, locale);
        if (method == 0) return;
        var lose = new Callback { Function = (nint)(delegate* unmanaged[Cdecl]<nint, nint, nint, void>)&Lose };
        var start = new Callback { Function = (nint)(delegate* unmanaged[Cdecl]<nint, nint, nint, int>)&Start };
        var draw = new Callback { Function = (nint)(delegate* unmanaged[Cdecl]<nint, nint, Change*, void>)&Draw };
        var ignore = new Callback { Function = (nint)(delegate* unmanaged[Cdecl]<nint, nint, nint, void>)&Ignore };
        XSetIMValues(method, Name("destroyCallback"u8), &lose, 0);
        var callbacks = XVaCreateNestedList(0, Name("preeditStartCallback"u8), &start, Name("preeditDrawCallback"u8), &draw,
            Name("preeditCaretCallback"u8), &ignore, 0);
        context = Open(method, Program, callbacks);
        // Of words that it shows itself nobody hears.
        makesWords |= context == 0;
        if (context == 0) context = Open(method, Method, 0);
        XFree(callbacks);
    }

    nint Open(nint method, nint whoShowsWords, nint callbacks) => XCreateIC(method, Name("inputStyle"u8), whoShowsWords,
        Name("clientWindow"u8), window, callbacks == 0 ? null : Name("preeditAttributes"u8), callbacks, 0);

    void TakeKeys()
    {
        XSetICFocus(context);
        // A key that was on its way back when it last had them would let the next one pass.
        var nothing = new KeyEvent { Type = KeyEvent.Release, Display = display, Window = window };
        XFilterEvent(&nothing, 0);
        hasKeys = true;
    }

    void ReadText(KeyEvent* happened)
    {
        Span<byte> text = stackalloc byte[4096];
        var length = Fill(text);
        // Nothing is there yet but the length that it needs.
        if (length > text.Length) length = Fill(text = new byte[length]);
        if (length > 0) Tell(SDL_EventType.SDL_EVENT_TEXT_INPUT, Encoding.UTF8.GetString(text[..length]));

        int Fill(Span<byte> room)
        {
            fixed (byte* start = room) return Xutf8LookupString(context, happened, start, room.Length, out _, out _);
        }
    }

    void ChangeWord(in Change change)
    {
        var first = Math.Clamp(change.First, 0, word.Count);
        word.RemoveRange(first, Math.Clamp(change.Length, 0, word.Count - first));
        if (change.Text != 0) word.InsertRange(first, ReadLetters(*(Text*)change.Text));
        makesWords |= word.Count > 0;
        TellWord(change.Caret);
    }

    static List<(Rune Letter, bool IsMarked)> ReadLetters(in Text text)
    {
        List<(Rune, bool)> letters = [];
        foreach (var letter in (Marshal.PtrToStringUTF8(text.Letters) ?? "").EnumerateRunes())
            letters.Add((letter, text.Looks != 0 && (((nint*)text.Looks)[letters.Count] & Text.IsMarked) != 0));
        return letters;
    }

    void TellWord(int caret)
    {
        var marked = word.FindIndex(part => part.IsMarked);
        Tell(SDL_EventType.SDL_EVENT_TEXT_EDITING, string.Concat(word.Select(part => part.Letter)),
            marked < 0 ? caret : marked, word.Count(part => part.IsMarked));
    }

    void Tell(SDL_EventType kind, string text, int start = 0, int length = 0)
    {
        const int MostUnread = 1000;
        var copy = Marshal.StringToCoTaskMemUTF8(text);
        texts.Enqueue(copy);
        if (texts.Count > MostUnread) Marshal.FreeCoTaskMem(texts.Dequeue());
        var happened = kind == SDL_EventType.SDL_EVENT_TEXT_INPUT
            ? new SDL_Event { text = new SDL_TextInputEvent { type = kind, text = (byte*)copy } }
            : new SDL_Event { edit = new SDL_TextEditingEvent { type = kind, text = (byte*)copy, start = start, length = length } };
        SDL_PushEvent(&happened);
    }

    /// <summary>A finished text comes as a key without a code, which nobody pressed at any time.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Read(nint data, nint happened)
    {
        var key = (KeyEvent*)happened;
        if (key->Type is not (KeyEvent.Press or KeyEvent.Release) || key->Code != 0 || key->Time != 0) return true;
        // Its answer doesn't count: newer versions also keep a word that comes right behind another one, though it is there to be read.
        XFilterEvent(key, 0);
        if (key->Type == KeyEvent.Press && current!.context != 0) current.ReadText(key);
        return false;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Lose(nint method, nint data, nint nothing)
    {
        current!.context = 0;
        current.hasKeys = false;
        current.word.Clear();
        current.TellWord(0);
    }

    /// <summary>A key may be on its way to the method while that ends. Usually programs end with the first fault.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Judge(nint display, Fault* fault) => fault->Kind == Fault.NoSuchWindow ? 0 : judgeOthers(display, fault);

    /// <returns>A word may be as long as it likes.</returns>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Start(nint context, nint data, nint nothing) => -1;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Draw(nint context, nint data, Change* change) => current!.ChangeWord(*change);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(nint context, nint data, nint change) { }

    /// <summary>Only X's own library hears of it: the window library has a copy.</summary>
    static void Want(string? modifiers)
    {
        if (wanted != null) SetEnvironment(Modifiers, modifiers!, 1);
    }

    /// <summary>Literals stay where they are.</summary>
    static byte* Name(ReadOnlySpan<byte> literal) => (byte*)Unsafe.AsPointer(ref MemoryMarshal.GetReference(literal));

    readonly record struct Fault(int Type, nint Display, nuint Window, nuint Request, byte Kind)
    {
        public const byte NoSuchWindow = 3;
    }

    struct Callback
    {
        public nint Data, Function;
    }

    readonly record struct Change(int Caret, int First, int Length, nint Text);

    readonly record struct Text(ushort Length, nint Looks, int IsWide, nint Letters)
    {
        /// <summary>Reversed or highlighted: what the player is about to change.</summary>
        public const int IsMarked = 0b101;
    }

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct KeyEvent
    {
        public const int Press = 2, Release = 3;

        [FieldOffset(0)] public int Type;
        [FieldOffset(24)] public nint Display;
        [FieldOffset(32)] public nuint Window;
        [FieldOffset(56)] public nuint Time;
        [FieldOffset(84)] public uint Code;
    }

    /// <summary>Of what a language brings with it; the game counts in its own way.</summary>
    const int Letters = 0;

    [LibraryImport("libc", EntryPoint = "setlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetLocale(int category, string? name);

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetEnvironment(string name, string value, int replace);

    [LibraryImport("libX11.so.6")]
    private static partial delegate* unmanaged[Cdecl]<nint, Fault*, int> XSetErrorHandler(
        delegate* unmanaged[Cdecl]<nint, Fault*, int> handler);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XSetLocaleModifiers(string modifiers);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenIM(nint display, nint database, nint name, nint kind);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIMValues(nint method, byte* name, Callback* value, nint end);

    [LibraryImport("libX11.so.6")]
    private static partial nint XVaCreateNestedList(int unused, byte* name1, void* value1, byte* name2, void* value2,
        byte* name3, void* value3, nint end);

    [LibraryImport("libX11.so.6")]
    private static partial nint XCreateIC(nint method, byte* name1, nint value1, byte* name2, nuint value2,
        byte* name3, nint value3, nint end);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetICValues(nint context, byte* name, nint value, nint end);

    [LibraryImport("libX11.so.6")]
    private static partial void XSetICFocus(nint context);

    [LibraryImport("libX11.so.6")]
    private static partial void XUnsetICFocus(nint context);

    [LibraryImport("libX11.so.6")]
    private static partial nint Xutf8ResetIC(nint context);

    [LibraryImport("libX11.so.6")]
    private static partial int Xutf8LookupString(nint context, KeyEvent* happened, byte* text, int size, out nint symbol, out int state);

    [LibraryImport("libX11.so.6")]
    private static partial int XFilterEvent(KeyEvent* happened, nuint window);

    [LibraryImport("libX11.so.6")]
    private static partial int XFree(nint memory);
}
