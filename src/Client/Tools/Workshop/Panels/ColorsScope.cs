namespace Ostrevan.EditorModule.LayoutScopes;

/// <summary>Colours all, the words or what lies behind them. What is not given stays as it is.</summary>
public sealed class ColorsScope : GuiScope
{
    readonly Color? previousColor, previousContentColor, previousBackgroundColor;

    public ColorsScope(Color? color = null, Color? contentColor = null, Color? backgroundColor = null)
    {
        if (color is { } all) (previousColor, Gui.Color) = (Gui.Color, all);
        if (contentColor is { } content) (previousContentColor, Gui.ContentColor) = (Gui.ContentColor, content);
        if (backgroundColor is { } background) (previousBackgroundColor, Gui.BackgroundColor) = (Gui.BackgroundColor, background);
    }

    protected override void CloseScope()
    {
        Gui.Color = previousColor ?? Gui.Color;
        Gui.ContentColor = previousContentColor ?? Gui.ContentColor;
        Gui.BackgroundColor = previousBackgroundColor ?? Gui.BackgroundColor;
    }
}
