namespace Ostrevan.Game.Tests.Accounts;

/// <summary>A small account, written as the tree that the server would send:
/// <code>
/// Member member = new TestAccount
/// {
///     { "Coin", 5 },
///     new TestResource("Hero", 12) { { "Name", "Ann" }, { "Level", 7 } },
/// };
/// </code></summary>
/// <param name="date">The account's present, where a test depends on it.</param>
sealed class TestAccount(long? date = null) : TestResource("Root")
{
    public static implicit operator Member(TestAccount account) => account.Unpack();

    public Member Unpack()
    {
        var member = new TestMember(date) { MemberId = 7, RootResource = (RootResource)View };
        member.PostUnpack(null);
        return member;
    }

    sealed class TestMember(long? date) : Member(validateResources: false)
    {
        public override long GetDate() => date ?? base.GetDate();
    }
}
