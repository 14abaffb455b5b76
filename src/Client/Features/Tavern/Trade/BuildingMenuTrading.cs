using System.Numerics;
using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Utility.ResourceUtility;

namespace Ostrevan.Client;

/// <summary>Trades goods, and sometimes relics, for another relic.</summary>
public sealed class BuildingMenuTrading : BuildingRecipeMenu
{
    int recipeIndex;
    ResourceChange[] cost = [];

    public required RelicButton[] TradeSelectionButtons { get; init; }
    public required SceneObject Arrow { get; init; }
    public required RelicButton TradeResultButton { get; init; }

    /// <summary>The relics that the player gives, by their hashes; 0 for those that are still to be chosen.</summary>
    public int[] SelectedTradeResourceHashes { get; private set; } = [];

    /// <summary>Those that the player wants, where one may choose.</summary>
    public int[] SelectedResultResourceHashes { get; private set; } = [];

    string Role => FollowerType.ToUpperInvariant();

    [Template("Tavern/PF_Menu_FollowerTrading_Seneschal")]
    static SceneObject Build()
    {
        BuildingMenuTrading menu = null!;
        var most = (int)MathF.Round(
            GameVariables.Inst.TradeCostForRecipe.Values.Max(prices => prices.GetValueOrDefault(DYNAMIC_SUPERIOR_RELIC)));
        var arrow = Kit.Icon("SA_MenuIcons[next]", 44);
        arrow.Color = Palette.Ink;
        menu = new BuildingMenuTrading
        {
            TradeSelectionButtons =
                [.. Enumerable.Range(0, most).Select(_ => RelicButton.Create(() => menu.ButtonSelectTradeResources()))],
            Arrow = arrow.Object, TradeResultButton = RelicButton.Create(() => menu.ButtonSelectTradeResult()),
        };
        return Build(
            menu, [Kit.Row(14, [.. menu.TradeSelectionButtons.Select(relic => relic.Object), menu.Arrow, menu.TradeResultButton.Object])]);
    }

