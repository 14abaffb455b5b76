using static Ostrevan.Client.MenuMessages;
using static Ostrevan.Client.MenuSystem.LayerType;
using static Ostrevan.GameVariables;

namespace Ostrevan.Client;

/// <summary>The followers' buildings, and what is made there.</summary>
static class BuildingScreens
{
    public static readonly ControllerEventTable Table = new()
    {
        { ShowBuilding, Acts.Open<string>(Primary, AssetAddressConstants.Menu_Building, role => new BuildingMenu.InitData(role)) },
        { HideBuilding, Acts.Close(Primary, AssetAddressConstants.Menu_Building) },
        {
            ShowFollowerUpgrade, Acts.Open<FollowerUpgradeMenu.InitData>(
                Primary, AssetAddressConstants.Menu_FollowerUpgrade, data => data)
        },
        { ShowCrafting, ShowRecipe },
        { HideCrafting, _ => CloseRecipe() },
        { ShowCraftingChoice, ShowRecipe },
        { HideCraftingChoice, _ => CloseRecipe() },
        { ShowCraftingSlots, (_, role) => Open(AssetAddressUtility.BuildingCraftingMenu(role), role, 0) },
        { HideCraftingSlots, _ => CloseRecipe() },
        { ShowTrade, (_, wanted) => Open(AssetAddressUtility.BuildingTradingMenu(wanted.Follower), wanted.Follower, wanted.Recipe),
            WrongData.ShownForMessageData },
        { HideTrade, _ => CloseRecipe() },
        { ShowFollowerShop, (_, wanted) => Open(AssetAddressUtility.BuildingShopMenu(wanted.Follower), wanted.Follower,
            Array.IndexOf(Inst.FollowerRecipeIds[wanted.Follower], wanted.Recipe.Name)), WrongData.ShownForMessageData },
        { HideFollowerShop, _ => CloseRecipe() },
    };

    /// <summary>To make something new, and to change something old, are two screens.</summary>
    static void ShowRecipe(ControllerEvent call, (string Follower, int Recipe) wanted)
    {
        var name = GetFollowerCraftingRecipeName(wanted.Recipe, ResourceCache.TypeHash[wanted.Follower]).RecipeName;
        var address = CrafterRecipeNames.IsReforge(name)
            ? BuildingMenuReforge.TemplateAddress : AssetAddressUtility.BuildingCraftingMenu(wanted.Follower);
        Open(address, wanted.Follower, wanted.Recipe);
    }

    static void Open(string address, string follower, int recipe) =>
        ControllerEvent.Open(Primary, address, new BuildingRecipeMenu.InitData(follower, recipe));

    static void CloseRecipe()
    {
        if (MenuSystem.Get(Primary) is { } menus && menus.TryGetMenu<BuildingRecipeMenu>(out var recipe)) recipe.CloseMenu();
    }
}
