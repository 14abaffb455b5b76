using Ostrevan.EditorModule.LayoutScopes;

namespace Ostrevan.EditorModule;

/// <summary>Says in each frame anew what stands on a panel. Parts that are told again stay, so that saying it costs little.</summary>
public static class Gui
{
    static readonly Stack<GuiPart> groups = [];

    /// <summary>Of the button that somebody points at.</summary>
    static string tooltip = "";

    // They colour what is told after them, and hold until the panel ends.

    public static Color Color { get; set; } = Color.White;
    public static Color ContentColor { get; set; } = Color.White;
    public static Color BackgroundColor { get; set; } = Color.White;

    /// <summary>Fills a part with all that is told meanwhile.</summary>
    internal static void Fill(GuiPart root, Action tell)
    {
        Open(root);
        tooltip = "";
        try
        {
            tell();
            if (tooltip != "") new BoxStyleScope(label: tooltip).Dispose();
        }
        finally
        {
            while (groups.Count > 0) EndGroup();
            Color = ContentColor = BackgroundColor = Color.White;
        }
    }

    public static void Label(string text, GuiStyle? style = null, params LayoutOption[] options) =>
        Tell(GuiPartKind.Label, style ?? GuiStyle.Label, options).Show(text);

    /// <returns>Whether it has been pressed since it was last told.</returns>
    public static bool Button(GuiContent content, GuiStyle? style = null, params LayoutOption[] options)
    {
        var look = style ?? GuiStyle.Button;
        var button = Tell(GuiPartKind.Button, look, options);
        button.Show(content.Text);
        button.ShowImage(content.Image);
        if (button.IsPointedAt) tooltip = content.Tooltip;
        if (look.SpaceAfter > 0) Space(look.SpaceAfter);
        return button.TakePress();
    }

    public static void Space(float pixels) => Tell(GuiPartKind.Space, new GuiStyle(pixels), []);

    public static void BeginVertical(GuiStyle? style = null, params LayoutOption[] options) =>
        Open(Tell(GuiPartKind.Column, style ?? GuiStyle.Plain, options));

    public static void BeginHorizontal(GuiStyle? style = null, params LayoutOption[] options) =>
        Open(Tell(GuiPartKind.Row, style ?? GuiStyle.Plain, options));

    public static void EndGroup() => groups.Pop().EndParts();

    static void Open(GuiPart group)
    {
        group.BeginParts();
        groups.Push(group);
    }

    static GuiPart Tell(GuiPartKind kind, GuiStyle style, LayoutOption[] options)
    {
        var part = groups.Peek().NextPart(kind, style);
        part.Paint(Color * ContentColor, Color * BackgroundColor, options);
        return part;
    }
}
