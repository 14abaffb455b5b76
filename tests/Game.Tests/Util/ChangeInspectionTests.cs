/*
 * Checks what can be read from a ResourceChange without applying it: its resource, its amount, how
 * much of it a member owns, whether it is a battle modifier and how long its timer runs. Wrapping
 * changes are looked through to the change inside, and null is accepted in several places.
 * Resources are compared by the hashes in ResourceCache.TypeHash. The account in the ownership
 * test is built in memory and converted to a Member.
 */
using Ostrevan.Game.Tests.Accounts;

namespace Ostrevan.Game.Tests.Util;

public class ChangeInspectionTests
{
    static readonly int Coin = ResourceCache.TypeHash["Coin"];
    static readonly int Gem = ResourceCache.TypeHash["Gem"];

    static ResourceChange Choose(ResourceChange? chosen, ResourceChange? display) =>
        new ChangeWeightedRandom { ChosenChange = chosen, DisplayChange = display };

    /// <summary>
    /// Each row holds a change, the expected hash and the expected amount. A chosen change goes
    /// before the displayed one, which counts only when nothing is chosen. Signs differ by kind:
    /// the bare removal of 50 coins gives -50, but the chosen removal of 5 gems gives 5. Removing
    /// an object counts as -1, and an appended text has a resource but the amount 0.
    /// </summary>
    public static TheoryData<ResourceChange?, int, int> Changes => new()
    {
        { null, 0, 0 },
        { new ChangeIntRemove("Coin", -50), Coin, -50 },
        { new ChangeWithChoice(1, []), 0, 0 },
        { Choose(new ChangeIntRemove("Gem", -5), new ChangeIntAdd("Coin", 1)), Gem, 5 },
        { Choose(null, new ChangeIntAdd("Coin", 1)), Coin, 1 },
        { new ChangeIntAddRandomFromPool("Coin", 7, []), Coin, 7 },
        { new ChangeNavigate(5, new ChangeIntAdd("Coin", 3)), Coin, 3 },
        { new ChangeObjectRemove("Item", 5), ResourceCache.TypeHash["Item"], -1 },
        { new ChangeStringArrayAppendIfUnique("Modifiers", ""), ResourceCache.TypeHash["Modifiers"], 0 },
    };

    [Theory]
    [MemberData(nameof(Changes))]
    public void ChangesTellTheirResourceAndAmount(ResourceChange? change, int hash, int amount)
    {
        Assert.Equal(hash, change.GetResourceHash());
        Assert.Equal(amount, change.GetAmount());
        Assert.Equal(Math.Abs(amount), change.GetAmount(alwaysPositive: true));
    }

    [Fact]
    public void AChangeOfNoSingleResourceIsAnError()
    {
        // Two changes inside one leave no single answer, so reading the hash or amount and setting
        // the hash all throw.
        var pair = new ChangeNavigate(5, [new ChangeIntAdd("Coin", 1), new ChangeIntAdd("Gem", 1)]);
        Assert.Throws<InvalidOperationException>(() => pair.GetResourceHash());
        Assert.Throws<InvalidOperationException>(() => pair.GetAmount());
        Assert.Throws<InvalidOperationException>(() => pair.SetResourceHash(Coin));
        Assert.Throws<InvalidOperationException>(() => Choose(null, null).GetResourceHash());
        // With neither change set the amount is 0, although asking the same object for its hash
        // throws.
        Assert.Equal(0, Choose(null, null).GetAmount());
        Assert.Throws<InvalidOperationException>(() => new ChangeIntSet("Coin", 1).GetAmount());
    }

    [Fact]
    public void OwnedAmountsCountWhatTheAccountCanHold()
    {
        Member member = new TestAccount
        {
            { "Coin", 70 },
            new TestResource("ChestRegular", 3) { { "Tier", 2 } },
            new TestResource("ChestRegular", 4) { { "Tier", 1 } },
        };
        Assert.Equal(70, new ChangeIntAdd("Coin", 5).GetAmountOwnedFromMember(member));
        Assert.Equal(0, new ChangeIntAdd("SeasonCurrency", 5).GetAmountOwnedFromMember(member));
        Assert.Equal(0, new ChangeIntAdd("Coin", 5).GetAmountOwnedFromMember(null));

        // An object is counted by its properties too: of the two regular chests only the one with
        // Tier 2 matches, hence 1.
        var chest = new ChangeObjectAdd("ChestRegular", [new ChangeIntSet("Tier", 2)]);
        Assert.Equal(1, chest.GetAmountOwnedFromMember(member));
        Assert.Equal(0, new ChangeObjectAdd("Spell0", []).GetAmountOwnedFromMember(member));
    }

    [Fact]
    public void TextsAppendedToModifierListsAreModifiers()
    {
        Assert.True(new ChangeStringArrayAppend("Modifiers", "").IsBattleModifier(out var hash));
        Assert.Equal(ResourceCache.TypeHash["Modifiers"], hash);
        // The out value is reset to 0 on failure, so the hash from the call before does not
        // linger.
        Assert.False(new ChangeIntAdd("Coin", 1).IsBattleModifier(out hash));
        Assert.Equal(0, hash);
    }

    [Fact]
    public void TheFirstTimerDecides()
    {
        ResourceChange?[] changes =
        [
            null, new ChangeNavigate(5, new ChangeIntAdd("Coin", 1)),
            new ChangeNavigate(5, new ChangeTimerObjectAdd(60)),
            new ChangeTimerSetDuration { Length = 90 },
        ];
        // Null and the coin change are passed over, and the timer within the ChangeNavigate is
        // found. Its 60 wins over the later 90; they are neither added nor compared.
        Assert.Equal(60, changes.GetTimerDuration());
        // The first two entries hold no timer, which gives 0.
        Assert.Equal(0, changes[..2].GetTimerDuration());
    }
}
