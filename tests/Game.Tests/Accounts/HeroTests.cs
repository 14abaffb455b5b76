/*
 * Checks a hero's defaults, its validation and its loadouts. Unpacking accepts incomplete or
 * inconsistent trees, and OnValidate is the separate step that rejects them. Equipping goes
 * through change objects: the hero only creates them, and nothing moves until the member applies
 * the set.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class HeroTests
{
    static HeroResource Hero(TestResource hero) => new TestAccount { hero }.Unpack().Heroes[0];

    [Fact]
    public void AbsentFieldsHaveDefaults()
    {
        var hero = Hero(new TestResource("Hero", 1));
        Assert.Equal((-1, 2, false), (hero.SkinId, hero.SkirmishMaxDifficulty, hero.Active));
        Assert.Equal(GameVariables.Inst.FollowerInitialStanding, hero.GetNpcStanding("Fae"));
        Assert.Equal(0, hero.DefeatedEnemyFlags.GetSetCount());
        // Validation must also pass for a hero that names no active loadout.
        hero.OnValidate(null);
    }

    [Fact]
    public void AnActiveLoadoutMustExist()
    {
        // Loadout 6 exists but the hero names 5, and the message gives the hero's id followed by
        // the missing loadout's.
        var hero = Hero(new TestResource("Hero", 1) { { "ActiveLoadoutId", 5 }, new TestResource("Loadout", 6) });
        var error = Assert.Throws<InvalidOperationException>(() => hero.OnValidate(null));
        Assert.Equal("active loadout does not exist?!?!?!?! 1 5", error.Message);
    }

    /// <summary>
    /// At level 4 slot 0 is open and slot 3 still closed; slot 9 doesn't exist and counts as open.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(3, false)]
    [InlineData(9, true)]
    public void SpellSlotsOpenWithTheLevel(int slot, bool isOpen) =>
        Assert.Equal(isOpen, Hero(new TestResource("Hero", 1) { { "Level", 4 } }).IsSpellEquipSlotUnlocked(slot));

    [Fact]
    public void EquippingChangesTheActiveLoadout()
    {
        Member member = new TestAccount
        {
            new TestResource("Hero", 1)
            {
                { "ActiveLoadoutId", 3 }, new TestResource("Loadout", 2), new TestResource("Loadout", 3),
            },
        };
        var hero = member.Heroes[0];
        var changes = new ChangeSet(0);
        changes.Changes.Add(hero.GetEquipItemToActiveLoadoutChange(21, EquipSlotType.Helm));
        // Spell slot 4 is the ultimate.
        changes.Changes.Add(hero.GetEquipSpellToActiveLoadoutChange(11, 4));
        member.ApplyChangeSet(changes);

        Assert.Equal((21, 11), (
            hero.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Helm), hero.ActiveLoadout.SpellUltimate));
        // The other loadout must stay untouched.
        Assert.Equal(0, hero.GetLoadout(2)!.SpellUltimate);
    }
}
