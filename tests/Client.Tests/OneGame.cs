using Tabletop;

namespace Ostrevan.Client.Tests;

/// <summary>There is one game at a time. The next one in this program finds nothing of it, whatever became of its test.</summary>
static class OneGame
{
    /// <summary>Whatever waited for a menu, as a lesson does, finds that there is none.</summary>
    const int FramesToEnd = 2;

    static Engine? open;

    /// <param name="content">None for the game's own.</param>
    public static Engine Begin(IHost? host = null, Content? content = null)
    {
        open?.Close();
        return open = new Engine(host, content ?? Content.Find());
    }

    public static void Close(this Engine engine)
    {
        if (engine == open) open = null;
        LoadingScreenUtility.CleanUpLoadingSystem();
        // A scene that is on its way comes with a frame.
        for (var frames = 0; frames < FramesToEnd || engine.Scenes.Roots.Any(); frames++)
        {
            foreach (var root in engine.Scenes.Roots) root.Destroy();
            engine.Frame(0);
        }
        MessageDialog.ResetStaticVariables();
        ClientAssetManager.Inst?.Deinit();
    }
}
