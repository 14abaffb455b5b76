namespace Ostrevan.Client;

public static class CameraBlendUtility
{
    const float LongestWait = 0.25f;

    /// <summary>Shows at once where the camera is gliding to.</summary>
    /// <param name="waitForBlending">For a blend that is about to begin.</param>
    public static TaskHandle SkipActiveCameraTransition(CameraBlender? brain, bool waitForBlending = true) =>
        Engine.Current.Tasks.Start(SkipAsync(brain, waitForBlending));

    static IEnumerator<Wait> SkipAsync(CameraBlender? brain, bool waitForBlending)
    {
        for (var left = LongestWait; waitForBlending && left > 0 && brain.Exists() && !brain.IsBlending; left -= Engine.Current.Clock.Delta)
            yield return Wait.NextFrame;
        if (!brain.Exists()) yield break;
        if (brain.Incoming is { } target && target.Exists())
        {
            // Switched on anew, it opens without a blend.
            brain.Enabled = false;
            (brain.Transform.Position, brain.Transform.Rotation) = (target.Transform.Position, target.Transform.Rotation);
            yield return Wait.NextFrame;
            if (brain.Exists()) brain.Enabled = true;
        }
        yield return Wait.While(() => brain.Exists() && brain.IsBlending);
    }
}
