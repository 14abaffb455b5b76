namespace Ostrevan.Client;

// Everything that can be in a wallet, in its order.
public partial class WalletMenu
{
    const int MaxCrystalDisplayRow = 5, RelicTypes = 25, UniqueRelicQuality = 3, ScrollsWithoutElement = 2, ScrollKinds = 5;

    static readonly string[] kinds = ["Weapon", "Armor", "Accessory", "Spell", "Minion"];
    static readonly ElementType[] elements = [.. Enumerable.Range(0, (int)ElementType.Count).Select(element => (ElementType)element)];

    protected virtual void CreateWalletData()
    {
        var member = NetMember!;
        WalletData = [];
        WalletData.Add([new(ResourceCache.TypeHash["Crown"]) { Amount = member.Crowns },
            new(ResourceCache.TypeHash["Gem"]) { Amount = member.Gems }]);
        AddRow("Coin", "Honor");
        AddRow("Food", "Ore");
        var knowsSeasons = member.IsAccountFlagSet(AccountFlag.SeasonsUnlocked) || member.AncientCoins > 0;
        string[] tickets = [ResourceCache.LootTicketResourceName(BattleData.Type.Skirmish),
            ResourceCache.LootTicketResourceName(BattleData.Type.Dungeon)];
        AddRow(knowsSeasons ? [.. tickets, "AncientCoin"] : tickets);
        AddGroup("[WALLET_KEYS]", Enumerable.Range(0, 5).Select(ResourceCache.GetChestKeyResourceName));
        AddGroup("[WALLET_SHARDS]", kinds.Select(ResourceCache.GetShardResourceName));
        AddByElement("[WALLET_SCROLLS]", ResourceCache.GetScrollResourceName);
        AddByElement("[WALLET_RUNES]", ResourceCache.GetRuneResourceName);
        AddGroup("[WALLET_GLYPHS]", kinds.Select(ResourceCache.GlyphResourceName));
        AddGroup("[WALLET_MARKS]", Enumerable.Range(0, 5).Select(ResourceCache.GetDungeonMarkResourceName));
        AddGroup("[WALLET_CRYSTALS]", FindCrystals(member));
        AddGroup("[WALLET_RELICS]", Enumerable.Range(0, UniqueRelicQuality).Select(quality => ResourceCache.RelicResourceName(quality, 0)));
        AddRows(FindRelics(member));
    }

    protected void AddGroupLabel(string label) => WalletData.Add([new(label)]);

    /// <summary>Below a longer row it keeps to the columns.</summary>
    void AddRow(params string[] resources)
    {
        var gaps = Math.Max(0, WalletData[^1].Length - resources.Length);
        WalletData.Add(
        [
            .. resources.Select(resource => new WalletEntryData(resource, (ICappedResourceParent)NetMember!.RootResource)),
            .. Enumerable.Repeat(WalletEntryData.Gap, gaps),
        ]);
    }

    void AddRows(IEnumerable<string> resources)
    {
        foreach (var row in resources.Chunk(MaxCrystalDisplayRow)) AddRow(row);
    }

    void AddGroup(string label, IEnumerable<string> resources)
    {
        AddGroupLabel(label);
        AddRows(resources);
    }

    /// <summary>The finer ones are each of an element.</summary>
    void AddByElement(string label, Func<int, ElementType, string> name)
    {
        AddGroup(label, Enumerable.Range(0, ScrollsWithoutElement).Select(kind => name(kind, ElementType.None)));
        for (var kind = ScrollsWithoutElement; kind < ScrollKinds; kind++) AddRow([.. elements.Select(element => name(kind, element))]);
    }

    /// <summary>Of those whom the player knows. The last role is the citadel itself.</summary>
    static IEnumerable<string> FindCrystals(Member member) =>
        from role in ResourceCache.FollowerRoleHashes[..^1]
        let crystal = ResourceCache.FollowerCrystalResourceName(role)
        where member.HasFollower(role) || member.RootResource.GetInt(ResourceCache.TypeHash[crystal]) > 0
        select crystal;

    /// <summary>Of the chapters with one of their own that the story has come to, and those that the player has all the same.</summary>
    static IEnumerable<string> FindRelics(Member member)
    {
        var quest = 0;
        var flags = 0;
        member.GetFurthestQuestProgress()?.GetNextProgress(out quest, out flags);
        var chapter = quest == 0 ? 0 : StoryQuestDataManager.GetChapterIndexFromQuestId(quest);
        var known = GameVariables.Inst.ValidRelicTradeRelicTypesByFollower[Constants.Followers.Seneschal];
        return from type in Enumerable.Range(1, RelicTypes)
               let relic = ResourceCache.RelicResourceName(UniqueRelicQuality, type)
               where type <= known && (chapter < 0 || type - 1 < chapter) || member.RootResource.GetInt(ResourceCache.TypeHash[relic]) > 0
               select relic;
    }
}
