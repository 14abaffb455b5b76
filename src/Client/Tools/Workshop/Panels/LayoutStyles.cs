namespace Ostrevan.EditorModule;

/// <summary>Buttons with a colour of their own, and small ones that stand in a row as one piece.</summary>
public static class LayoutStyles
{
    public enum MiniButtonType { Left, Mid, Right, Full }

    /// <returns>Whether it has been pressed since it was last told.</returns>
    public static bool Button(Color backgroundColor, GuiContent content, GuiStyle? style = null, params LayoutOption[] options)
    {
        using var scope = LayoutScopesUtility.BackgroundColor(backgroundColor);
        return Gui.Button(content, style, options);
    }

    public static GuiStyle GetMiniButtonStyle(MiniButtonType type) => GuiStyle.Find(type switch
    {
        MiniButtonType.Left => "miniButtonLeft",
        MiniButtonType.Mid => "miniButtonMid",
        MiniButtonType.Right => "miniButtonRight",
        _ => "miniButton",
    });
}
