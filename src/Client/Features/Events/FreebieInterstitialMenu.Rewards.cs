using System.Globalization;

namespace Ostrevan.Client;

// How the things in a gift are told.
public sealed partial class FreebieInterstitialMenu
{
    /// <param name="IsSkin">A look for a hero.</param>
    public sealed record RewardPanelData(string Title = "", string Description = "", string IconOverrideAddress = "", bool IsSkin = false);

    /// <exception cref="InvalidOperationException">Something that is given to a hero or a thing is several at once.</exception>
    public RewardPanelData GetRewardPanelData(ResourceChange change) => change switch
    {
        ChangeIntAdd { ResourceType: "VipTotalDays" } add => new(
            "[VIP_PASS_HEADER]", LocalizationManager.GetText(
                "[FREEBIE_VIP_DESC]", add.Value, TextUtility.ColorToHex("Text_Yellow"), TextUtility.ColorToHex("Label_Text")),
            AssetAddressUtility.GetShopIcon("vip_daily_rewards")),
        ChangeIntAdd add when ResourceCache.IsCurrencyHash(add.Hash) => DescribeCurrency(add.ResourceType!, add.Value),
        ChangeIntAdd add => new($"[{add.ResourceType!.ToUpperInvariant()}_NAME]"),
        ChangeIntSetIfGreater { ResourceType: "BattlePassType" } pass => new(
            LocalizationCodesUtility.GetResourceName(pass.Hash, pass.Value),
            LocalizationManager.GetText("[FREEBIE_QUESTPASS_DESC]", LocalizationManager.GetText($"[QUEST_PASS_TYPE_{pass.Value:00}_SHORT]"),
                TextUtility.ColorToHex("Text_Yellow")),
            AssetAddressUtility.BattlePassIcon(pass.Value)),
        ChangeBitArrayFlagAdd flag when flag.ResourceType?.StartsWith("SkinsOwned_", StringComparison.Ordinal) == true =>
            new("[FREEBIE_SKIN_HEADER]", "[FREEBIE_SKIN_DESC]",
                AssetAddressUtility.GetSkinShopIcon(FreebieData.SkinIconOverride), IsSkin: true),
        INavigateChange { Then: [var only] } => GetRewardPanelData(only),
        INavigateChange => throw new InvalidOperationException("Unhandled case"),
        _ => new(),
    };

    static RewardPanelData DescribeCurrency(string name, int amount)
    {
        var isPurse = name == "Coin" || Has("crown") || Has("gem");
        var title = Has("shard") && !isPurse
            ? $"[{name.ToUpperInvariant()}_DESC]"
            : LocalizationManager.GetText(
                "[N_X_Y]", LocalizationManager.GetText($"[{name.ToUpperInvariant()}_NAME{(amount == 1 ? "" : "_PLURAL")}]")
                    .ToUpper(CultureInfo.CurrentCulture), LocalizationManager.Localize(amount));
        return new(title, "", isPurse ? AssetAddressUtility.GetShopIcon(name.ToLowerInvariant()) : AssetAddressUtility.ResourceIcon(name));

        bool Has(string part) => name.Contains(part, StringComparison.OrdinalIgnoreCase);
    }
}
