namespace Ostrevan.Client;

/// <summary>The pass of a season is a dinner. Each course includes those before it.</summary>
public sealed class SeasonMenuTabPanelSeasonPass() : SeasonMenuTabPanel(SeasonMenu.TabType.SeasonPass)
{
    const float Gap = 40, Height = 800, NarrowHeight = 510;

    public required MetroTileSeasonPass[] SeasonPassTiles { get; init; }

    internal static SeasonMenuTabPanelSeasonPass Create()
    {
        SeasonMenuTabPanelSeasonPass page = null!;
        var cloth = SeasonMenu.BuildCloth();
        var types = new[] { BattlePassType.Free, BattlePassType.Premium, BattlePassType.PremiumPlus };
        page = new SeasonMenuTabPanelSeasonPass { SeasonPassTiles =
            [.. types.Select(type => MetroTileSeasonPass.Create(type, () => page.DoPurchasePass(type)))] };
        StateTabs.Page(page, [cloth, .. page.SeasonPassTiles.Select(tile => tile.Object)]);
        page.Object.Add(new TableLayout(isNarrow =>
        {
            var edge = TableLayout.Edge;
            var top = StateTabs.GetTop(isNarrow);
            var clothTop = isNarrow ? top + 120 : top + 230;
            cloth.At(0, clothTop, TableLayout.Width, TableLayout.Height - clothTop);
            var width = isNarrow ? TableLayout.Width - 2 * edge : (TableLayout.Width - 2 * edge - 2 * Gap) / 3;
            foreach (var (index, tile) in page.SeasonPassTiles.Index())
            {
                tile.Arrange(isNarrow);
                if (isNarrow) tile.Object.At(edge, top + index * (NarrowHeight + 16), width, NarrowHeight);
                else tile.Object.At(edge + index * (width + Gap), top, width, Math.Min(Height, TableLayout.Height - top - edge));
            }
        }));
        return page;
    }

    public override void RefreshState() =>
        StateLabel.SetLocalizedText($"[SEASON_COURSE_{(int)SeasonProgress.SeasonPass!.BattlePassType:00}_STATE]");

    public override void RefreshData()
    {
        OnAccountChanged();
        var bonus = ParentSeasonMenu.SeasonRoomInfo?.SeasonPassRewards ?? [];
        foreach (var tile in SeasonPassTiles)
        {
            ShowEnd(tile.TimeRemaining);
            tile.SetBonusRewards(bonus);
        }
        base.RefreshData();
    }

    public override void OnAccountChanged()
    {
        foreach (var tile in SeasonPassTiles)
        {
            var cost = GameVariables.Inst.Season.GetSeasonPassUpgradeCost(SeasonProgress.SeasonPass!, tile.SeasonPassType, out _);
            tile.SetPurchasePrice(cost, NetMember!);
            // The page may stay open longer than the season.
            tile.PurchaseButton.SetInteratable(cost is not { Length: > 0 } || !ParentSeasonMenu.IsArchivedSeason);
        }
    }

    /// <summary>Also shows what belongs to a pass that the player has.</summary>
    void DoPurchasePass(BattlePassType type)
    {
        if (type == BattlePassType.Free) return;
        var given = new SeasonPassPurchaseConfirmationMenu.InitData(
            SeasonProgress.SeasonFileBase, type, SeasonProgress.SeasonPass!, ParentSeasonMenu.SeasonRoomInfo?.SeasonPassRewards ?? [],
                ShowRewards);
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_Season_PassPurchase, given);
    }

    /// <summary>Energy and the pass itself are no rewards.</summary>
    void ShowRewards(List<ResourceChange> result)
    {
        ParentSeasonMenu.RefreshData();
        var rewards = RewardUtility.GetDisplayResourceChangeRewards(result)
            .Where(reward => reward is not (ChangeIntAdd { ResourceType: "Energy" } or ChangeIntSet { ResourceType: "BattlePassType" }))
            .OrderBy(reward => (reward as NamedChange)?.ResourceType, StringComparer.Ordinal).ToArray();
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, RewardListMenu.PopOverAddress, new RewardListData(rewards)
        {
            OpenRarityColor = (int)(SeasonProgress.SeasonPass!.BattlePassType == BattlePassType.PremiumPlus
                ? RarityType.Mythic : RarityType.Legendary),
            BackgroundImageAddress = AssetAddressUtility.SeasonBackground(SeasonProgress.SeasonFileBase),
        });
    }
}
