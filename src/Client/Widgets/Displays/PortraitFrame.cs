namespace Ostrevan.Client;

/// <summary>What a player has put round his portrait.</summary>
public sealed class PortraitFrame : VyrnBehaviour
{
    /// <summary>How much of its size the frame covers on each side.</summary>
    const float Edge = 0.15f;

    public required TWImage FrameImage { get; init; }

    /// <param name="portrait">Stands inside.</param>
    public static PortraitFrame Create(Image portrait, float size)
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        var frame = new PortraitFrame { FrameImage = new TWImage { Image = picture } };
        _ = new SceneObject("Portrait", new RectTransform())
        {
            frame, frame.FrameImage, picture, Kit.Stretched(portrait, size * Edge),
        }.Sized(size, size);
        return frame;
    }

    /// <param name="frameIndex">One that does not exist shows the first.</param>
    public void SetFrame(int frameIndex) => FrameImage.SetImageAddress(AssetAddressUtility.GetPortraitFrame(
        frameIndex < 0 || frameIndex >= GameVariables.Inst.PortraitFrameCount ? 0 : frameIndex));
}
