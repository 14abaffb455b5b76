namespace Ostrevan.Client;

/// <summary>Gear, spells and minions have no counter that they could fly to: each of them is told of by itself.</summary>
static class CollectedNotice
{
    public static void Tell(IEnumerable<ResourceChange?> gains)
    {
        foreach (var added in RewardUtility.GetDisplayResourceChanges(gains).OfType<ChangeObjectAdd>())
        {
            if (!added.IsCollectable()) continue;
            added.GetCollectableVariables(out _, out var rarity, out _, out var id);
            var (name, icon) = Describe(id, rarity);
            GameNotificationMenu.ShowGameNotificationWithColor("[COLLECTED_NOTIFICATION_TITLE]", "[COLLECTED_NOTIFICATION]".Localize(name),
                icon, AssetAddressUtility.ResourceHeaderBackground(rarity));
        }
    }

    static (string Name, string Icon) Describe(int id, int rarity)
    {
        if (DataManager<ItemData>.Get(id) is { FileBase: { } fileBase } item)
            return (TextUtility.GetColouredItemName(fileBase, rarity),
                AssetAddressUtility.ItemIcon(fileBase, item.Type, (RarityType)rarity, out _));
        if (DataManager<SpellData>.Get(id) is { } spell) return (spell.Name.Localize(), spell.IconAddress());
        return DataManager<MinionData>.Get(id) is { } minion ? (minion.Name.Localize(), minion.IconAddress()) : ("", "");
    }
}
