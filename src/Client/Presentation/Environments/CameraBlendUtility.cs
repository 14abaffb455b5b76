namespace Ostrevan.Client;

public static class CameraBlendUtility
{
    /// <summary>Shows at once where the camera is gliding to.</summary>
    /// <param name="longestWait">Seconds in which the camera may still begin.</param>
    public static TaskHandle SkipActiveCameraTransition(CameraBlender? brain, float longestWait = 0.25f) =>
        Engine.Current.Tasks.Start(SkipAsync(brain, longestWait));

    static IEnumerator<Wait> SkipAsync(CameraBlender? brain, float longestWait)
    {
        for (var left = longestWait; left > 0 && brain is { IsBlending: false } && brain.Exists(); left -= Engine.Current.Clock.Delta)
            yield return Wait.NextFrame;
        if (!brain.Exists() || !brain.IsBlending) yield break;
        brain.Cut();
        yield return Wait.NextFrame;
    }
}
