namespace Ostrevan.Client;

public partial class PurchaseConfirmationBundleChestMenu
{
    const float ParentHeight = 76;

    [Template(TemplateBase + nameof(Style.BundleChest))]
    static SceneObject Build()
    {
        ResourceChanceList list = null!;
        var rewards = ResourceList.Create();
        // Its row is empty until something is in it.
        var fade = new CanvasGroupController { CanvasGroup = new CanvasGroup { Alpha = 0 } };
        rewards.IncludeDivider = false;
        rewards.Scroller!.CentersCells = true;
        rewards.RewardItemPrefab = SimpleListItem.OpeningTemplate;
        var item = SimpleListItemFullName.CreateRow();
        var back = Kit.IconButton("SA_MenuIcons[back]", () => list.ButtonBack());
        list = new ResourceChanceList
        {
            ResourcesList = rewards, ParentGroup = Kit.Row(14, back, item.Object.Growing()).Tall(ParentHeight), ParentGroupItem = item,
            BackButton = back, RewardsGroupCanvasController = fade,
        };
        var contents = Kit.Column(10, list.ParentGroup, rewards);
        foreach (var part in new Component[] { list, fade, fade.CanvasGroup! }) contents.Add(part);
        return Dress(new PurchaseConfirmationBundleChestMenu { ContentsList = list }, ThingSize, contents);
    }

    [Sample]
    static MenuData Sample(Member member)
    {
        var chest = Samples.Products(ShopMinorCategory.OtherBundles).First(product =>
            product.GetShopLayout() == ShopProductData.ShopLayoutValues.BundleChest);
        return new BundleChestInitData(chest, new ShopItemUILayout.Config(chest, member), chest.GetChestPrefabAddress(), "");
    }
}
