namespace Ostrevan.Client;

public partial class FlashOfferMenu
{
    const float ThingWidth = 350, LoneWidth = 700, PairWidth = 420, UpgradeWidth = 480;

    [Template(AssetAddressConstants.Menu_FlashOffer)]
    static SceneObject Build() => Stage(new FlashOfferMenu());

    private protected static SceneObject Stage(FlashOfferMenu menu)
    {
        menu.Things = SpeakerScreen.Lay(() => new Thing(menu));
        menu.Upgrade = new OfferUpgradePanel();
        // Few things have a tag that one reads from afar.
        menu.Things.GetRowLength = _ => menu.Upgrade.Object.ActiveSelf ? ThingWidth
            : menu.Things.Items.Count switch { 1 => LoneWidth, 2 => PairWidth, _ => ThingWidth };
        return Stage(menu, Kit.Row(18, menu.Upgrade.Object.Sized(UpgradeWidth, flexible: 0), menu.Things.Object.Growing()));
    }

    [Sample]
    static MenuData Sample(Member member) => Samples.FlashOffer(
        member, "GEESE", [new ChangeIntAdd("Food", 60)],
        [
            new ChangeIntRemove("Gem", -60), ChestResource.Create(0, tier: 2, level: 18, "genericchest", 0),
            new ChangeIntAdd("ChestKey2", 1),
        ]);
}
