namespace Ostrevan.Client;

/// <summary>Buys a gift from a follower. It is wrapped for a while, and waits at the house then.</summary>
public sealed class BuildingMenuShop : BuildingRecipeMenu
{
    const float PictureSize = 170, ContentsHeight = 150;

    ResourceRecipe recipe = null!;

    public required TWImage ItemImage { get; init; }
    public required Label TimeLabel { get; init; }

    /// <summary>What is in it.</summary>
    public required ResourceList Contents { get; init; }

    [Template("Tavern/PF_Menu_FollowerShop_Fae")]
    static SceneObject Build()
    {
        var image = new Image { KeepsAspect = true, RaycastTarget = false };
        var menu = new BuildingMenuShop
        {
            ItemImage = new TWImage { Image = image }, TimeLabel = Kit.Text("", color: Palette.Ink, bold: true),
            Contents = ResourceList.Create(ContentsHeight),
        };
        var picture = new SceneObject("Gift", new RectTransform()) { menu.ItemImage, Kit.Stretched(image) }.Sized(PictureSize, PictureSize);
        return Build(menu, [Kit.Row(picture), Kit.Hourglass(menu.TimeLabel, onParchment: true), menu.Contents.Object, Kit.Divider()]);
    }

    [Sample]
    static MenuData Sample() => new InitData("Fae", 0);

    /// <exception cref="KeyNotFoundException">The room does not know the recipe.</exception>
    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        var name = GameVariables.Inst.FollowerRecipeIds[data.Follower][data.Recipe];
        recipe = Owner!.GetCurrentRoomController<TavernRoomController>()!.TavernRoom!.FollowerRecipes[name];
        ShowRecipe(data.Follower, LocalizationUtility.TradeRecipeName(name), $"[{name.ToUpperInvariant()}_DESCRIPTION]");
        ItemImage.SetImageAddress(AssetAddressUtility.TradeRecipeIcon(data.Follower, name));
        TimeLabel.Text = LocalizationUtility.GetTimeSpan(ResourceUtility.GetTimerDuration(recipe.Changes));
        Contents.SetResources(RewardUtility.GetDisplayResourceChangeRewards(recipe.Changes.Where(change => change is not ChangeNavigate)));
        DoCraftButton.SetText("[FOLLOWER_BUY]");
        base.LoadData(menuData);
    }

    protected override void RefreshDisplay()
    {
        ShowCost([.. recipe.Changes.OfType<ChangeIntRemove>()]);
        OfferFor(ResourceCost, DoCraftButton);
    }

    protected override void ButtonDoCraft() => ShowResourceSpendConfirmationOrUpsellMenu(
        ResourceCost, () => AskAndShow((ClientRoom_Tavern room) => room.Do_FollowerPurhcase(FollowerHash, recipe.Name), _ => CloseMenu()));
}
