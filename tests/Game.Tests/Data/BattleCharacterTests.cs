/*
 * Checks how a battle character is put together from its data record: spells, stats, weapon and
 * level progress. Record looks the data up by id, and the expected numbers depend on the game data
 * loaded for the tests. Stats are only brought up to date by CalculateStats, so a change of items
 * or spells needs another call.
 */
namespace Ostrevan.Game.Tests.Data;

public class BattleCharacterTests
{
    static CharacterData Record(int id) => DataManager<CharacterData>.Get(id)!;

    [Fact]
    public void EnemiesHaveTheSpellsOfTheirLevel()
    {
        var spider = new CharacterDataProgress(Record(100000), 10, 1200, false);

        Assert.Equal([200003, 200000, 200001, 200002], spider.Spells!.Select(spell => spell.SpellId));
        Assert.All(spider.Spells!, spell => Assert.Equal((10, 1), (spell.Level, spell.CurrentRarity)));
        Assert.Equal((1200, "Spider"), (spider.GearScore, spider.FileBase));
        Assert.Null(spider.GetSpell(4));
        Assert.Null(spider.GetSpell(-1));
        Assert.Equal("NONE", spider.GetSpellName(-1));
        // A record that cannot supply what an enemy needs fails in the constructor rather than
        // later in battle.
        Assert.Throws<InvalidOperationException>(() => new CharacterDataProgress(Record(100001), 1, 0, false));
    }

    [Fact]
    public void AllStatsTogetherMakeTheCurrentOnes()
    {
        var paladin = new CharacterDataProgress(Record(0), 2, 0, true) { Spells = [] };
        paladin.CalculateStats(false);
        // With no gear and no spells there is nothing to add, so both properties hold the same
        // object. Writing to one would then change the other.
        Assert.Same(paladin.ProgressionStats, paladin.CurrentStats);
        Assert.Equal((20, 100), (paladin.CurrentStats!.Power, paladin.CurrentStats.Vitality));
        Assert.Equal([5, 5, 5, 8, 5], paladin.CurrentStats.Masteries);

        paladin.Items![0] = new ItemDataProgress(300000, 1, ElementType.None, RarityType.Common, false, null);
        paladin.Items[7] = new ItemDataProgress(300006, 1, ElementType.None, RarityType.Mythic, false, null);
        paladin.Spells = [new SpellDataProgress(200001, 1, 0, 0, 0, 0, 0)];
        paladin.CalculateStats(false);

        // Three separate contributions add up in the damage.
        Assert.Equal(4 + 10 + 4, paladin.CurrentStats.Damage);
        Assert.Equal(7.5f, paladin.CurrentStats.CriticalHitChance);
        Assert.Equal(20, paladin.CurrentStats.Power);
        // The sum went into another object; the progression stats stay free of gear and spells.
        Assert.Equal(0, paladin.ProgressionStats!.Damage);
    }

    /// <summary>
    /// An equipped weapon goes before AttackDamageType, which only counts while the weapon slot is
    /// empty.
    /// </summary>
    [Fact]
    public void TheWeaponDecidesTheKindOfDamage()
    {
        var hero = new CharacterDataProgress();
        Assert.Equal((DamageType)5, hero.GetWeaponDamageType());
        hero.AttackDamageType = DamageType.Elemental;
        Assert.Equal((DamageType)3, hero.GetWeaponDamageType());

        hero.Items![0] = new ItemDataProgress { ItemId = 300000 };
        Assert.Equal((DamageType)9, hero.GetWeaponDamageType());
        Assert.Equal((WeaponType.Broadsword, 300000), (hero.GetWeaponType(), hero.GetItemId(EquipSlotType.Weapon)));
        // A slot number out of range and an empty slot both give -1.
        Assert.Equal((-1, -1), (hero.GetItemId(15), hero.GetItemId(EquipSlotType.Helm)));
    }

    /// <summary>
    /// Progress is measured from level 1, not 0: an enemy at level 50 of 100 has (50 - 1) / (100 -
    /// 1).
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0f)]
    [InlineData(0, 1000, 1f)]
    [InlineData(100000, 50, 49 / 99f)]
    public void ProgressRunsToTheHighestLevel(int id, int level, float expected)
    {
        Assert.Equal(expected, new CharacterDataProgress { Id = id, Level = level }.GetNormalisedProgressValue());
    }
}
