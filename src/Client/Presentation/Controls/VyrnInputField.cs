namespace Ostrevan.Client;

public sealed class VyrnInputField : InputField, ISelectableTransitionerSource, ISelectableInterfaces
{
    public VyrnInputField() => Visuals = new SelectableVisuals(this);

    public SelectableVisuals Visuals { get; }
    public CursorRules Cursor { get; init; } = new();
}
