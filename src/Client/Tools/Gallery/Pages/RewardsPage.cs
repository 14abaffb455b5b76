namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Rewards and prices in rows: many, few and none, with chances, and such that one cannot pay.</summary>
static class RewardsPage
{
    static readonly ResourceChange[] many =
    [
        new ChangeIntAdd("Coin", 1_250_000), new ChangeIntAdd("Gem", 40), new ChangeIntAdd("Crown", 1),
        ChestResource.Create(0, 3, 1, "", 0),
        new ChangeItemObjectAdd([300003]) { ItemId = 300003, Level = 12, Rarity = 4, Element = ElementType.Fire },
        new ChangeSpellObjectAdd([200007]) { SpellId = 200007, Rarity = 3 }, new ChangeIntAddEnergy("Energy", 5),
        new ChangeIntAddRandom("Ore", 20, 40), new ChangeIntAdd("ChestKey2", 3), new ChangeIntAdd("ShardWeapon1", 25),
        new ChangeIntAdd("Rune3_02", 2), new ChangeIntAdd("Relic2", 1), new ChangeIntAddSeasonCurrency("AshenCourt", 300),
        new ChangeIntAdd("Food", 2_000_000_000),
    ];

    static readonly ResourceChange[] prices =
        [new ChangeIntRemove("Coin", -500), new ChangeIntRemove("Ore", -999_999), new ChangeIntRemove("ShardArmor1", -12),
            new ChangeIntRemove("Horns", -4)];

    public static SceneObject Build()
    {
        var costs = ResourceList.Create();
        var chances = ResourceList.Create();
        costs.SetResources(prices, showPlayerResources: true);
        chances.SetResources(many[..1], many[1..6].Select((change, i) => new ResourceList.SubEntry(change, 60f / (i + 1) - 0.25f)));
        return Kit.Halves(
            Kit.Panel(
                Kit.Heading("Rewards"), Kit.Divider(), ResourceList.Of(many), Kit.Note("A few"), ResourceList.Of(many[1..4]),
                Kit.Note("None at all"), ResourceList.Of([]).Object.Sized(height: 20)),
            Kit.Panel(
                Kit.Heading("Prices and chances"), Kit.Divider(), costs, Kit.Note("Certain, and possible"), chances,
                Kit.Text(RewardUtility.GetDisplayResourceCosts(prices, iconFirst: true, discountCost: 800)),
                Kit.Text(RewardUtility.GetDisplayResourceRewards(many))));
    }
}
