using Ostrevan.Client.Tools;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Shop;

/// <summary>One screen of the shop, opened by the sample account and stepped by hand.</summary>
sealed class ShopBench : ScreenBench
{
    readonly ShopProductData[][] sold = [.. Table.ShopDataByCategory!];
    readonly ShopProductRecipes recipes;

    /// <param name="crowds">How many products a category has; the content's own when it is not named.</param>
    public ShopBench(ServerContentFixture fixture, params (ShopMinorCategory Category, int Count)[] crowds) : base(fixture)
    {
        foreach (var (category, count) in crowds)
            Table.ShopDataByCategory![(int)category] =
                [.. Enumerable.Range(0, count).Select(i => sold[(int)category][i % sold[(int)category].Length])];
        recipes = SampleAccounts.CreateShop(fixture.Content);
        Engine.Assets.Load<Template>(AssetAddressConstants.Menu_Shop, template => ScreenPreview.Open(
            template!, AssetAddressConstants.Menu_Shop, Member, SampleAccounts.CreateHub(fixture.Content, Member), shop: recipes));
        Await<ShopMenu>();
    }

    static ShopProductDataManager Table => (ShopProductDataManager)DataManager<ShopProductData>.Inst!;
    public ShopItemListMenu OpenList(ShopMinorCategory category)
    {
        Primary.BeginPushChildMenu(
            AssetAddressConstants.Menu_ShopItemList,
            new IShopItemListMenu.InitData(GameVariables.Inst.GetMajorCategoryForMinorCategory(category), category));
        var list = Await<ShopItemListMenu>();
        for (var i = 0; i < 60 && list.ShopItemListPanel.ShopScroller.ActiveCells.Count == 0; i++) Frames(1);
        return list;
    }

    /// <summary>Once more, over what is open.</summary>
    public void OpenShop()
    {
        var before = Primary.CurrentMenu;
        Primary.BeginPushChildMenu(AssetAddressConstants.Menu_Shop);
        for (var i = 0; i < 60 && Primary.CurrentMenu == before; i++) Frames(1);
        Await<ShopMenu>();
    }

    public override void Dispose()
    {
        Table.ShopDataByCategory = sold;
        base.Dispose();
    }
}
