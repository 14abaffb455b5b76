namespace Ostrevan.Client;

/// <summary>What a pass adds to the one that the player has, and what it costs.</summary>
public sealed class SeasonPassPurchaseConfirmationMenu : VyrnMenu
{
    const float Width = 1100, StageWidth = 400, StageHeight = 300, ButtonHeight = 76;

    InitData given = null!;
    ResourceChange[] bonus = [];

    /// <summary>Of the season.</summary>
    public required TWImage Background { get; init; }
    public required Label SubtitleLabel { get; init; }
    public required Label BattlesLabel { get; init; }
    public required Label BankTokensLabel { get; init; }
    public required Label GoalRewardsLabel { get; init; }
    public required Label ShopOffersLabel { get; init; }
    public required ResourceList BonusRewards { get; init; }
    /// <summary>When the pass brings any.</summary>
    public required SceneObject SkinPreviewButton { get; init; }
    public required TWButton PurchaseButton { get; init; }
    public required SceneObject PurchasedText { get; init; }
    public required Label TimeRemaining { get; init; }
    /// <summary>For whoever is asked to pay.</summary>
    public required SceneObject TimeGroup { get; init; }

    /// <summary>None when nothing is to be paid.</summary>
    public ResourceChange[]? PurchaseCost { get; private set; }

    [Template(AssetAddressConstants.Menu_Season_PassPurchase)]
    static SceneObject Build()
    {
        SeasonPassPurchaseConfirmationMenu menu = null!;
        var title = Kit.Heading("");
        var background = new TWImage { Image = new Image { RaycastTarget = false } };
        var ends = Kit.Note("");
        Label[] lines = [.. Enumerable.Range(0, 4).Select(_ => Kit.Text("", color: Palette.Ink))];
        menu = new SeasonPassPurchaseConfirmationMenu
        {
            Background = background, SubtitleLabel = title, BattlesLabel = lines[0], BankTokensLabel = lines[1],
            GoalRewardsLabel = lines[2], ShopOffersLabel = lines[3], BonusRewards = ResourceList.Create(),
            SkinPreviewButton = Kit.Button("[SKIN_PREVIEW]", () => menu.ButtonShowSkinPreview()).Object,
            PurchaseButton = TWButton.On(Kit.Button("", () => menu.ButtonDoPurchase())),
            PurchasedText = Kit.Text("[SEASON_COURSE_SERVED]", bold: true, alignment: Anchor.MiddleCenter).Object,
            TimeRemaining = ends, TimeGroup = Kit.Row(0, Kit.Spacer(), Kit.Hourglass(ends), Kit.Spacer()).Tall(36),
        };
        var host = Kit.Icon(AssetAddressConstants.SeasonHost, StageWidth);
        var stage = new SceneObject("Season", new RectTransform())
        {
            background, new ClipMask(), MetroTile.Covering(background.Image!), Kit.Stretched(host),
        }.Sized(StageWidth, StageHeight, flexible: 0);
        var card = Kit.Parchment(
            [.. lines.Select(line => Kit.Row(12, Kit.Icon("SA_CommonComponents[pip]", 18).Object, line.Object.Growing()).Tall(44))]);
        return Kit.Popup(
            title, menu, Width, Kit.Row(20, stage, card.Growing()).Tall(StageHeight), menu.BonusRewards.Object, menu.TimeGroup,
            Kit.Row(16, menu.SkinPreviewButton.Growing(), menu.PurchaseButton.Object.Growing(), menu.PurchasedText.Growing())
                .Tall(ButtonHeight));
    }

    [Sample]
    static InitData CreateSample(Member member) => new(
        "AshenCourt", BattlePassType.PremiumPlus, member.Seasons[0].SeasonPass!, new Dictionary<BattlePassType, ResourceRecipe>
        {
            [BattlePassType.PremiumPlus] = new("", null, SkinGroup.Unlock(ProfessionType.Paladin, skinIndex: 1)),
        }, _ => { });