    [Sample]
    static MenuData Sample() => new InitData("Seneschal", 4);

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        recipeIndex = data.Recipe;
        var recipe = GameVariables.GetFollowerTradeRecipeName(recipeIndex, ResourceCache.TypeHash[data.Follower]).RecipeName;
        ShowRecipe(data.Follower, LocalizationUtility.TradeRecipeName(recipe), $"[{recipe.ToUpperInvariant()}_DESCRIPTION]");
        var prices = GameVariables.Inst.TradeCostForRecipe[recipe];
        var results = GameVariables.Inst.TradeResultForRecipe[recipe];
        SelectedTradeResourceHashes = new int[(int)MathF.Round(prices.GetValueOrDefault(DYNAMIC_SUPERIOR_RELIC))];
        SelectedResultResourceHashes = new int[results.Keys.Count(result => result.Contains(SPECIFIC_KEYWORD, StringComparison.Ordinal))];
        if (SelectedResultResourceHashes.Length == 0)
            TradeResultButton.SetFixed(
                AssetAddressUtility.TradeRecipeIcon(data.Follower, recipe), LocalizationUtility.TradeRecipeName(recipe));
        cost = [.. prices.Where(price => price.Key != DYNAMIC_SUPERIOR_RELIC)
            .Select(price => new ChangeIntRemove(price.Key, -(int)MathF.Round(price.Value)))];
        DoCraftButton.SetText("[FOLLOWER_TRADE]");
        base.LoadData(menuData);
    }

    /// <summary>What has been traded away cannot be offered again.</summary>
    protected override void RefreshDisplay()
    {
        ShowCost(cost);
        SelectedTradeResourceHashes = [.. SelectedTradeResourceHashes.Select(Keep)];
        foreach (var (slot, relic) in TradeSelectionButtons.Index())
        {
            relic.Object.SetActive(slot < SelectedTradeResourceHashes.Length);
            relic.SetData(SelectedTradeResourceHashes.ElementAtOrDefault(slot));
        }
        Arrow.SetActive(SelectedTradeResourceHashes.Length > 0);
        if (SelectedResultResourceHashes is [var wanted, ..]) TradeResultButton.SetData(wanted);
        OfferFor(ResourceCost, DoCraftButton,
            isReady: !SelectedTradeResourceHashes.Contains(0) && !SelectedResultResourceHashes.Contains(0));
    }

    /// <summary>A second press must not give away more relics unasked.</summary>
    protected override void OnCrafted()
    {
        Array.Clear(SelectedTradeResourceHashes);
        Array.Clear(SelectedResultResourceHashes);
        base.OnCrafted();
    }

    public override void OnEnter()
    {
        base.OnEnter();
        if (SelectedTradeResourceHashes.Length == 0 || TutorialMenu.TutorialActive) return;
        if (NetMember!.HasCompletedTutorial(Tutorials.Id.FollowerTrading)) return;
        Engine.Tasks.Start(TutorialMenu.HighlightTutorial(
            Tutorials.StepId.FollowerTrading1, Vector3.Zero, this,
            [.. TradeSelectionButtons.Take(SelectedTradeResourceHashes.Length).Append(TradeResultButton).Select(relic => relic.Object)],
            TutorialMenu.HorizontalAlignments.Left, showArrow: true, enableInputBlocker: true,
            tutorialCompleteId: Tutorials.Id.FollowerTrading, mandatory: true), under: Object);
    }

    int Keep(int relic, int slot) => relic != 0 &&
        SelectedTradeResourceHashes.Take(slot + 1).Count(other => other == relic) <= NetMember!.GetNumResources(relic) ? relic : 0;

    public void ButtonSelectTradeResources() => Choose(
        $"[{Role}_TRADE_SELECT_HEADER]", SelectedTradeResourceHashes.Length > 1 ? $"[{Role}_TRADE_MULTIPLE_HELP]" : $"[{Role}_TRADE_HELP]",
        FindRelicsToGive(), SelectedTradeResourceHashes, isGiven: true, chosen =>
        {
            SelectedTradeResourceHashes = chosen;
            SelectedResultResourceHashes = [.. SelectedResultResourceHashes.Select(relic => chosen.Contains(relic) ? 0 : relic)];
        });

    /// <summary>Nobody trades a relic for itself.</summary>
    public void ButtonSelectTradeResult() => Choose(
        $"[{Role}_TRADE_SELECT_RESULT_HEADER]", $"[{Role}_TRADE_RESULT_HELP]",
        [.. FindRelics(GameVariables.Inst.ValidRelicTradeRelicTypesByFollower).Except(SelectedTradeResourceHashes)],
        SelectedResultResourceHashes, isGiven: false, chosen => SelectedResultResourceHashes = chosen);

    /// <summary>Those that are still to be had, and others that the player has all the same.</summary>
    int[] FindRelicsToGive()
    {
        var known = FindRelics(GameVariables.Inst.ValidRelicTradeRelicTypesByFollower);
        return [.. FindRelics(GameVariables.Inst.ValidRelicOfferRelicTypesByFollower)
            .Where(relic => known.Contains(relic) || NetMember!.GetNumResources(relic) > 0)];
    }

    int[] FindRelics(Dictionary<string, int> typesByFollower)
    {
        var rarity = 0;
        return RewardUtility.GetFilteredResourceHashes(DYNAMIC_SUPERIOR_RELIC, ref rarity, typesByFollower[FollowerType]);
    }

    void Choose(string title, string help, int[] relics, int[] selected, bool isGiven, Action<int[]> take) =>
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, Menu_ChooseResource, new ChooseResourceMenu.InitData(
            title, "[N_RELICS]".Localize(selected.Length), help, selected.Length, (names, amounts) =>
            {
                take([.. names.Zip(amounts).SelectMany(relic => Enumerable.Repeat(ResourceCache.TypeHash[relic.First], relic.Second))]);
                RefreshDisplay();
            }, ShopColorScheme.None, relics, selected, useOwnedAmount: isGiven, incrementOnSelect: !isGiven));

    protected override void ButtonDoCraft() => Craft(room => room.Do_FollowerTrade(
        FollowerHash, recipeIndex, SelectedTradeResourceHashes, SelectedResultResourceHashes));
}
