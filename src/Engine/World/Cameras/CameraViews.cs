namespace Tabletop;

/// <summary>Moves the virtual cameras and lets each blender choose among them.</summary>
sealed class CameraViews
{
    readonly List<VirtualCamera> cameras = [];
    readonly List<CameraBlender> blenders = [];
    readonly Engine engine;
    int cuts;

    public CameraViews(Engine engine)
    {
        this.engine = engine;
        engine.Steps.Add(FrameStep.Cameras, Run);
    }

    public CameraShakes Shakes { get; } = new();

    public void Add(VirtualCamera camera) => cameras.Add(camera);
    public void Remove(VirtualCamera camera) => cameras.Remove(camera);
    public void Add(CameraBlender blender) => blenders.Add(blender);
    public void Remove(CameraBlender blender) => blenders.Remove(blender);

    /// <summary>One count for all cameras, so that a new one never goes on where the last one was.</summary>
    public int CountCut() => ++cuts;

    void Run()
    {
        Shakes.Advance(engine.Clock.Delta);
        for (var i = 0; i < blenders.Count; i++)
        {
            var blender = blenders[i];
            if (!blender.OutputCamera.Exists()) continue;
            var next = Choose(blender.OutputCamera);
            if (next != null && next != blender.Shown && blender.Shown != null && next.InheritsPosition) next.SetOutFrom(blender.Output);
            foreach (var camera in cameras)
                if (Sees(blender.OutputCamera, camera)) camera.Move(engine.Clock.Frame, engine.Clock.Delta, blender.OutputCamera.Aspect);
            blender.Show(next, engine.Clock.Delta, Shakes.At(blender.Transform.Position));
        }
    }

    VirtualCamera? Choose(Camera output)
    {
        VirtualCamera? best = null;
        foreach (var camera in cameras)
            if (Sees(output, camera) && (best == null || camera.Priority >= best.Priority)) best = camera;
        return best;
    }

    static bool Sees(Camera output, VirtualCamera camera) => (output.LayerMask & 1 << camera.Object.Layer) != 0;
}
