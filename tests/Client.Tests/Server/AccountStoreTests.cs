using Ostrevan.Server.Accounts;

namespace Ostrevan.Client.Tests.Server;

public sealed class AccountStoreTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("accounts");
    readonly ServerContentFixture fixture;
    AccountStore store;

    public AccountStoreTests(ServerContentFixture fixture)
    {
        this.fixture = fixture;
        store = Open();
    }

    public void Dispose()
    {
        store.Dispose();
        folder.Delete(recursive: true);
    }

    AccountStore Open()
    {
        var store = AccountStore.TryOpen(folder.FullName, fixture.Content);
        store?.GivesHero = true;
        return store!;
    }

    void Reopen()
    {
        store.Dispose();
        store = Open();
    }

    string FileOf(Member member) => Path.Combine(folder.FullName, $"{member.MemberId}.account");

    long AddItem(Member member)
    {
        member.ApplyChangeSet(
            ChangeSet.Of(0, new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", 300002)])), sneakyObject: store.IdsOf(member));
        store.Save(member);
        return member.Items[^1].ResourceId;
    }

    [Fact]
    public void AFolderBelongsToOneStore()
    {
        Assert.Null(Open());
        Reopen();
    }

    [Fact]
    public void ADamagedFileFallsBackToTheVersionBefore()
    {
        var (member, token) = store.Create();
        var items = member.Items.Count;
        AddItem(member);
        var (file, before) = (FileOf(member), FileOf(member) + ".before");
        var (whole, wholeBefore) = (File.ReadAllBytes(file), File.ReadAllBytes(before));
        for (var at = 0; at < whole.Length; at += 1 + whole.Length / 12)
        {
            byte[] flipped = [.. whole];
            flipped[at] ^= 0x10;
            foreach (var damaged in new[] { whole[..at], flipped })
            {
                File.WriteAllBytes(file, damaged);
                File.WriteAllBytes(before, wholeBefore);
                Reopen();
                var opened = store.Open(member.MemberId, token)!;
                Assert.Equal(items, opened.Items.Count);

                // What follows is as safe as ever.
                AddItem(opened);
                File.Delete(file);
                Assert.Equal(items, store.Load(member.MemberId).Items.Count);
            }
        }
    }

    [Fact]
    public void ADiskThatTakesNothingCostsNothing()
    {
        var member = store.Create().Member;
        var items = member.Items.Count;
        Directory.CreateDirectory(FileOf(member) + ".new");
        Assert.Equal("[FOLDER_NOT_WRITABLE]", Assert.Throws<DiskException>(() => AddItem(member)).Message);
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

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AccountsOfTheFirstDaysOpenAndCountOn(bool hasLastId)
    {
        var (member, token) = store.Create();
        var last = AddItem(member);
        var old = hasLastId ? Blob.Of(1, member, last) : Blob.Of(1, member);
        File.WriteAllBytes(FileOf(member), old.GetBuffer()[..old.GetSize()]);
        File.Delete(FileOf(member) + ".before");
        File.WriteAllBytes(
            Path.ChangeExtension(FileOf(member), "token"), System.Security.Cryptography.SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(token)));

        Reopen();
        Assert.Null(store.Open(member.MemberId, token + "0"));
        Assert.Equal(last + 1, AddItem(store.Open(member.MemberId, token)!));

        File.Delete(Path.ChangeExtension(FileOf(member), "token"));
        Reopen();
        Assert.NotNull(store.Open(member.MemberId, token));
    }
}
