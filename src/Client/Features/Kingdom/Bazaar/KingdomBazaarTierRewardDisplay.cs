namespace Ostrevan.Client;

/// <summary>What everybody gets when the kingdom has bought enough.</summary>
public sealed class KingdomBazaarTierRewardDisplay : ItemRow<(int Tier, ResourceChange Reward)>
{
    public const float Width = 220;
    const float Height = 250, IconSize = 92;

    readonly Func<(Kingdom Kingdom, Member Viewer)> getOwners;
    readonly TWResourceIcon icon = TWResourceIcon.Create(IconSize);
    readonly Label title = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter), state = Kit.Note(""),
        amount = Kit.Text("", bold: true);
    readonly SceneObject locked = Kit.Icon("SA_MenuIcons[lock]", 30).Object, collected = Kit.Icon("SA_CommonComponents[check]", 30).Object,
        mark = Kit.Stretched(Kit.Ornament("tile_frame")).Object;

    public KingdomBazaarTierRewardDisplay(Func<(Kingdom Kingdom, Member Viewer)> getOwners)
    {
        this.getOwners = getOwners;
        state.Alignment = Anchor.MiddleCenter;
        amount.Alignment = Anchor.MiddleCenter;
        var lines = Kit.Column(4, title.Object, icon.Object, Kit.Row(8, locked, collected, amount.Object), state.Object.Growing());
        ((RectTransform)lines.Transform).Stretch(14, 14, 14, 14);
        _ = new SceneObject("Tier", new RectTransform { SizeDelta = new(Width, Height) }) { Kit.Ornament("row"), this, lines, mark };
    }

    protected override void Show((int Tier, ResourceChange Reward) item)
    {
        var (kingdom, viewer) = getOwners();
        var isRewarded = viewer.HasKingdomBazaarReward(item.Tier, kingdom.LastResetDate);
        // The stalls have tiers, too, and rarely stand at the same one.
        title.SetLocalizedText("[BAZAAR_GIFT_N]", item.Tier + 1);
        state.SetLocalizedText(Describe(item.Tier, isRewarded, kingdom, viewer));
        icon.SetImage(item.Reward);
        amount.SetLocalizedText("[X_N]", item.Reward.GetAmount(alwaysPositive: true).Localize());
        collected.SetActive(isRewarded);
        locked.SetActive(!isRewarded && item.Tier != kingdom.BazaarRewardTier);
        mark.SetActive(item.Tier == kingdom.BazaarRewardTier);
    }

    /// <summary>Players may have had a reward elsewhere, or have come too late for it.</summary>
    public static string Describe(int tier, bool isRewarded, Kingdom kingdom, Member viewer)
    {
        var current = kingdom.BazaarRewardTier;
        if (tier > current) return isRewarded ? "[BAZAAR_REWARD_PLAYER_REWARDED]" : "[LOCKED]";
        if (tier < current) return isRewarded ? "[REWARDED]" : "[BAZAAR_REWARD_PLAYER_UNREWARDED]";
        if (kingdom.BazaarPurchaseRewardPurchaseCount < GameVariables.Inst.GetBazaarPurchaseRequirements(tier))
            return isRewarded ? "[BAZAAR_REWARD_PLAYER_REWARDED]" : "[CURRENT_TIER]";
        if (isRewarded) return "[REWARDED]";
        return viewer.KingdomJoinDate < kingdom.BazaarPurchaseLastRewardedDate ? "[CURRENT_TIER]" : "[BAZAAR_REWARD_PLAYER_UNREWARDED]";
    }
}
