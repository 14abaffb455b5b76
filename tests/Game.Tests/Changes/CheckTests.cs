/*
 * Tests the check kinds, which answer a question about a record and leave it as it is. Each case
 * builds a small record, parses or constructs a check and evaluates it with HoldsFor, usually from
 * both sides of the limit. Missing fields are part of the cases: a missing int counts as 0, and a
 * missing list or timer makes its check fail.
 */
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

public class CheckTests
{
    /// <summary>
    /// Coin is 4, so CheckIntFlagContains holds for 6, which shares that bit, and fails for 8: one
    /// common bit is enough. CheckNot holds as soon as one inner check fails, and with an empty
    /// list it does not hold, since nothing fails.
    /// </summary>
    [Theory]
    [InlineData("{CheckIntEq,'Coin',4}", true)]
    [InlineData("{CheckIntEq,'Coin',5}", false)]
    [InlineData("{CheckIntGt,'Coin',3}", true)]
    [InlineData("{CheckIntGt,'Coin',4}", false)]
    [InlineData("{CheckIntGte,'Coin',4}", true)]
    [InlineData("{CheckIntGte,'Coin',5}", false)]
    [InlineData("{CheckIntLt,'Coin',5}", true)]
    [InlineData("{CheckIntLt,'Coin',4}", false)]
    [InlineData("{CheckIntLte,'Coin',4}", true)]
    [InlineData("{CheckIntLte,'Coin',3}", false)]
    [InlineData("{CheckIntLt,'Gem',1}", true)]
    [InlineData("{CheckIntFlagContains,'Coin',6}", true)]
    [InlineData("{CheckIntFlagContains,'Coin',8}", false)]
    [InlineData("{CheckBitArrayFlagSet,'AccountFlags',5}", true)]
    [InlineData("{CheckBitArrayFlagSet,'AccountFlags',4}", false)]
    [InlineData("{CheckBitArrayFlagSet,'AccountFlags',37}", false)]
    [InlineData("{CheckBitArrayFlagNotSet,'AccountFlags',5}", false)]
    [InlineData("{CheckBitArrayFlagNotSet,'AccountFlags',37}", true)]
    [InlineData("{CheckNot,'',[{CheckIntEq,'Coin',5}]}", true)]
    [InlineData("{CheckNot,'',[{CheckIntEq,'Coin',4},{CheckIntEq,'Coin',5}]}", true)]
    [InlineData("{CheckNot,'',[{CheckIntEq,'Coin',4},{CheckIntEq,'Gem',0}]}", false)]
    [InlineData("{CheckNot,'',[]}", false)]
    [InlineData("{CheckObjectExists,'Mail',''}", true)]
    [InlineData("{CheckObjectExists,'Hero',''}", false)]
    [InlineData("{CheckCollectableOwned,'',5}", true)]
    public void AnAccountIsChecked(string text, bool holds)
    {
        var root = Record("Root");
        root.CreateIntField(NameHash.Coin, 4);
        // Bit 5 is set in the first flags field. Flag 37 must not be mistaken for it, although
        // shifting an int by 37 gives the same result as shifting by 5.
        root.CreateIntField(ResourceCache.TypeHash["AccountFlags0"], 1 << 5);
        root.CreateResource(ResourceCache.TypeHash["Mail"]);

        var check = Read(text);
        Assert.Equal(holds, check.HoldsFor(root));

        // Applied, a check neither tests nor changes anything.
        Assert.True(check.ApplyTo(root).Applied);
        // These are the three fields created above. Looking for the missing Gem or Hero must not
        // create one.
        Assert.Equal(3, root.NumField);
    }

    /// <summary>
    /// The field equals the operand, so just the comparisons that include equality hold. Five
    /// billion exceeds the int range, so a comparison cut down to 32 bits would not see the real
    /// values.
    /// </summary>
    [Theory]
    [InlineData(5L, "{CheckLongEq,'Experience',5000000000}", true)]
    [InlineData(5L, "{CheckLongGt,'Experience',5000000000}", false)]
    [InlineData(5L, "{CheckLongGte,'Experience',5000000000}", true)]
    [InlineData(5L, "{CheckLongLt,'Experience',5000000000}", false)]
    [InlineData(5L, "{CheckLongLte,'Experience',5000000000}", true)]
    public void ALongFieldIsChecked(long billions, string text, bool holds)
    {
        var hero = Record("Hero");
        hero.CreateLongField(NameHash.Experience, billions * 1_000_000_000);
        Assert.Equal(holds, Read(text).HoldsFor(hero));
    }

    [Fact]
    public void OnlyFlagChecksIgnoreTheirFollowOns()
    {
        var root = Record("Root");
        // Coin is missing and counts as 0, so this follow-on fails. The flag check still holds
        // because it ignores Then, while the other two need their follow-ons to hold as well.
        ResourceChange[] failing = [new CheckIntEq("Coin", 1)];
        Assert.False(new CheckIntEq("Coin", 0) { Then = failing }.HoldsFor(root));
        Assert.True(new CheckBitArrayFlagNotSet("AccountFlags", 1) { Then = failing }.HoldsFor(root));
        Assert.False(new CheckCollectableOwned(5) { Then = failing }.HoldsFor(root));
    }

    [Theory]
    [InlineData("{CheckHasModifier,'Modifiers','Burn','Enemy'}", true)]
    [InlineData("{CheckHasModifier,'Modifiers','Burn','Player'}", false)]
    [InlineData("{CheckHasModifier,'ModifiersPermanent','Burn','Enemy'}", false)]
    [InlineData("{CheckStringArrayContains,'Modifiers','Burn|Enemy|3'}", true)]
    [InlineData("{CheckStringArrayContains,'Modifiers','burn|Enemy|3'}", false)]
    [InlineData("{CheckStringArrayContains,'ModifiersPermanent','Burn|Enemy|3'}", false)]
    public void AListOfModifiersIsChecked(string text, bool holds)
    {
        var adventure = Record("AdventureProgress");
        // CheckHasModifier compares the name and the side and disregards the number at the end.
        // CheckStringArrayContains needs the whole entry with the same letter case, so
        // "burn|Enemy|3" is not found. ModifiersPermanent is never created and contains nothing.
        adventure.CreateStringArrayField(ResourceCache.TypeHash["Modifiers"], ["Chill|Both|1", "Burn|Enemy|3"]);
        Assert.Equal(holds, Read(text).HoldsFor(adventure));
    }

    [Fact]
    public void ATimerIsCompleteFromItsEndOn()
    {
        var minion = Record("Minion");
        var check = new CheckTimerComplete("Timer");
        // Without a timer the check fails instead of counting as complete.
        Assert.False(check.HoldsFor(minion));

        minion.CreateResource(NameHash.Timer).CreateLongField(NameHash.EndDate, Date);
        // The end itself is included: a date equal to EndDate is complete, one less is not.
        Assert.True(check.HoldsFor(minion));
        Assert.False(check.HoldsFor(minion, Date - 1));
    }
}
