using Ostrevan.EditorModule.LayoutScopes;

namespace Ostrevan.EditorModule;

/// <summary>Scopes by what they do.</summary>
public static class LayoutScopesUtility
{
    public static ColorsScope Colors(Color? color, Color? contentColor, Color? backgroundColor) =>
        new(color, contentColor, backgroundColor);

    public static ColorsScope Color(Color color) => new(color);
    public static ColorsScope ContentColor(Color contentColor) => new(contentColor: contentColor);
    public static ColorsScope BackgroundColor(Color backgroundColor) => new(backgroundColor: backgroundColor);

    public static BoxStyleScope Box(string label = "", GuiStyle? labelStyle = null, params LayoutOption[] options) =>
        new(boxColor: null, label, labelStyle, options);
}
