namespace Ostrevan.EditorModule;

/// <summary>What stands on a button of a panel. A text alone will do.</summary>
/// <param name="Image">The address of a sprite before the text; empty for none.</param>
/// <param name="Tooltip">Said below the panel while somebody points at the button.</param>
public sealed record GuiContent(string Text, string Image = "", string Tooltip = "")
{
    public static implicit operator GuiContent(string text) => new(text);
}
