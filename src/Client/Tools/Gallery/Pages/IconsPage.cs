namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A picture of everything that can be owned, as small as it ever gets and larger.</summary>
static class IconsPage
{
    static readonly string[] kinds =
    [
        "Coin", "Gem", "Crown", "Food", "Ore", "Honor", "Horns", "Energy", "AncientCoin", "BankToken", "BountyToken", "Ingot", "Citadel",
        "Power", "Vitality", "Masteries", "VipExperience", "TourneyScore", "DamageDealt", "LootTicketDungeon", "LootTicketSkirmish",
        "CoinBonus", "CrownSubscriptionDays", "VipTotalDays", "EssenceFire", "ChestKey0", "ChestKey2", "ChestKey4", "DungeonMark1",
        "DungeonMark3", "Mark2", "Scroll1", "Scroll3_02", "Rune1", "Rune3_00", "Rune4_04", "Relic0", "Relic3", "GlyphArmor", "GlyphSpell",
        "ShardWeapon0", "ShardMinion3", "Shard2", "FluxRare", "FluxEpic", "FluxLegendary", "Crystal_Fae", "Crystal_Mage",
        "Crystal_Follower", "Weapon3", "Armor4", "Accessory2", "Minion1", "CollectableSpell3", "VaultCapacitySpell", "EventScoreSiege",
    ];

    public static SceneObject Build() => Kit.Halves(
        Kit.Panel(Kit.Heading("Resources"), Kit.Divider(),
            Grid(64, kinds.Select(kind => Show(icon => icon.SetBaseResourceIcon(ResourceCache.TypeHash[kind])))), Kit.Spacer()),
        Kit.Panel(
            Kit.Heading("Gear, spells and minions"), Kit.Divider(),
            Grid(64, DataManager<ItemData>.Inst?.AllData?.Where((item, i) => i % 2 == 0).Select((item, i) =>
                Show(icon => icon.SetItemIcon(item, i % 6, i % 5))) ?? []),
            Grid(64, Enumerable.Range(0, 6).Select(i => Show(icon => icon.SetCollectableIcon(200000 + i, i, -1)))
                .Concat(Enumerable.Range(0, 10).Select(i => Show(icon => icon.SetCollectableIcon(500000 + 2 * i, i % 6, -1))))),
            Grid(32, kinds.Take(24).Select(kind => Show(icon => icon.SetBaseResourceIcon(ResourceCache.TypeHash[kind])))),
            Kit.Spacer()));

    static SceneObject Grid(float size, IEnumerable<SceneObject> icons) => new("Icons", new RectTransform())
    {
        new GridGroup { CellSize = new(size), Spacing = new(8), ChildAlignment = Anchor.UpperCenter }, icons,
    };

    static SceneObject Show(Action<TWResourceIcon> fill)
    {
        var icon = TWResourceIcon.Create();
        icon.Object.Add(new WhenStarted { Act = () => fill(icon) });
        return icon;
    }
}

/// <summary>Fills a widget that cannot be filled before it is alive.</summary>
sealed class WhenStarted : Component
{
    public required Action Act { get; init; }

    protected override void OnStarted() => Act();
}
