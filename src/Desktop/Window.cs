using System.Globalization;
using System.Runtime.InteropServices;
using Ostrevan.Client;
using Ostrevan.Desktop.Devices;
using Ostrevan.Desktop.Drawing;
using SkiaSharp;
using static SDL.SDL_GLAttr;
using State = SDL.SDL_WindowFlags;

namespace Ostrevan.Desktop;

/// <summary>The game's window with its graphics context. Everything that draws runs on the thread that made it.</summary>
sealed unsafe partial class Window : IDisposable
{
    SDL_Window* handle;
    SDL_GLContextState* context;
    XInputMethod? method;
    Rect? caret;
    InputContent content;

    /// <param name="isExact">It has to have as many pixels, whatever the desktop enlarges.</param>
    /// <exception cref="PlatformNotSupportedException">There is no desktop, or no graphics driver that fits.</exception>
    public Window(int width, int height, bool isExact = false)
    {
        // Desktops show it beside the volume, for instance.
        SDL_SetAppMetadata("Ostrevan", ClientConstants.GameVersionToPlaces(ClientConstants.GameVersionPlaces), "game.ostrevan");
        // Where a window manager looks at clicks first, short ones would come twice.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8);
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        // .NET ends the program as it should.
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        // Who clicks into a window behind others means the place.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        XInputMethod.Hide();
        var isOpen = !isExact && IsEnlargedByWayland() && TryOpen(width, height) || FindDesktop() && TryOpen(width, height);
        if (!isOpen)
        {
            Dispose();
            throw new PlatformNotSupportedException(MissingWindow.Text);
        }
        XInputMethod.Show();
        method = XInputMethod.Find(handle);
        // Older Wayland desktops tell only by asking for no more frames that nobody sees the window.
        SDL_GL_SetSwapInterval(IsOnWayland ? 1 : 0);
        Gl.Begin();
    }

    /// <summary>In pixels, of which a screen may have more than a desktop counts.</summary>
    public int Width => Measure().Width;
    public int Height => Measure().Height;
    public float DotsPerInch => 96 * Math.Max(SDL_GetWindowDisplayScale(handle), 0.5f);
    /// <summary>Pixels for each step in which the desktop tells places.</summary>
    public float Density => SDL_GetWindowPixelDensity(handle);
    /// <summary>Or hidden in another way, as far as the desktop tells.</summary>
    public bool IsMinimised => Has(State.SDL_WINDOW_MINIMIZED | State.SDL_WINDOW_OCCLUDED);

    /// <summary>Shows what has been drawn.</summary>
    public void Show() => SDL_GL_SwapWindow(handle);

    /// <summary>Lets the player write, also with an input method, which shows its choices beside the caret. Elsewhere it would take keys
    /// that mean something else.</summary>
    /// <param name="caret">In pixels, y down; null when nobody writes.</param>
    /// <param name="content">Where only Latin letters mean something, the method stays away. It would also show a password.</param>
    public void TakeText(Rect? caret, InputContent content = InputContent.Any)
    {
        if (!Has(State.SDL_WINDOW_INPUT_FOCUS)) caret = null;
        if (caret == this.caret && content == this.content) return;
        if (this.caret != null && (caret == null || content != this.content)) StopText();
        if (caret is { } place) TakeTextAt(place, content);
        this.caret = caret;
        this.content = content;
    }

    public void ShowIcon(SKBitmap picture)
    {
        var icon = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PIXELFORMAT_RGBA32, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(handle, icon);
        SDL_DestroySurface(icon);
    }

    public void Dispose()
    {
        Close();
        SDL_Quit();
    }

    static bool IsOnWayland => SDL_GetCurrentVideoDriver() == "wayland";

