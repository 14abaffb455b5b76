using Ostrevan.Server.Accounts;
using Ostrevan.Server.Storage;

namespace Ostrevan.Client.Tests.Server;

public sealed class AccountStoreTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("accounts");
    readonly ServerContentFixture fixture;
    GameDatabase database;
    AccountStore store;

    public AccountStoreTests(ServerContentFixture fixture)
    {
        this.fixture = fixture;
        (database, store) = Open();
    }

    public void Dispose()
    {
        database.Dispose();
        folder.Delete(recursive: true);
    }

    (GameDatabase, AccountStore) Open()
    {
        var opened = GameDatabase.TryOpen(folder.FullName)!;
        return (opened, new AccountStore(opened, fixture.Content) { GivesHero = true });
    }

    void Reopen()
    {
        database.Dispose();
        (database, store) = Open();
    }

    StoredRecords RecordsOf(Member member) => new(database, "account", member.MemberId);

    long AddItem(Member member)
    {
        member.ApplyChangeSet(
            ChangeSet.Of(0, new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", 300002)])), sneakyObject: store.IdsOf(member));
        store.Save(member);
        return member.Items[^1].ResourceId;
    }

    [Fact]
    public void AFolderBelongsToOneServer()
    {
        Assert.Null(GameDatabase.TryOpen(folder.FullName));
        Reopen();
    }

    [Fact]
    public void ADamagedAccountFallsBackToTheVersionBefore()
    {
        var (member, token) = store.Create();
        var items = member.Items.Count;
        AddItem(member);
        var versions = RecordsOf(member).Versions;
        Assert.Equal(2, versions.Count);
        var whole = versions[0].Packed;
        for (var at = 0; at < whole.Length; at += 1 + whole.Length / 12)
        {
            byte[] flipped = [.. whole];
            flipped[at] ^= 0x10;
            foreach (var damaged in new[] { whole[..at], flipped })
            {
                RecordsOf(member).Versions = [(versions[0].Number, damaged), versions[1]];
                Reopen();
                Assert.Equal("[ACCOUNT_STEP_LOST]", Assert.Throws<LossException>(() => store.Open(member.MemberId, token)).Message);
                var opened = store.Open(member.MemberId, token)!;
                Assert.Equal(items, opened.Items.Count);

                // What follows is as safe as ever.
                AddItem(opened);
                RecordsOf(member).LoseNewest();
                Assert.Equal(items, store.Load(member.MemberId).Items.Count);
            }
        }
    }

    [Theory]
    [InlineData("pragma query_only = on", "[FOLDER_NOT_WRITABLE]")]
    [InlineData("pragma max_page_count = 1", "[DISK_FULL]")]
    public void ADiskThatTakesNothingCostsNothing(string trouble, string told)
    {
        var member = store.Create().Member;
        var items = member.Items.Count;
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeStringSet("MemberName", new string('x', 10_000))));
        database.Query(System.Runtime.CompilerServices.FormattableStringFactory.Create(trouble), _ => true);
        Assert.Equal(told, Assert.Throws<DiskException>(() => AddItem(member)).Message);
        Assert.Equal(items, store.Load(member.MemberId).Items.Count);
    }

    [Fact]
    public void AnIdIsNeverGivenTwice()
    {
        var member = store.Create().Member;
        var first = AddItem(member);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeObjectRemove(first)));
        store.Save(member);
        Assert.Null(member.GetItem(first));

        Reopen();
        Assert.Equal(first + 1, AddItem(store.Load(member.MemberId)));
    }
}
