namespace Ostrevan.Client;

/// <summary>Gives several graphics one colour of the palette.</summary>
public sealed class ColorPaletteGroupPicker : VyrnBehaviour
{
    public string Name { get; set; } = "";
    public bool KeepGraphicsAlpha { get; init; } = true;
    public IReadOnlyList<Graphic> ColorableGraphics { get; init; } = [];

    public void SetGraphicColors(string colorPaletteName)
    {
        Name = colorPaletteName;
        RefreshGraphicColors();
    }

    public void RefreshGraphicColors()
    {
        if (!ColorPaletteManager.TryGetColor(Name, out var color, debugName: Name)) return;
        foreach (var graphic in ColorableGraphics)
            if (graphic.Exists() && graphic.Enabled) graphic.Color = KeepGraphicsAlpha ? color.WithAlpha(graphic.Alpha) : color;
    }

    protected override void OnEnabled() => RefreshGraphicColors();
}