    public override void LoadData(MenuData? menuData)
    {
        given = menuData!.As<InitData>();
        Background.SetImageAddress(AssetAddressUtility.SeasonBackground(given.SeasonFileBase));
        var target = (int)given.SeasonPassType;
        var owned = (int)given.SeasonPass.BattlePassType;
        var variables = GameVariables.Inst.Season;
        var from = owned < target ? owned : 0;
        var steps = Enumerable.Range(from + 1, target - from).ToArray();
        SubtitleLabel.SetLocalizedText($"[SEASON_PASS_{target:00}_{(from != 0 ? "UPGRADE" : "PURCHASE")}]");
        BattlesLabel.SetLocalizedText(
            "[SEASON_PASS_N_BATTLES]", variables.BattlesEnergyPerSeasonPassLevel[target] - variables.BattlesEnergyPerSeasonPassLevel[from]);
        BankTokensLabel.SetLocalizedText("[SEASON_PASS_N_BANK_TOKENS]", steps.Sum(step => variables.BankTokensPerSeasonPassLevel[step]));
        GoalRewardsLabel.SetLocalizedText(
            "[SEASON_PASS_N_GOAL_REWARDS]", steps.Sum(step => variables.SeasonPassGoalsBonusPercentages[step]));
        ShopOffersLabel.SetLocalizedText($"[SEASON_PASS_{target:00}_PASS_SHOP_OFFERS]");
        bonus = [.. steps.SelectMany(step => given.SeasonPassBonusRewards.GetValueOrDefault((BattlePassType)step)?.Changes ?? [])];
        BonusRewards.Object.SetActive(bonus.Length > 0);
        BonusRewards.SetResources(RewardUtility.GetDisplayResourceChangeRewards(bonus));
        RewardUtility.GetCharacterIdsFromSkinResourceChanges(bonus, out var dressed, out _);
        SkinPreviewButton.SetActive(dressed.Count > 0);
        PurchaseCost = variables.GetSeasonPassUpgradeCost(given.SeasonPass, given.SeasonPassType, out _);
        PurchaseButton.Object.SetActive(PurchaseCost != null);
        PurchasedText.SetActive(PurchaseCost == null);
        var season = PurchaseCost == null ? null : SeasonDataManager.GetActiveSeason(NetMember!.GetDate());
        TimeGroup.SetActive(season != null);
        if (season != null)
            MecUtility.BeginUpdateCountdownLabel(
                TimeRemaining, season.EndDate, NetMember!.GetDateOffset(), CloseMenu, "[SEASON_ENDS_IN_N]");
        if (PurchaseCost != null)
            ShowPrices(() => PurchaseButton.SetText(RewardUtility.GetDisplayResourceCosts(
                PurchaseCost, iconFirst: true, member: NetMember, showPlayerResourceAmount: false)));
        base.LoadData(menuData);
    }

    public void ButtonShowSkinPreview() => CharacterPreviewMenu.OpenSkins(bonus, NetMember);

    public void ButtonDoPurchase()
    {
        if (PurchaseCost is { } cost) Sell(cost, Buy);
    }

    void Buy() => Ask(
        (ClientRoom_Season room) => room.Do_UpgradeSeasonPassType((int)given.SeasonPass.BattlePassType, (int)given.SeasonPassType),
        result =>
        {
            CloseMenu();
            given.OnBought(result);
        });

    /// <param name="onBought">Gets what the player has got.</param>
    public sealed class InitData(
        string seasonFileBase, BattlePassType seasonPassType, BattlePassResource seasonPass,
            IReadOnlyDictionary<BattlePassType, ResourceRecipe> seasonPassBonusRewards, Action<List<ResourceChange>> onBought) : MenuData
    {
        public string SeasonFileBase { get; } = seasonFileBase;
        public BattlePassType SeasonPassType { get; } = seasonPassType;
        public BattlePassResource SeasonPass { get; } = seasonPass;
        public IReadOnlyDictionary<BattlePassType, ResourceRecipe> SeasonPassBonusRewards { get; } = seasonPassBonusRewards;
        public Action<List<ResourceChange>> OnBought { get; } = onBought;
    }
}
