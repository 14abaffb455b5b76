namespace Ostrevan.Client;

/// <summary>Stands on the colour of its currency.</summary>
public sealed class SimpleListItemSystemBarCurrency : SimpleListItem
{
    public required Image BackgroundColorPanel { get; init; }

    public override void SetData(int resourceHash, string textId, int data = -1, bool setSubLabelActive = false,
        bool useSmallBackgrounds = false, string? overrideSpriteName = null)
    {
        BackgroundColorPanel.Color = ColorPaletteManager.GetColor(
            ResourceCache.IsCrownHash(resourceHash) ? "SystemBar_Resource_Crown" : "SystemBar_Resource");
        base.SetData(resourceHash, textId, data, setSubLabelActive, useSmallBackgrounds, overrideSpriteName);
    }
}
