namespace Ostrevan.Client;

/// <summary>What has no counter that it could fly to, such as gear, spells, minions and flasks: each is told of by itself.</summary>
static class CollectedNotice
{
    const int MostFlasks = 5;
    const float FlightSeconds = 0.8f;

    /// <param name="source">Where flasks fly from, to the hero who carries them.</param>
    public static void Tell(IEnumerable<ResourceChange?> gains, Rect? source = null)
    {
        var shown = RewardUtility.GetDisplayResourceChanges(gains);
        foreach (var flask in shown.OfType<ChangeIntAdd>().Where(gain => IsFlask(gain.Hash))) TellOfFlask(flask, source);
        foreach (var added in shown.OfType<ChangeObjectAdd>())
        {
            if (!added.IsCollectable()) continue;
            added.GetCollectableVariables(out _, out var rarity, out _, out var id);
            var (name, icon) = Describe(id, rarity);
            GameNotificationMenu.ShowGameNotificationWithColor("[COLLECTED_NOTIFICATION_TITLE]", "[COLLECTED_NOTIFICATION]".Localize(name),
                icon, AssetAddressUtility.ResourceHeaderBackground(rarity));
        }
    }

    static bool IsFlask(int hash) =>
        Enum.TryParse<LiveEventData.ConsumableType>(ResourceCache.HashType.GetValueOrDefault(hash), out var type)
        && type < LiveEventData.ConsumableType.Count;

    static void TellOfFlask(ChangeIntAdd flask, Rect? source)
    {
        var icon = RewardUtility.GetResourceIconAddress(flask.Hash);
        GameNotificationMenu.ShowGameNotification(
            LocalizationCodesUtility.GetResourceName(flask), LocalizationCodesUtility.GetResourceDescription(flask.Hash), icon,
            flask.Value > 1 ? flask.Value.Localize() : "");
        if (source is { } place && MenuSystem.Get(MenuSystem.LayerType.Utility)?.CurrentMenu is SystemBarMenuFull bar)
            bar.BeginPlayGainCurrency(targetLabel: null, icon, 0, place, Math.Min(flask.Value, MostFlasks), FlightSeconds);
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
