namespace Ostrevan.Client;

public sealed class VyrnInputField : InputField, ISelectableTransitionerSource, ISelectableInterfaces
{
    public VyrnInputField() => Visuals = new SelectableVisuals(this);

    public SelectableVisuals Visuals { get; }
    public CursorRules Cursor { get; init; } = new();
}

/// <summary>The gamepad's cursor does not go to it by itself.</summary>
public sealed class VyrnScrollbar : Scrollbar, ISelectableTransitionerSource, ISelectableInterfaces
{
    public VyrnScrollbar() => Visuals = new SelectableVisuals(this);

    public SelectableVisuals Visuals { get; }
    public CursorRules Cursor { get; init; } = new() { ButtonPriority = 0 };
}
