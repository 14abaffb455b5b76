using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The picture of something that can be owned: a main picture, and one over it.</summary>
public sealed partial class TWResourceIcon : VyrnBehaviour
{
    public TWImage? MainIcon { get; set; }
    /// <summary>An element's layer or a rarity's frame.</summary>
    public TWImage? SubIcon { get; set; }
    public TWSoftMask? MainIconMask { get; set; }
    /// <summary>The main picture fills the area that is asked for.</summary>
    public bool UpdateMainAnchors { get; set; } = true;

    public void SetIconAddress(string mainAddress, string subAddress = "", string maskAddress = "", Color? subColor = null) =>
        SetIconAddress(mainAddress, Vector2.Zero, Vector2.One, subAddress, maskAddress, subColor);

    public void SetIconAddress(
        string mainAddress, Vector2 anchorMin, Vector2 anchorMax, string subAddress, string maskAddress, Color? subColor = null)
    {
        MainIcon?.SetImageAddress(mainAddress);
        MainIconMask?.SetMaskAddress(maskAddress);
        if (UpdateMainAnchors && MainIcon?.Image?.Rectangle is { Parent: not null } place)
        {
            (place.AnchorMin, place.AnchorMax) = (anchorMin, anchorMax);
            (place.OffsetMin, place.OffsetMax) = (Vector2.Zero, Vector2.Zero);
        }
        SubIcon?.Object.SetActive(subAddress != "");
        if (subAddress == "" || SubIcon == null) return;
        SubIcon.SetImageAddress(subAddress);
        SubIcon.SetColor(subColor ?? Color.White);
    }

    public void ClearImage()
    {
        MainIcon?.ClearImage();
        SubIcon?.ClearImage();
    }
}
