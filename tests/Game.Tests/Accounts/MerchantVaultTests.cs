/*
 * Checks the life of a merchant vault: it fills up, opens for a limited time once half full,
 * expires and is reset. The vault only creates changes and the member applies them, after which
 * the same vault object shows the new state. Time is fixed at Now, so remaining times are exact.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class MerchantVaultTests
{
    const long Now = 1000;

    static Member WithVault(int capacity, int count, long? timerEnd = null)
    {
        var vault = new TestResource("MerchantVaultProgress", 5)
        {
            { "Capacity", capacity }, { "Count", count }, { "RewardType", "Gem" },
        };
        // Without an end date there is no timer at all, which the vault reports as a remaining
        // time of -1.
        if (timerEnd is { } end) vault.Add(new TestResource("Timer", 6) { { "StartDate", 500 }, { "EndDate", end } });
        return new TestAccount(Now) { vault };
    }

    /// <summary>
    /// With capacity 10 the vault opens at 5: 4 + 3 starts a timer of 2 * 86400 = 172800 seconds,
    /// while 0 + 4 falls short. Anything over the capacity is dropped, so 4 + 20 gives 10.
    /// </summary>
    [Theory]
    [InlineData(4, 3, true, 7, true)]
    [InlineData(4, 3, false, 7, false)]
    [InlineData(4, 0, true, 4, false)]
    [InlineData(4, 20, false, 10, false)]
    public void HalfFullTheVaultOpensForTwoDays(int count, int added, bool enableTimer, int newCount, bool opens)
    {
        var member = WithVault(10, count);
        var vault = member.MerchantVault!;
        member.Apply(vault.GetResourceChangeForAdd(added, enableTimer)!);
        Assert.Equal((newCount, opens ? 172800 : -1, opens), (vault.Count, vault.RemainingTime, vault.IsUnlocked));
    }

    /// <summary>
    /// Half is rounded down: 4 is enough for a capacity of 9 but not for 10, even with a running
    /// timer.
    /// </summary>
    [Theory]
    [InlineData(9, 4, true)]
    [InlineData(10, 4, false)]
    public void ALowVaultStaysClosed(int capacity, int count, bool isUnlocked) =>
        Assert.Equal(isUnlocked, WithVault(capacity, count, Now + 1).MerchantVault!.IsUnlocked);

    /// <summary>
    /// A full vault refuses more even without a timer, and a timer ending exactly at Now has
    /// already expired. Null means there is no change to apply.
    /// </summary>
    [Theory]
    [InlineData(10, null)]
    [InlineData(6, Now)]
    public void AFullOrExpiredVaultTakesNothingUntilItIsEmptied(int count, long? timerEnd)
    {
        var member = WithVault(10, count, timerEnd);
        var vault = member.MerchantVault!;
        Assert.Equal((timerEnd != null, false), (vault.IsExpired, vault.IsUnlocked));
        Assert.Null(vault.GetResourceChangeForAdd(1, true));

        // The reset clears the count and removes the timer but keeps the kind of reward, so
        // filling can start again.
        member.Apply(vault.ResetProgress());
        Assert.Equal((0, -1, NameHash.Gem), (vault.Count, vault.RemainingTime, vault.RewardHash));
        Assert.Empty(member.Timers);
        Assert.NotNull(vault.GetResourceChangeForAdd(1, true));
    }
}
