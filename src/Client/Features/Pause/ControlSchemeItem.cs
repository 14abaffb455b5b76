namespace Ostrevan.Client;

/// <summary>Is there for those who play in one way only.</summary>
public sealed class ControlSchemeItem : VyrnBehaviour
{
    public required InputType ShowOnInput { get; init; }
    public bool IgnoreChanges { get; set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (ControllerManager.Inst is not { } manager) return;
        manager.OnControlSchemeChangedEvent += OnControlMethodChanged;
        OnControlMethodChanged(manager.CurrentInputType);
    }

    protected override void OnDestroyed()
    {
        if (ControllerManager.Inst is { } manager) manager.OnControlSchemeChangedEvent -= OnControlMethodChanged;
        base.OnDestroyed();
    }

    public void OnControlMethodChanged(InputType type)
    {
        if (!IgnoreChanges) Object.SetActive(type == ShowOnInput);
    }

    /// <summary>Shows what fits now, and whether it then stays so.</summary>
    public void ForceUpdateControlSchemeButton(bool ignoreChanges)
    {
        IgnoreChanges = false;
        OnControlMethodChanged(ControllerManager.GetCurrentInputType());
        IgnoreChanges = ignoreChanges;
    }
}
