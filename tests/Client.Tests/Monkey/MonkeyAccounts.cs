using Ostrevan.Server.Battles;
using Ostrevan.Server.Net;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Monkey;

/// <summary>The accounts of those who have played for a while.</summary>
static class MonkeyAccounts
{
    const int SecondChapter = 700002, CopiesOfEach = 24, FirstId = 100_000, FullPurse = 50_000_000;

    static readonly string[] purses =
        ["Coin", "Gem", "Food", "Ore", "Glyph", "GlyphWeapon", "GlyphArmor", "GlyphSpell", "GlyphMinion", "GlyphAccessory", "Crown",
            "Honor", "ChestKey0", "ChestKey1", "ChestKey2"];

    /// <summary>Whoever owns more than there is room for can't fight.</summary>
    static readonly string[] vaults = ["VaultCapacityGearType", "VaultCapacitySpell", "VaultCapacityMinion"];

    public static Member Create(Beginning beginning, GameServer server, long id) => beginning switch
    {
        Beginning.MidStory => CreateTraveller(server, id),
        Beginning.Rich => SampleAccounts.CreateMember(server.Content, id),
        Beginning.Collector => CreateCollector(server, id),
        _ => throw new ArgumentOutOfRangeException(nameof(beginning), beginning, null),
    };

    static Member CreateTraveller(GameServer server, long id)
    {
        var player = new StoryPlayer(server, seed: 1, heroId: 1);
        var battles = DataManager<ChapterQuestData>.Get(SecondChapter)!.Parts!.SelectMany(part => part.Steps!)
            .Where(BattleData.IsInBattleIdRange).ToArray();
        _ = player.Play().First(fight => fight.IsVictory && fight.BattleId == battles[^2]);
        player.Member.MemberId = id;
        return player.Member;
    }

    static Member CreateCollector(GameServer server, long id)
    {
        var member = SampleAccounts.CreateMember(server.Content, id);
        ResourceChange[] changes =
            [.. purses.Concat(vaults).Select(purse => new ChangeIntSet(purse, FullPurse)), .. CollectAll(CopiesOfEach)];
        member.ApplyChangeSet(ChangeSet.Of(0, changes), capResource: false);
        return member;
    }

    /// <summary>Whatever there is to collect, some of it ready for its next rarity.</summary>
    public static ResourceChange[] CollectAll(int copies)
    {
        var nextId = FirstId;
        return
        [
            .. Copy("Item", "ItemId", DataManager<ItemData>.Inst!.AllData!.Select(item => item.Id)),
            .. Copy("Spell", "SpellId", DataManager<SpellData>.Inst!.AllData!.Select(spell => spell.Id)),
            .. Copy("Minion", "MinionId", DataManager<MinionData>.Inst!.AllData!.Select(minion => minion.Id)),
        ];

        IEnumerable<ResourceChange> Copy(string type, string idField, IEnumerable<int> kinds) =>
            from kind in kinds
            from copy in Enumerable.Range(0, copies)
            let rarity = copy % (int)RarityType.Legendary
            let highestLevel = GameVariables.Inst.CollectableMaxLevelPerRarity[rarity]
            select new ChangeObjectAdd(type, [new ChangeIntSet(idField, kind), new ChangeIntSet("Level", highestLevel),
                new ChangeIntSet("CurrentRarity", rarity)]) { ResourceId = nextId++ };
    }
}
