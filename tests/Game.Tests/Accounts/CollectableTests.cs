/*
 * Checks the items, spells and minions a member collects: the level that counts in play, granting
 * and refusing spells, and the rest of a minion. Item builds an account with one item and returns
 * it unpacked, so its tests vary just the level and the hero they ask for.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class CollectableTests
{
    static ItemResource Item(int level, int flags = 0)
    {
        Member member = new TestAccount
        {
            new TestResource("Item", 1)
            {
                { "ItemId", 300001 }, { "Level", level }, { "Flags", flags }, { "AbilityLuaAddress", "Cleave.lua" },
                { "Attribute0", "Power" }, { "Attribute2", "Speed" },
            },
        };
        return member.Items[0];
    }

    /// <summary>
    /// The effective level is the lower of item and hero level, so 30 against 12 gives 12, while
    /// ActualLevel stays 30. Hero level 0 sets no limit.
    /// </summary>
    [Theory]
    [InlineData(12, 12)]
    [InlineData(40, 30)]
    [InlineData(0, 30)]
    public void AnItemIsNoStrongerThanItsHero(int heroLevel, int level)
    {
        var progress = Item(30).GetProgress(heroLevel, false);
        Assert.Equal((level, 30, "Cleave.lua"), (progress.Level, progress.ActualLevel, progress.AbilityLuaAddress));
    }

    /// <summary>
    /// The cap is lifted for a hero at MaxHeroLevel, so even five levels above it count.
    /// </summary>
    [Fact]
    public void AtTheHighestHeroLevelAllOfItCounts()
    {
        var highest = GameVariables.Inst.MaxHeroLevel;
        Assert.Equal(highest + 5, Item(highest + 5).GetProgress(highest, false).Level);
    }

    /// <summary>
    /// Attribute1 is missing, so reading stops there and Attribute2 is not returned.
    /// </summary>
    [Fact]
    public void AttributesEndAtTheFirstGap() => Assert.Equal(["Power"], Item(1).GetAttributes());

    [Fact]
    public void AbilitiesCanBeLeftOut() => Assert.Equal("", Item(1).GetProgress(1, true).AbilityLuaAddress);

    [Fact]
    public void AnUnknownSpellIsRefused()
    {
        // The spell is looked up while the account is unpacked, so Unpack is passed as a delegate
        // to let Assert.Throws catch the failure. The number in brackets is the resource id.
        var account = new TestAccount { new TestResource("Spell", 5) { { "SpellId", 299998 } } };
        Assert.Equal(
            "[5] No spell data for spell id: 299998", Assert.Throws<InvalidOperationException>(account.Unpack).Message);
    }

    /// <summary>
    /// A spell granted as new carries flag value 4, otherwise no flags.
    /// </summary>
    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, 0)]
    public void ASpellIsGranted(bool isNew, int flags)
    {
        Member member = new TestAccount();
        var changes = new ChangeSet(0);
        changes.Changes.Add(SpellResource.CreateSpell(200003, 7, 2, isNew));
        member.ApplyChangeSet(changes);
        var spell = Assert.Single(member.UltimateSpells);
        Assert.Equal((200003, 7, 2, flags), (spell.SpellId, spell.Level, spell.CurrentRarity, spell.Flags));
    }

    /// <summary>
    /// Rest ends at exactly EndDate: at 999 the minion still rests and skipping has a cost, at 1000
    /// it is free and the cost is null.
    /// </summary>
    [Theory]
    [InlineData(999, true, true)]
    [InlineData(1000, false, false)]
    public void AMinionRestsUntilItsTimerEnds(long date, bool isResting, bool hasCost)
    {
        Member member = new TestAccount(date)
        {
            new TestResource("Minion", 1) { new TestResource("Timer", 2) { { "EndDate", 1000 } } },
        };
        var minion = member.Minions[0];
        Assert.Equal((isResting, hasCost), (minion.IsResting, minion.GetSkipRestCost(date) != null));
    }
}
