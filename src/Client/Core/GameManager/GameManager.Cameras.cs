using RenderSpace = Ostrevan.Client.ClientConstants.RenderSpace;

namespace Ostrevan.Client;

// The camera that shows the world behind menus, and the pictures of all others.
public sealed partial class GameManager
{
    static readonly Dictionary<RenderSpace, Texture> renderTextures = [];
    static CameraBlender? baseCamera;

    /// <summary>With the new picture, or none.</summary>
    public static event Action<RenderSpace, Texture?>? OnRenderSpaceImageChanged;

    /// <summary>Null while no scene has one.</summary>
    public static CameraBlender? BaseCamera => baseCamera = baseCamera.IfExists() ?? ReferenceHandle.Get<CameraBlender>(nameof(BaseCamera));

    public static void SetRenderTextureForRenderSpace(RenderSpace renderSpace, Texture? renderTexture)
    {
        if (renderTexture == null) renderTextures.Remove(renderSpace);
        else renderTextures[renderSpace] = renderTexture;
        OnRenderSpaceImageChanged?.Invoke(renderSpace, renderTexture);
    }

    public static Texture GetRenderTexture(RenderSpace renderSpace) => renderTextures.GetValueOrDefault(renderSpace)
        ?? throw new InvalidOperationException($"{renderSpace} render space texture has not been set yet!");

    /// <summary>Jumps to the end of a change of view.</summary>
    /// <param name="maxWaitTimeForBlending">Seconds in which the change may still begin.</param>
    public static TaskHandle SkipActiveBaseCameraTransition(float maxWaitTimeForBlending) =>
        Engine.Tasks.Start(SkipActiveBaseCameraTransitionAsync(maxWaitTimeForBlending));

    static IEnumerator<Wait> SkipActiveBaseCameraTransitionAsync(float waitTime)
    {
        if (BaseCamera is not { } camera) yield break;
        while (camera.Exists() && !camera.IsBlending && waitTime > 0)
        {
            yield return Wait.NextFrame;
            waitTime -= Engine.Clock.Delta;
        }
        if (camera.Exists() && camera.Incoming is { } incoming)
        {
            camera.Enabled = false;
            (camera.Transform.Position, camera.Transform.Rotation) = (incoming.Transform.Position, incoming.Transform.Rotation);
            yield return Wait.NextFrame;
            if (camera.Exists()) camera.Enabled = true;
        }
        yield return Wait.While(() => camera.Exists() && camera.IsBlending);
    }

    static void ReleaseRenderTextures()
    {
        foreach (var texture in renderTextures.Values) texture.Dispose();
        renderTextures.Clear();
    }
}
