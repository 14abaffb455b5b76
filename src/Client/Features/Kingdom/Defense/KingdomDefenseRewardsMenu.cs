using static Ostrevan.Kingdom;

namespace Ostrevan.Client;

/// <summary>What a fight at the wall pays: to all who took part, and more to those who did much.</summary>
public sealed class KingdomDefenseRewardsMenu : VyrnMenu
{
    const float Width = 1060, ListHeight = 120, AboutWidth = 330;

    InitData data = null!;

    public required Label Title { get; init; }
    public required Label Subtitle { get; init; }
    public required Label BonusIngots { get; init; }
    public required Share[] Shares { get; init; }

    /// <summary>One of the rewards, and what it asks for.</summary>
    public sealed record Share(Label About, ProgressBar Damage, SceneObject Check, ResourceList Rewards);

    [Template(AssetAddressConstants.Menu_KingdomDefenseRewards)]
    static SceneObject Build()
    {
        KingdomDefenseRewardsMenu menu = null!;
        var group = new ToggleGroup();
        var won = Kit.Tab("[KINGDOM_WALL_WON]", group, () => menu.ToggleFailedRewardsDisplay(false));
        var lost = Kit.Tab("[KINGDOM_WALL_LOST]", group, () => menu.ToggleFailedRewardsDisplay(true));
        var tabs = Kit.Row(10, won, lost);
        tabs.Add(group);
        won.SetWithoutNotify(true);
        menu = new KingdomDefenseRewardsMenu
        {
            PageTabs = [won, lost],
            Title = Kit.Heading(""), Subtitle = Kit.Text("", color: Palette.Ink, bold: true),
            BonusIngots = Kit.Note("", Palette.QuietInk), Shares =
            [
                .. Enumerable.Range(0, (int)DefenseRank.Count).Select(_ => new Share(Kit.Text("", bold: true),
                    ProgressBar.Create("bar_brass", isTold: true), Kit.Icon("SA_CommonComponents[check]", 34).Object,
                    ResourceList.Create(ListHeight))),
            ],
        };
        return Kit.Popup(
            menu.Title, menu, Width, [Kit.Spokesman("Guard", menu.Subtitle, menu.BonusIngots), tabs, .. menu.Shares.Select(Describe)]);
    }

    static SceneObject Describe(Share share)
    {
        var line = Kit.Row(18,
            Kit.Column(8, Kit.Row(8, share.About.Object.Growing(), share.Check), share.Damage.Object).Sized(AboutWidth, flexible: 0),
            share.Rewards.Object.Growing());
        return Kit.Inset(line.Tall(ListHeight));
    }

    [Sample]
    static MenuData Sample()
    {
        ResourceRecipe[] rewards = [.. Enumerable.Range(1, (int)DefenseRank.Count).Select(rank =>
            new ResourceRecipe("", null, [new ChangeIntAdd("Coin", 800 * rank), new ChangeIntAdd("Gem", 10 * rank)]))];
        return new InitData(rewards, rewards, 1, 17_200);
    }

    public override void LoadData(MenuData? menuData)
    {
        data = menuData!.As<InitData>();
        ToggleFailedRewardsDisplay(showFailRewards: false);
        base.LoadData(menuData);
    }

    public void ToggleFailedRewardsDisplay(bool showFailRewards)
    {
        var part = showFailRewards ? "KINGDOM_DEFENSE_FAILED" : "KINGDOM_DEFENSE";
        var ingots = showFailRewards ? 0 : GameVariables.Inst.KingdomIngotBossRewardTiers[data.TierIndex];
        Title.SetLocalizedText($"[{part}_REWARDS_TIER_N]", (data.TierIndex + 1).ToNumeral());
        Subtitle.SetLocalizedText($"[{part}_REWARD_HELP]");
        BonusIngots.SetLocalizedText("[KINGDOM_DEFENSE_INGOTS]", ingots.Localize());
        BonusIngots.Object.SetActive(ingots > 0);
        var recipes = showFailRewards ? data.DefenseFailedTierRewards : data.DefenseTierRewards;
        foreach (var (rank, share) in Shares.Index()) Show(share, rank, recipes.ElementAtOrDefault(rank));
    }

    /// <summary>The first share only asks that one has been there.</summary>
    void Show(Share share, int rank, ResourceRecipe? recipe)
    {
        var threshold = rank == 0 ? 1 : GameVariables.Inst.KingdomDefenseSilverGoldRequirementsPerTier[data.TierIndex][rank - 1];
        var isEarned = data.Damage >= threshold;
        share.About.SetLocalizedText($"[KINGDOM_DEFENSE_SHARE_{rank}]");
        share.Check.SetActive(isEarned);
        share.Damage.Object.SetActive(rank > 0 && !isEarned);
        share.Damage.Initialise(data.Damage, threshold);
        share.Rewards.SetResources(recipe?.Changes ?? []);
    }

    /// <param name="damage">What the player has done.</param>
    public sealed class InitData(
        IReadOnlyList<ResourceRecipe> defenseTierRewards, IReadOnlyList<ResourceRecipe> defenseFailedTierRewards, int tierIndex, int damage)
        : MenuData
    {
        public IReadOnlyList<ResourceRecipe> DefenseTierRewards { get; } = defenseTierRewards;
        public IReadOnlyList<ResourceRecipe> DefenseFailedTierRewards { get; } = defenseFailedTierRewards;
        public int TierIndex { get; } = tierIndex;
        public int Damage { get; } = damage;
    }
}
