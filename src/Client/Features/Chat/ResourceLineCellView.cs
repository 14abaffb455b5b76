namespace Ostrevan.Client;

/// <summary>A line of text in a list.</summary>
public sealed class ResourceLineCellView : ListCell
{
    public ResourceLineCellView() => Text.Object.Add(this);

    public Label Text { get; } = Kit.Text("");
}
