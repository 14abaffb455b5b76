namespace Ostrevan.Client;

public partial class PurchaseConfirmationBundleChestMenu
{
    [Template(TemplateBase + nameof(Style.BundleChest))]
    static SceneObject Build()
    {
        ResourceChanceList list = null!;
        var (rewards, fade) = (ResourceList.Create(), new CanvasGroupController { CanvasGroup = new CanvasGroup() });
        (rewards.IncludeDivider, rewards.Scroller!.CentersCells, rewards.RewardItemPrefab) = (false, true, SimpleListItem.OpeningTemplate);
        var (item, back) = (SimpleListItem.OnRow(new SimpleListItemFullName { Icon = TWResourceIcon.Create() }),
            Kit.IconButton("SA_MenuIcons[back]", () => list.ButtonBack()));
        list = new ResourceChanceList
        {
            ResourcesList = rewards, ParentGroup = Kit.Row(14, back, item.Object.Growing()), ParentGroupItem = item, BackButton = back,
            RewardsGroupCanvasController = fade,
        };
        var contents = Kit.Column(10, list.ParentGroup, rewards);
        foreach (var part in new Component[] { list, fade, fade.CanvasGroup! }) contents.Add(part);
        return Dress(new PurchaseConfirmationBundleChestMenu { ContentsList = list }, ThingSize, contents);
    }

    [Sample]
    static MenuData Sample(Member member)
    {
        var chest = new PurchasableItemGeneric("");
        chest.SetResourceChanges(
            new ChangeIntRemove("Gem", -150),
            Draw("ChestRegular",
                Draw("Relic0", new ChangeIntAdd("Relic1", 1), new ChangeIntAdd("Relic2", 1)), new ChangeIntAdd("Coin", 500)),
            new ChangeIntAdd("LootTicketSkirmish", 5));
        return new BundleChestInitData(chest, new ShopItemUILayout.Config(chest, member), "", "");

        static ChangeWeightedRandom Draw(string name, params ResourceChange[] possible) => new(
            name, 1, [.. possible.Select((change, index) => new WeightedData<ResourceChange>(change, index + 1))]);
    }
}
