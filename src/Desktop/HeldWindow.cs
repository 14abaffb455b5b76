using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;
using System.Runtime.InteropServices;
using static SDL.SDL_EventType;

namespace Ostrevan.Desktop;

/// <summary>On Windows the reading of events lasts for as long as somebody moves or resizes the window. The system only goes on asking for
/// pictures meanwhile, and whoever listens may draw them at once.</summary>
static unsafe class HeldWindow
{
    /// <summary>Null while a frame is being drawn: none begins inside another one.</summary>
    static Action? drawFrame;
    static ExceptionDispatchInfo? fault;

    /// <param name="drawFrame">What it throws arrives once the window has been let go, since the system's own code lies between.</param>
    public static void Read(Action readEvents, Action drawFrame)
    {
        HeldWindow.drawFrame = drawFrame;
        fault = null;
        SDL_AddEventWatch(&Hear, 0);
        readEvents();
        SDL_RemoveEventWatch(&Hear, 0);
        fault?.Throw();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Hear(nint nothing, SDL_Event* happened)
    {
        // Other events may come from other threads.
        if (happened->Type != SDL_EVENT_WINDOW_EXPOSED || happened->window.data1 == 0 || drawFrame is not { } draw) return true;
        drawFrame = null;
        try
        {
            draw();
            drawFrame = draw;
        }
        catch (Exception exception)
        {
            fault = ExceptionDispatchInfo.Capture(exception);
        }
        return true;
    }
}
