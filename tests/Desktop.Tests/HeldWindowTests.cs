namespace Ostrevan.Desktop.Tests;

public sealed unsafe class HeldWindowTests(TestWindow window)
{
    /// <summary>Here as on Windows, where the system asks for pictures in the midst of reading.</summary>
    [Fact]
    public void WhileTheWindowIsHeldTheGameGoesOnFrameByFrame() => window.Run(() =>
    {
        var frames = 0;
        var isDrawing = false;
        HeldWindow.Read(() =>
        {
            AskForPicture();
            AskForPicture();
        }, () =>
        {
            Assert.False(isDrawing);
            isDrawing = true;
            AskForPicture();
            isDrawing = false;
            frames++;
        });
        AskForPicture();
        Assert.Equal(2, frames);

        var isLetGo = false;
        Assert.Throws<TimeoutException>(() => HeldWindow.Read(() =>
        {
            AskForPicture();
            isLetGo = true;
        }, () => throw new TimeoutException()));
        Assert.True(isLetGo);
        return 0;
    });

    static void AskForPicture()
    {
        var wish = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_EXPOSED };
        wish.window.data1 = 1;
        SDL_PushEvent(&wish);
    }
}
