namespace Ostrevan.Client;

/// <summary>A row that is one button.</summary>
public class IconButtonCellView : VyrnScrollListCellView
{
    Action? clicked;

    public required TWButton Button { get; init; }

    /// <param name="labelText">A key.</param>
    public void SetData(string iconAddress, string labelText, Action? clickCallback)
    {
        Button.SetIconActive(iconAddress != "");
        if (iconAddress != "") Button.SetIcon(iconAddress);
        Button.SetText(labelText);
        clicked = clickCallback;
    }

    public void SetInteratable(bool isOn) => Button.SetInteratable(isOn);
    public void ButtonSelect() => clicked?.Invoke();
}
