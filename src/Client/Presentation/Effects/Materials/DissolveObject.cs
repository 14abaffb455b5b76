namespace Ostrevan.Client;

/// <summary>Dissolves a figure together with what it holds, and brings it back.</summary>
public sealed class DissolveObject : VyrnBehaviour
{
    const string DISSOLVE_MATERIAL_PROPERTY_NAME = "_AdvancedDissolveCutoutStandardClip";

    readonly PropertyBlock dissolvePropertyBlock = new();
    readonly Dictionary<int, List<Renderer>> addedRenderers = [];
    List<Renderer> renderers = [];
    TaskHandle dissolveHandle;
    float displayValue = -1;

    /// <summary>0 whole to 1 gone.</summary>
    public float DisplayValue
    {
        get => displayValue;
        set => SetDissolveCutoff(value);
    }

    /// <summary>Ends what is under way, which could otherwise take its last step afterwards.</summary>
    public void SetDissolveCutoff(float value)
    {
        dissolveHandle.Kill();
        Cut(value);
    }

    void Cut(float value)
    {
        displayValue = value;
        dissolvePropertyBlock.Set(DISSOLVE_MATERIAL_PROPERTY_NAME, value);
        Show(renderers);
        foreach (var added in addedRenderers.Values) Show(added);
    }

    /// <summary>What it holds goes with it from now on.</summary>
    public void AddObjectToDissolve(SceneObject sceneObject)
    {
        var added = sceneObject.GetComponentsInChildren<Renderer>();
        if (addedRenderers.TryAdd(sceneObject.InstanceId, added)) Show(added);
    }

    public void RemoveRenderers(SceneObject sceneObject) => RemoveRenderers(sceneObject.InstanceId);
    public void RemoveRenderers(int instanceId) => addedRenderers.Remove(instanceId);

    /// <summary>False when one is under way or there is nothing to do.</summary>
    /// <param name="handle">Of the one that runs now.</param>
    public bool TryBeginDissolve(float targetValue, float duration, out TaskHandle handle)
    {
        var begins = !dissolveHandle.IsRunning && targetValue != displayValue;
        handle = begins ? BeginDissolve(targetValue, duration) : dissolveHandle;
        return begins;
    }

    public TaskHandle BeginDissolve(float targetValue, float duration) =>
        dissolveHandle = Engine.Tasks.StartSingle(DissolveAsync(targetValue, duration), dissolveHandle, under: Object);

    protected override void OnCreated()
    {
        base.OnCreated();
        renderers = Object.GetComponentsInChildren<Renderer>();
        SetDissolveCutoff(0);
    }

    IEnumerator<Wait> DissolveAsync(float target, float duration)
    {
        var start = displayValue;
        for (var time = 0f; time < duration; time += Engine.Clock.Delta)
        {
            Cut(start + Ease.CubicInOut.At(time / duration) * (target - start));
            yield return Wait.NextFrame;
        }
        Cut(target);
    }

    void Show(List<Renderer> all)
    {
        foreach (var renderer in all)
            if (renderer.Exists()) renderer.Properties = dissolvePropertyBlock;
    }
}
