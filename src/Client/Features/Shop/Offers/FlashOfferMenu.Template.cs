namespace Ostrevan.Client;

public partial class FlashOfferMenu
{
    const float ThingWidth = 350, UpgradeWidth = 620;

    [Template("PF_Menu_FlashOffer")]
    static SceneObject Build() => Stage(new FlashOfferMenu());

    private protected static SceneObject Stage(FlashOfferMenu menu)
    {
        var list = Kit.List(horizontal: true);
        (list.CentersCells, list.Spacing) = (true, 18);
        menu.Things = list.Object.AddComponent(new ItemList<ResourceChange>(list, () => new Thing(menu)));
        menu.Upgrade = new OfferUpgradePanel();
        return Stage(menu, Kit.Row(18, menu.Upgrade.Object.Sized(UpgradeWidth), list.Object.Growing()));
    }

    [Sample]
    static MenuData Sample(Member member) => Samples.FlashOffer(
        member, "NAMES", new ChangeIntRemove("Gem", -450), new ChangeIntAdd("Relic2", 2), new ChangeItemObjectAdd([300062]) { ItemId = 300062, Level = 12, Rarity = 2 });
}
