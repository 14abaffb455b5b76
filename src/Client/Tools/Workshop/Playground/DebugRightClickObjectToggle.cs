namespace Ostrevan.Client;

/// <summary>Compares two objects: each right click shows the next of them, and after both neither.</summary>
public sealed class DebugRightClickObjectToggle : VyrnBehaviour
{
    const int RightButton = 1;

    int shown;

    public SceneObject? ObjectOne { get; init; }
    public SceneObject? ObjectTwo { get; init; }

    protected override void OnStarted() => Show(0);
    protected override void OnEnabled() => Engine.Events.DeviceEventRead += Read;
    protected override void OnDisabled() => Engine.Events.DeviceEventRead -= Read;

    void Read(DeviceEvent happened)
    {
        if (happened is { Kind: DeviceEventKind.PointerDown, Device: < 0, Code: RightButton } && ObjectOne.Exists() && ObjectTwo.Exists())
            Show((shown + 1) % 3);
    }

    void Show(int index)
    {
        shown = index;
        ObjectOne.IfExists()?.SetActive(index == 0);
        ObjectTwo.IfExists()?.SetActive(index == 1);
    }
}