    /// <summary>What is drawn for X would be blurred there.</summary>
    static bool IsEnlargedByWayland() => OperatingSystem.IsLinux() && HasTitleBar && SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "wayland"u8)
        // Without the second one, events might end just as another thread begins with sound.
        && SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_EVENTS)
        && FindMonitors().Any(static monitor => SDL_GetDesktopDisplayMode(monitor)->pixel_density > 1);

    static bool FindDesktop()
    {
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        // Only X servers leave it to programs where their windows stand, and which icon they have.
        if (OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11,wayland"u8);
        return SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>On Wayland GNOME leaves it to programs, which need a library for it.</summary>
    static bool HasTitleBar =>
        !(Environment.GetEnvironmentVariable("XDG_CURRENT_DESKTOP") ?? "").Contains("GNOME", StringComparison.OrdinalIgnoreCase)
        || NativeLibrary.TryLoad("libdecor-0.so.0", out _);

    /// <summary>A processor that draws in place of a graphics card would take twice as long for smooth edges. Windows tells only once there
    /// is a window.</summary>
    bool TryOpen(int width, int height)
    {
        if (GraphicsCard.IsLikely && TryOpen(width, height, SmoothBuffers.WindowSamples))
        {
            if (!IsDrawnByProcessor()) return true;
            Close();
        }
        return TryOpen(width, height, samples: 0);
    }

    bool TryOpen(int width, int height, int samples)
    {
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
        // Photographs leave marks there, and some Wayland desktops would show through the window. Elsewhere it stays: older drivers copy
        // smooth pictures only into a window of their own format.
        if (IsOnWayland) SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, samples > 0 ? 1 : 0);
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, samples);
        handle = SDL_CreateWindow($"Ostrevan {ClientConstants.GameVersionToPlaces(ClientConstants.GameVersionPlaces)}", width, height,
            State.SDL_WINDOW_OPENGL | State.SDL_WINDOW_RESIZABLE | State.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (handle != null) context = SDL_GL_CreateContext(handle);
        if (context != null && HasFunctionOfItsVersion()) return true;
        Close();
        return false;
    }

    /// <summary>Without a graphics driver Windows offers a context of its own, which is far older than what was asked for.</summary>
    static bool HasFunctionOfItsVersion()
    {
        fixed (byte* name = "glVertexAttribDivisor"u8) return SDL_GL_GetProcAddress(name) != 0;
    }

    /// <summary>Asked without <see cref="Gl"/>, which would go on with the functions of a window that is closed.</summary>
    static bool IsDrawnByProcessor()
    {
        fixed (byte* name = "glGetString"u8)
        {
            var getText = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress(name);
            return GraphicsCard.IsProcessor(Marshal.PtrToStringUTF8(getText(Gl.RendererText)) ?? "");
        }
    }

    void TakeTextAt(Rect caret, InputContent content)
    {
        var (corner, size) = (caret.Min / Density, caret.Size / Density);
        var area = new SDL_Rect { x = (int)corner.X, y = (int)corner.Y, w = (int)size.X + 1, h = (int)size.Y + 1 };
        SDL_SetTextInputArea(handle, &area, 0);
        if (!SDL_TextInputActive(handle)) StartText(content);
        if (content == InputContent.Any) method?.Follow(area.x, FindPlaceOfChoices(area));
    }

    /// <summary>An X server's method knows a point, no line. It shows its choices below that, or above where the screen ends. Most Chinese
    /// ones show a single row.</summary>
    int FindPlaceOfChoices(in SDL_Rect line)
    {
        var usualHeight = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName == "zh" ? 60 : 320;
        int top;
        SDL_Rect screen;
        SDL_GetWindowPosition(handle, null, &top);
        SDL_GetDisplayBounds(SDL_GetDisplayForWindow(handle), &screen);
        var below = line.y + line.h;
        return top + below + usualHeight < screen.y + screen.h ? below : line.y;
    }

    void StartText(InputContent content)
    {
        var properties = SDL_CreateProperties();
        SDL_SetNumberProperty(properties, SDL_PROP_TEXTINPUT_TYPE_NUMBER, (long)(content switch
        {
            InputContent.Email => SDL_TextInputType.SDL_TEXTINPUT_TYPE_TEXT_EMAIL,
            InputContent.Password => SDL_TextInputType.SDL_TEXTINPUT_TYPE_TEXT_PASSWORD_HIDDEN,
            InputContent.Number => SDL_TextInputType.SDL_TEXTINPUT_TYPE_NUMBER,
            _ => SDL_TextInputType.SDL_TEXTINPUT_TYPE_TEXT,
        }));
        SDL_StartTextInputWithProperties(handle, properties);
        SDL_DestroyProperties(properties);
    }

    void StopText()
    {
        method?.End();
        SDL_StopTextInput(handle);
    }

    void Close()
    {
        if (context != null) SDL_GL_DestroyContext(context);
        if (handle != null) SDL_DestroyWindow(handle);
        context = null;
        handle = null;
    }

    WindowSize Measure()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(handle, &width, &height);
        return new WindowSize(Math.Max(width - ColumnsBesideMonitor, 1), Math.Max(height, 1));
    }

    bool Has(State state) => (SDL_GetWindowFlags(handle) & state) != 0;
}
