namespace Ostrevan.Client;

/// <summary>How a hero is shown to a player who chooses one.</summary>
public sealed class SOCharacterIntroData : DataAsset
{
    /// <summary>What the camera sees from top to bottom, in degrees: large heroes need more.</summary>
    public float CameraFocalLength { get; set; } = 30;
    /// <summary>Without one, the hero holds what he was made with.</summary>
    public AssetReference WeaponReference { get; set; } = "";
    public AssetReference MasteryLightingReference { get; set; } = "";
    public AssetReference FXRefence { get; set; } = "";
    public AttachLocationType FXLocation { get; set; }

    public override IEnumerable<AssetReference> Parts => [WeaponReference, FXRefence, MasteryLightingReference];
}
