namespace Ostrevan.EditorModule.LayoutScopes;

/// <summary>Parts one below the other in a box.</summary>
public sealed class BoxStyleScope : GuiScope
{
    const float SpaceAtEnd = 2;

    /// <param name="label">Its first line, if it has one.</param>
    public BoxStyleScope(Color? boxColor = null, string label = "", GuiStyle? labelStyle = null, params LayoutOption[] options)
    {
        using (new ColorsScope(backgroundColor: boxColor)) Gui.BeginVertical(GuiStyle.Box, options);
        if (label != "") Gui.Label(label, labelStyle);
    }

    protected override void CloseScope()
    {
        Gui.Space(SpaceAtEnd);
        Gui.EndGroup();
    }
}
