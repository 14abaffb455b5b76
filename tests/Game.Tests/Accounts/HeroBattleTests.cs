/*
 * Checks how a hero, its active loadout and the resources the account owns are combined into the
 * character used in battle. Account builds one tree whose loadout refers to spells, items and a
 * minion by resource id, and Build asks the hero for the resulting character. Other tests call the
 * overload that takes explicit arrays, or the one for versus opponents, whose spells come from
 * minions. Levels matter throughout, since gear above the hero's level counts only up to that
 * level.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class HeroBattleTests
{
    const int Paladin = 0;
    const int Shaman = 1;
    const int Mail = 300001;
    const int Breeches = 300002;

    /// <summary>
    /// Ids in the loadout refer to the resources below the hero: spells 11 and 12, items 21 and 22,
    /// minion 31. Spell 11, item 21 and the minion are level 30 while the hero is level 3 by
    /// default, which makes the level cap visible. Only the second minion slot is filled.
    /// </summary>
    static TestAccount Account(int characterId = Paladin, int level = 3, int minionId = 500000) => new()
    {
        new TestResource("Hero", 1)
        {
            { "Active", 1 }, { "CharacterId", characterId }, { "Level", level }, { "ActiveLoadoutId", 2 },
            new TestResource("Loadout", 2)
            {
                { "Spell2", 11 }, { "SpellUltimate", 12 },
                { "EquipSlotTypeChestpiece", 21 }, { "EquipSlotTypePants", 22 },
                { "EquippedMinion1", 31 },
            },
        },
        new TestResource("Spell", 11) { { "SpellId", 200001 }, { "Level", 30 } },
        new TestResource("Spell", 12) { { "SpellId", 200003 }, { "Level", 1 } },
        new TestResource("Item", 21) { { "ItemId", Mail }, { "Level", 30 }, { "Element", -1 } },
        new TestResource("Item", 22) { { "ItemId", Breeches }, { "Level", 1 }, { "Element", -1 } },
        new TestResource("Minion", 31) { { "MinionId", minionId }, { "Level", 30 }, { "CurrentRarity", 2 } },
    };

    static CharacterDataProgress Build(Member member, bool isPvP = false, bool disableItemAbilities = false) =>
        member.Heroes[0].GetCharacterDataProgress(member, isPvP, false, disableItemAbilities, false);

    [Fact]
    public void TheLoadoutMakesTheCharacter()
    {
        var character = Build(Account());

        Assert.Equal([200001, 200003], character.Spells!.Select(spell => spell.SpellId));
        // SpellSlots runs parallel to Spells and keeps the loadout slots: 2 for Spell2 and 4 for
        // the ultimate, without entries for the empty ones.
        Assert.Equal([2, 4], character.SpellSlots!);
        // Level is what counts in battle, capped at the hero's 3, while ActualLevel keeps the
        // spell's own 30.
        Assert.Equal((3, 30), (character.Spells![0].Level, character.Spells[0].ActualLevel));
        // The array has a place for each equip slot, empty ones included, so a slot's number can
        // serve as its index; the chestpiece is at 2.
        Assert.Equal(15, character.Items!.Length);
        Assert.Equal((3, 21), (character.GetItem(EquipSlotType.Chestpiece)!.Level, character.Items[2]!.Id));
        Assert.Null(character.GetItem(EquipSlotType.Shield));
        Assert.Equal((3, -1), (character.Level, character.SkinId));
        // Current stats are the sum of three sources; the check that the item bonus is above zero
        // keeps this from passing with gear that adds nothing.
        Assert.Equal(
            character.ProgressionStats!.Armor + character.ItemBonusStats!.Armor + character.SpellBonusStats!.Armor,
            character.CurrentStats!.Armor);
        Assert.True(character.ItemBonusStats.Armor > 0);
    }

    /// <summary>
    /// The chestpiece and pants in the loadout yield one set bonus, and turning item abilities off
    /// empties the array rather than making it null.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void WithoutItemAbilitiesThereAreNoSetBonuses(bool disableItemAbilities, int bonuses) =>
        Assert.Equal(bonuses, Build(Account(), disableItemAbilities: disableItemAbilities).GearSetBonuses!.Length);

    /// <summary>
    /// Both rows wear the same gear and cast the same spells, so the difference in element comes
    /// from the character id.
    /// </summary>
    [Theory]
    [InlineData(Paladin, ElementType.Light)]
    [InlineData(Shaman, ElementType.Ice)]
    public void TheFirstOfTheHighestMasteriesIsTheElement(int characterId, ElementType element) =>
        Assert.Equal(element, Build(Account(characterId)).ElementAffinity);

    /// <summary>
    /// In PvP the two minions add a tenth, taking power from 30 to 33 and vitality from 100 to 110.
    /// Outside PvP they add nothing, and ProgressionStats stays at the base values either way.
    /// </summary>
    [Theory]
    [InlineData(true, 33, 110)]
    [InlineData(false, 30, 100)]
    public void MinionsStrengthenAVersusHero(bool isPvP, int power, int vitality)
    {
        Member member = Account();
        MinionDataProgress[] minions = [new() { Level = 60 }, new() { Level = 40 }];
        // Fifteen empty item slots and no spells keep gear out of the totals, leaving the minions
        // as the only possible difference.
        var character = member.Heroes[0].GetCharacterDataProgress(
            member, new ItemDataProgress?[15], [], null, minions, isPvP, false, false);
        Assert.Equal((power, vitality), (character.CurrentStats!.Power, character.CurrentStats.Vitality));
        Assert.Equal((30, 100), (character.ProgressionStats!.Power, character.ProgressionStats.Vitality));
    }

    [Fact]
    public void AnOpponentCastsTheSpellsOfItsMinions()
    {
        Member member = Account(minionId: 500000);
        var opponent = member.Heroes[0].GetCharacterDataProgressAsVersusOpponent(member, out var minions);

        var spell = Assert.Single(opponent.Spells!);
        // The loadout's own spells are replaced by the minion's spell 200002, which takes the
        // minion's rarity 2 and is capped at the hero's level 3.
        Assert.Equal((200002, 3, 2), (spell.SpellId, spell.Level, spell.CurrentRarity));
        // The array keeps the positions of the minion slots, so the empty first slot is null and
        // the minion stands at index 1, with its level 30 uncapped.
        Assert.Null(minions[0]);
        Assert.Equal((500000, 30, 2), (minions[1]!.MinionId, minions[1]!.Level, minions[1]!.Rarity));
        Assert.Equal([2, 4], opponent.SpellSlots!);
        Assert.Equal("VersusHeroTakeTurn", opponent.AIScriptFileBase);
    }

    [Fact]
    public void AnOpponentsMinionNeedsASpell()
    {
        // This minion has no spell to cast, and building the opponent throws instead of leaving
        // the spell out.
        Member member = Account(minionId: 500001);
        var error = Assert.Throws<InvalidOperationException>(
            () => member.Heroes[0].GetCharacterDataProgressAsVersusOpponent(member));
        Assert.Equal("No spell for minion id 500001", error.Message);
    }

    /// <summary>
    /// Each row breaks a single length: the last one shows that 15 items and 5 spells are accepted
    /// before 3 minions are refused.
    /// </summary>
    [Theory]
    [InlineData(14, 0, 0, "Invalid Items array! Length is 14")]
    [InlineData(15, 6, 0, "Invalid Spells array! Length is 6")]
    [InlineData(15, 5, 3, "Invalid Minions array! Length is 3")]
    public void ACharacterHasFixedSlots(int items, int spells, int minions, string message)
    {
        Member member = Account();
        var error = Assert.Throws<ArgumentException>(() => member.Heroes[0].GetCharacterDataProgress(
            member, new ItemDataProgress?[items], new SpellDataProgress[spells], null, new MinionDataProgress?[minions],
            true, false, false));
        Assert.Equal(message, error.Message);
    }

    [Fact]
    public void ACharacterNeedsALoadout()
    {
        // The hero names no active loadout and has none, so there is nothing to build from.
        Member member = new TestAccount { new TestResource("Hero", 1) { { "Level", 3 } } };
        var error = Assert.Throws<InvalidOperationException>(() => Build(member));
        Assert.Equal("Loadout not passed into GetCharacterDataProgress", error.Message);
    }

    /// <summary>Both pieces of armour weigh 2 a level, the normal spell 2 and the hero 2.</summary>
    [Theory]
    [InlineData(3, 3 * 2 + 1 * 2 + 3 * 2 + 3 * 2)]
    [InlineData(50, 30 * 2 + 1 * 2 + 30 * 2 + 50 * 2)]
    public void GearCountsUpToTheLevelOfItsHero(int level, int score) =>
        Assert.Equal(score, Account(level: level).Unpack().Heroes[0].GetGearScore());
}
