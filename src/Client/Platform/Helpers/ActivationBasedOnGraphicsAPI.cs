namespace Ostrevan.Client;

/// <summary>Shows another object in place of its own where the picture is drawn through one of the chosen interfaces.</summary>
public sealed class ActivationBasedOnGraphicsAPI : VyrnBehaviour
{
    public bool OpenGLES { get; init; } = true;
    public bool Vulkan { get; init; }
    public bool Metal { get; init; }
    public bool DirectX12 { get; init; }
    public bool DirectX11 { get; init; }
    public SceneObject? Alternative { get; init; }

    protected override void OnStarted()
    {
        var isChosen = Matches(Engine.Host.Device.GraphicsVersion);
        Alternative.IfExists()?.SetActive(isChosen);
        if (isChosen) Object.SetActive(false);
    }

    /// <param name="version">As the driver tells it.</param>
    bool Matches(string version) => Array.Exists(
    [
        (OpenGLES, "OpenGL ES"), (Vulkan, "Vulkan"), (Metal, "Metal"), (DirectX12, "Direct3D 12"), (DirectX11, "Direct3D 11"),
    ], choice => choice.Item1 && version.Contains(choice.Item2, StringComparison.Ordinal));
}
