namespace Ostrevan.Client.Tests.Platform;

public sealed class UserManagerTests
{
    readonly Accounts accounts = new();

    /// <param name="answers">Of the platform, in their order.</param>
    [Theory]
    [InlineData(new[] { true }, "loud", true)]
    [InlineData(new[] { false, true }, "loud silent", true)]
    [InlineData(new[] { false, false }, "loud silent", false)]
    public void AFailedLoginIsTriedOnceMoreWithoutAQuestion(bool[] answers, string attempts, bool isSignedIn)
    {
        var users = new UserManager(accounts);
        users.OnLogIn(silently: false);
        foreach (var answer in answers)
        {
            Assert.False(users.IsInitialised);
            accounts.Answer(answer);
        }
        Assert.Equal((attempts, isSignedIn, true), (string.Join(' ', accounts.Attempts), users.LoggedIn, users.IsInitialised));
        users.OnLogIn(silently: true);
        Assert.Equal(isSignedIn ? answers.Length : answers.Length + 1, accounts.Attempts.Count);
    }

    [Fact]
    public void TheAccountsOfThoseBlockedOnThePlatformAreBlockedToo()
    {
        var users = new UserManager(accounts);
        users.OnLogIn(silently: true);
        accounts.Answer(true);
        users.SetMemberIdsLinkedToPlatformIds(new Dictionary<string, List<long>> { ["bad"] = [7, 8], ["good"] = [9] });
        Assert.Equal([true, true, false, false], new long[] { 7, 8, 9, 10 }.Select(users.IsPlatformUserBlocked));
        Assert.Equal((true, false), (users.IsPlatformUserFriend("good"), users.IsPlatformUserFriend("bad")));

        accounts.IsReached = false;
        users.UpdatePlatformFriendList();
        Assert.True(users.IsPlatformUserFriend("good"));
    }
}
