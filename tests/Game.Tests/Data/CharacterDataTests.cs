/*
 * Checks the character records: lookup by id or profession, what the type tags say about an enemy,
 * and the search for skins. The lookups read the game data loaded for the tests, while tags and
 * skins are tried on records made on the spot.
 */
namespace Ostrevan.Game.Tests.Data;

public class CharacterDataTests
{
    [Fact]
    public void HeroesAndEnemiesHaveTheirOwnRanges()
    {
        Assert.Equal("Shaman", DataManager<CharacterData>.Get(1)?.FileBase);
        Assert.Equal("Spider", DataManager<CharacterData>.Get(100000)?.FileBase);
        Assert.Null(DataManager<CharacterData>.Get(109999));
        Assert.Equal(2, CharacterDataManager.GetAllPlayerCharacterData()?.Length);
        Assert.Equal("Paladin", CharacterDataManager.GetHeroDataByProfession(ProfessionType.Paladin, false)?.FileBase);
        Assert.Null(CharacterDataManager.GetHeroDataByProfession(ProfessionType.Paladin, true));
        // The second hero slot opens at exactly 1000.
        Assert.Equal(1, CharacterDataManager.GetMaxAmountOfHeroSlots(999));
        Assert.Equal(2, CharacterDataManager.GetMaxAmountOfHeroSlots(1000));
    }

    [Fact]
    public void TagsTellTheKindOfEnemy()
    {
        var boss = new CharacterData { TypeTags = ["Boss", "Undead"] };
        // A boss also counts as elite, but not as a mini boss.
        Assert.True(boss is { IsBoss: true, IsElite: true, IsMiniBoss: false });
        // "Boss" is passed over, as it gives a rank and not a kind of monster.
        Assert.Equal("Undead", boss.GetMonsterTypeTag());
        Assert.True(new CharacterData { TypeTags = ["Dragon"] }.IsEpic());
        Assert.False(new CharacterData { TypeTags = ["boss"] }.IsBoss);

        var hero = new CharacterData();
        Assert.False(hero.IsElite || hero.IsEpic());
        Assert.Null(hero.GetMonsterTypeTag());
        Assert.Equal("[MONSTERABILITY__DESC]", hero.MonsterAbilityDescription);
    }

    [Fact]
    public void SkinsAreFoundAlsoOutOfPlace()
    {
        var character = new CharacterData
        {
            CharacterSkinData = [new() { Id = 0 }, new() { Id = 1 }, new() { Id = 3, RarityIndex = 4 }],
        };

        // Id -1 counts as present, yet asking for its data throws, so a successful HasSkinId does
        // not allow TryGetSkinData for it.
        Assert.True(character.HasSkinId(-1));
        // Skin 3 lies at index 2, so the id cannot simply serve as the index.
        Assert.True(character.TryGetSkinData(3, out var skin));
        Assert.Equal(4, skin.RarityIndex);
        Assert.False(character.HasSkinId(2));
        Assert.False(new CharacterData().HasSkinId(0));
        Assert.Throws<ArgumentException>(() => character.TryGetSkinData(-1, out _));
    }
}
