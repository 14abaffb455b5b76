namespace Ostrevan.Client;

/// <summary>A line of text between the other cells of a list.</summary>
public sealed class SimpleListItemText : VyrnScrollListCellView
{
    public required Label Label { get; init; }

    public void SetText(string tag, params string[] arguments) => Label.SetLocalizedText(tag, arguments);
}
