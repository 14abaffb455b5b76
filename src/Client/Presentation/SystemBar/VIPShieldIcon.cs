namespace Ostrevan.Client;

/// <summary>A shield with a VIP level, which grows finer every other level.</summary>
public sealed class VIPShieldIcon : VyrnBehaviour
{
    const int HighestTier = 4;

    public Label? VIPLevelText { get; init; }
    public TWImage? ShieldIcon { get; init; }

    public void SetData(Member member) => SetData(member.VIPLevel, !member.IsVIP);

    /// <param name="vipLevel">Players count from 1.</param>
    public void SetData(int vipLevel, bool disabled)
    {
        VIPLevelText?.SetLocalizedText(vipLevel + 1);
        var tier = Math.Clamp((vipLevel - 1) / 2, 0, HighestTier);
        ShieldIcon?.SetImageAddress(AssetAddressUtility.GetShopIcon($"vip_shield{tier}{(disabled ? "_disabled" : "")}"));
    }
}
