using Tabletop;

namespace Ostrevan.Client.Tests;

static class GameEnd
{
    /// <summary>Whatever waited for a menu, as a lesson does, finds that there is none.</summary>
    const int FramesToEnd = 2;

    /// <summary>The next game in this program finds nothing of this one.</summary>
    public static void Close(this Engine engine)
    {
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
