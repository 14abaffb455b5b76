namespace Ostrevan.Client;

/// <summary>What a player has put round his portrait.</summary>
public sealed class PortraitFrame : VyrnBehaviour
{
    public required TWImage FrameImage { get; init; }

    /// <param name="frameIndex">One that does not exist shows the first.</param>
    public void SetFrame(int frameIndex) => FrameImage.SetImageAddress(AssetAddressUtility.GetPortraitFrame(
        frameIndex < 0 || frameIndex >= GameVariables.Inst.PortraitFrameCount ? 0 : frameIndex));
}
