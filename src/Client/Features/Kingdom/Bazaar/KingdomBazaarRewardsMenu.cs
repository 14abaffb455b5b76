namespace Ostrevan.Client;

/// <summary>How far the kingdom's bazaar has come, and what each step pays.</summary>
public sealed class KingdomBazaarRewardsMenu : VyrnMenu
{
    const float PopupWidth = 1060, ListHeight = 280;

    bool hasScrolled;

    public required Label HeaderLabel { get; init; }
    public required Label SubtitleLabel { get; init; }
    public required ProgressBar DailyPurchaseBar { get; init; }
    public required Label RefreshLabel { get; init; }
    public required Label ResetLabel { get; init; }
    public required Label RewardProgressLabel { get; init; }
    public required ProgressBar RewardProgressBar { get; init; }
    public required ItemList<(int Tier, ResourceChange Reward)> Rewards { get; init; }

    KingdomRoomInfo? Room => Owner?.GetCurrentRoomController<SocialRoomController>()?.KingdomRoom?.NetRoomInfo;

    [Template(AssetAddressConstants.Menu_KingdomBazaarRewards)]
    static SceneObject Build()
    {
        KingdomBazaarRewardsMenu menu = null!;
        var list = Kit.List(horizontal: true);
        var header = Kit.Heading("");
        menu = new KingdomBazaarRewardsMenu
        {
            HeaderLabel = header, SubtitleLabel = Kit.Text(""), DailyPurchaseBar = ProgressBar.Create("bar_brass", isTold: true),
            RefreshLabel = Kit.Note(""), ResetLabel = Kit.Note(""), RewardProgressLabel = Kit.Text(""),
            RewardProgressBar = ProgressBar.Create("bar_brass", isTold: true),
            Rewards = list.Object.AddComponent(new ItemList<(int Tier, ResourceChange Reward)>(
                list, () => new KingdomBazaarTierRewardDisplay(() => (menu.Room!.Kingdom!, menu.NetMember!)))),
            MenuRoomRequest = (int)RoomType.Social,
        };
        return Kit.Popup(header, menu, PopupWidth,
            Line(menu.SubtitleLabel, menu.RefreshLabel), menu.DailyPurchaseBar.Object,
            Line(menu.RewardProgressLabel, menu.ResetLabel), menu.RewardProgressBar.Object,
            list.Object.Sized(height: ListHeight), Kit.Note("[BAZAAR_RESET_DESC]").Object);
    }

    static SceneObject Line(Label text, Label time) => Kit.Row(18, text.Object.Growing(), Kit.Hourglass(time)).Tall(40);

    public override void LoadData(MenuData? menuData)
    {
        Object.AddComponent(new KingdomListener(RefreshData));
        base.LoadData(menuData);
    }

    void CountDown(Label label, long date, string what) => MecUtility.BeginUpdateCountdownLabel(
        label, date, NetMember!.GetDateOffset(), () => label.SetLocalizedText($"[{what}_KINGDOM_BAZAAR_SOON]"),
        $"[{what}_KINGDOM_BAZAAR_IN_N]");

    public override void OnEnter()
    {
        RefreshData();
        base.OnEnter();
    }

    /// <summary>Also when others have bought something, or a new day has begun.</summary>
    void RefreshData()
    {
        // Whoever is sent away has no page any more when this is told.
        if (!this.Exists() || Room is not { Kingdom: { } kingdom } room) return;
        var today = kingdom.LastResetDate;
        CountDown(RefreshLabel, GameVariables.GetNextDailyReset(today), "REFRESH");
        CountDown(ResetLabel, GameVariables.GetNextBattlePassReset(today), "RESET");
        var rules = GameVariables.Inst;
        var deal = kingdom.BazaarDealTier;
        var reward = kingdom.BazaarRewardTier;
        var hasAllDeals = kingdom.BazaarDealTier + 1 >= rules.GetMaxBazaarDealsTier();
        HeaderLabel.SetLocalizedText("[BAZAAR_TIER_N]", (deal + 1).ToNumeral());
        var enough = rules.GetBazaarUpgradeRequirements(deal);
        // What is bought on the last day makes no better stalls: they begin anew.
        var isLastDay = GameVariables.GetNextDailyReset(today) == GameVariables.GetNextBattlePassReset(today);
        SubtitleLabel.SetLocalizedText(hasAllDeals ? "[BAZAAR_TIER_MAX]" : isLastDay ? ""
            : kingdom.BazaarTotalDailyPurchases < enough ? "[PURCHASES_FOR_NEXT_TIER]" : "[BAZAAR_TIER_UPGRADES]");
        DailyPurchaseBar.Object.SetActive(!hasAllDeals && !isLastDay);
        DailyPurchaseBar.Initialise(kingdom.BazaarTotalDailyPurchases, enough);
        var bought = kingdom.BazaarPurchaseRewardPurchaseCount;
        var wanted = rules.GetBazaarPurchaseRequirements(reward);
        RewardProgressLabel.SetLocalizedText(reward >= room.BazaarTierRewardRecipes.Length ? "[BAZAAR_PURCHASE_REWARDS_COMPLETED]"
            : bought < wanted ? "[BAZAAR_PURCHASES_FOR_REWARD]" : "[BAZAAR_PURCHASE_REWARDS_NEXT]");
        RewardProgressBar.Initialise(bought, wanted);
        if (!hasScrolled) Rewards.View.StartIndex = Math.Min(reward, room.BazaarTierRewardRecipes.Length - 1);
        hasScrolled = true;
        Rewards.Items = [.. room.BazaarTierRewardRecipes.Select((change, tier) => (tier, change))];
    }
}
