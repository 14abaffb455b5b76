namespace Ostrevan.Client;

/// <summary>Sends the hunter for runes or scrolls. For some of them the player names the element.</summary>
public sealed class BuildingMenuChoice : BuildingRecipeMenu
{
    const float PictureSize = 120;

    int recipeIndex;
    ResourceRecipe recipe = null!;

    public required ChangeWithChoiceSelectionList ChoiceList { get; init; }
    /// <summary>Shown where there is nothing to choose.</summary>
    public required SceneObject SingleItemGroup { get; init; }
    public required TWImage SingleItemResourceIcon { get; init; }

    ChangeWithChoice? Options => recipe.Changes.OfType<ChangeWithChoice>().SingleOrDefault();

    [Template(Address + "Hunter")]
    static SceneObject Build()
    {
        var picture = new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
        var place = new SceneObject("Item", new RectTransform()) { picture, Kit.Stretched(picture.Image) }.Sized(PictureSize, PictureSize);
        var menu = new BuildingMenuChoice
        {
            ChoiceList = ChangeWithChoiceSelectionList.Create(), SingleItemGroup = Kit.Row(place), SingleItemResourceIcon = picture,
        };
        return Build(menu, [menu.SingleItemGroup, Kit.Inset(menu.CraftingRarityRangeLabel.Object), menu.ChoiceList.Object]);
    }

    [Sample]
    static MenuData Sample() => new InitData("Hunter", 0);

    /// <exception cref="KeyNotFoundException">The room does not know the recipe.</exception>
    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        recipeIndex = data.Recipe;
        var name = GameVariables.GetFollowerCraftingRecipeName(recipeIndex, ResourceCache.TypeHash[data.Follower]).RecipeName;
        recipe = Owner!.GetCurrentRoomController<TavernRoomController>()!.TavernRoom!.FollowerRecipes[name];
        ShowRecipe(data.Follower, LocalizationUtility.TradeRecipeName(name), $"[FOLLOWER_CHOICE_HELP_{name.ToUpperInvariant()}]");
        ChoiceList.Object.SetActive(Options != null);
        SingleItemGroup.SetActive(Options == null);
        SingleItemResourceIcon.SetImageAddress(AssetAddressUtility.TradeRecipeIcon(data.Follower, name));
        if (Options is { } options) ChoiceList.SetData(options, _ => RefreshButton());
        base.LoadData(menuData);
    }

    protected override void RefreshDisplay()
    {
        ShowCost(GameVariables.GetFollowerCraftingCostRecipe(recipe.Name, FollowerType, Follower.Level).Changes);
        CraftingRarityRangeLabel.Text = Options is { } options
            ? BuildingTexts.DescribeChances(options) : BuildingTexts.DescribeChances(Follower);
        RefreshButton();
    }

    void RefreshButton() => OfferFor(ResourceCost, DoCraftButton, isReady: Options == null || ChoiceList.ChosenIndex >= 0);

    protected override void ButtonDoCraft() => Craft(room => room.Do_FollowerCraftWithChoice(
        FollowerHash, recipeIndex, new ChangeWithChoice.ChangeChoice(ChoiceList.ChosenIndex)));
}
