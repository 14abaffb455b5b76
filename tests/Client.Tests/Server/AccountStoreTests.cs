using Ostrevan.Server.Accounts;

namespace Ostrevan.Client.Tests.Server;

public sealed class AccountStoreTests(ServerContentFixture fixture) : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("accounts");

    public void Dispose() => folder.Delete(recursive: true);

    AccountStore Open() => new(folder.FullName, fixture.Content);

    static long AddItem(AccountStore store, Member member)
    {
        member.ApplyChangeSet(
            ChangeSet.Of(0, new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", 300002)])), sneakyObject: store.IdsOf(member));
        store.Save(member);
        return member.Items[^1].ResourceId;
    }

    [Fact]
    public void WhatIsStoredAsideIsThereForWhoeverAsks()
    {
        var store = Open();
        store.StoresAside = true;
        var (member, token) = store.Create();
        for (var i = 0; i < 20; i++) AddItem(store, member);

        Assert.True(store.IsTokenOf(member.MemberId, token));
        Assert.Equal(member.Items.Count, store.Load(member.MemberId).Items.Count);
    }

    [Fact]
    public void AFailureOfTheDiskIsToldOnce()
    {
        var store = Open();
        var member = store.Create().Member;
        store.StoresAside = true;
        var file = Path.Combine(folder.FullName, $"{member.MemberId}.account");
        File.Delete(file);
        Directory.CreateDirectory(file);
        store.Save(member);
        Assert.ThrowsAny<Exception>(store.WaitForDisk);

        Directory.Delete(file);
        store.Save(member);
        store.WaitForDisk();
        Assert.True(File.Exists(file));
    }

    [Fact]
    public void AnIdIsNeverGivenTwice()
    {
        var store = Open();
        var member = store.Create().Member;
        var first = AddItem(store, member);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeObjectRemove(first)));
        store.Save(member);
        Assert.Null(member.GetItem(first));

        var reopened = Open();
        Assert.Equal(first + 1, AddItem(reopened, reopened.Load(member.MemberId)));
    }

    [Fact]
    public void AccountsOfTheFirstDaysCountOnFromWhatTheyHold()
    {
        var store = Open();
        var member = store.Create().Member;
        var last = AddItem(store, member);
        var old = Blob.Of(1, member);
        File.WriteAllBytes(Path.Combine(folder.FullName, $"{member.MemberId}.account"), old.GetBuffer()[..old.GetSize()]);

        var reopened = Open();
        Assert.Equal(last + 1, AddItem(reopened, reopened.Load(member.MemberId)));
    }
}
