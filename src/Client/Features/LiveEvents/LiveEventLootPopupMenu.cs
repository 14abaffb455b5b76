namespace Ostrevan.Client;

/// <summary>What the enemies of a live event carry.</summary>
public sealed class LiveEventLootPopupMenu : VyrnMenu
{
    /// <summary>More than any event has.</summary>
    const int MostLoot = 4;

    public required Label HeaderText { get; init; }
    public required LiveEventLootItem[] LootItems { get; init; }

    [Template(AssetAddressConstants.Menu_LiveEvent_Loot)]
    static SceneObject Build()
    {
        var title = Kit.Heading("");
        LiveEventLootItem[] items = [.. Enumerable.Range(0, MostLoot).Select(_ => LiveEventLootItem.Create())];
        return Kit.Popup(title, new LiveEventLootPopupMenu { HeaderText = title, LootItems = items },
            [.. items.Select(item => item.Object)]);
    }

    [Sample]
    static InitData CreateSample() => new(new LiveEventData
    {
        Element = ElementType.Ice,
        BattleLootRewards = [new() { ResourceBase = "Coin", Icon = "coin" }, new() { ResourceBase = "DungeonMark", Icon = "dungeonmark" }],
    }, tier: 3);

    public override void LoadData(MenuData? menuData)
    {
        var given = menuData!.As<InitData>();
        var rules = GameVariables.Inst.LiveEvent;
        var tier = given.Tier < 0 ? rules.GetTierForEvent(NetMember!) : given.Tier;
        HeaderText.SetLocalizedText("[TIER_N_LOOT_HEADER]", (tier + 1).ToNumeral());
        var loot = given.EventData.BattleLootRewards ?? [];
        foreach (var (index, item) in LootItems.Index())
        {
            item.Object.SetActive(index < loot.Length);
            if (index >= loot.Length) continue;
            var kind = loot[index];
            var purse = rules.FindPurses(NetMember!, given.EventData, tier);
            if (kind.ResourceBase == "Coin") item.SetGoldData(purse.Min, purse.Max);
            else item.SetLootData(kind.ResourceBase!, kind.Icon!, kind.UseElement ? (int)given.EventData.Element : -1);
        }
        base.LoadData(menuData);
    }

    /// <param name="tier">−1 for the one that the player's heroes have unlocked.</param>
    public sealed class InitData(LiveEventData eventData, int tier) : MenuData
    {
        public LiveEventData EventData { get; } = eventData;
        public int Tier { get; } = tier;
    }
}
