namespace Ostrevan.Client;

/// <summary>One that can be switched on and off. All callbacks get the cell's data index.</summary>
public sealed class SimpleListItemToggle : SimpleListItem
{
    public required VyrnToggle Toggle { get; init; }
    public SelectableVisualController? VisualController { get; set; }
    public Action<bool, int>? OnToggleIsOn { get; set; }
    public Action<int>? OnToggleOn { get; set; }
    public Action<int>? OnToggleOff { get; set; }
    /// <summary>Says how a cell stands that comes into view.</summary>
    public Func<int, bool>? GetIsToggledOn { get; set; }

    public void SetToggleGroup(ToggleGroup? group) => Toggle.Group = group;
    public void SetIsOnWithoutNotify(bool isOn) => Toggle.SetIsOnWithoutNotify(isOn);
    public void SetInteractable(bool interactable) => Toggle.Interactable = interactable;
    public void SetOnToggleCallback(Action<bool, VyrnToggle>? callback) => Toggle.OnValueChangedWithRef = callback;
    public void SetVisualTheme(string theme, bool instant = false) => VisualController?.SetVisualTheme(theme, instant);

    public void ToggleIsOn(bool isOn) => OnToggleIsOn?.Invoke(isOn, DataIndex);
    public void ToggleOn() => OnToggleOn?.Invoke(DataIndex);
    public void ToggleOff() => OnToggleOff?.Invoke(DataIndex);

    public override void RefreshCellView()
    {
        if (GetIsToggledOn != null) SetIsOnWithoutNotify(GetIsToggledOn(DataIndex));
        base.RefreshCellView();
    }
}
