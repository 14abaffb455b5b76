namespace Ostrevan.Client;

/// <summary>A shield with a VIP level, which grows finer every other level.</summary>
public sealed class VIPShieldIcon : VyrnBehaviour
{
    const int HighestTier = 4;

    public Label? VIPLevelText { get; init; }
    public TWImage? ShieldIcon { get; init; }

    public void SetData(Member member) => SetData(member.VIPLevel, !member.IsVIP);

    /// <param name="vipLevel">Players count from 1.</param>
    /// <param name="disabled">Whoever has no chair has no rank either.</param>
    public void SetData(int vipLevel, bool disabled)
    {
        VIPLevelText?.Object.SetActive(!disabled);
        VIPLevelText?.SetLocalizedText(vipLevel + 1);
        ShieldIcon?.SetImageAddress(FindPicture(vipLevel, disabled));
    }

    public static string FindPicture(int vipLevel, bool disabled) =>
        AssetAddressUtility.GetShopIcon($"vip_shield{Math.Clamp((vipLevel - 1) / 2, 0, HighestTier)}{(disabled ? "_disabled" : "")}");
}
