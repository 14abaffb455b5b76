using Ostrevan.Server.Accounts;
using Ostrevan.Server.Net;
using Ostrevan.Server.Shop;
using Ostrevan.Server.Social;
using Ostrevan.Server.Storage;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What is kept beside the accounts, and found by others.</summary>
public sealed class StoreTests(ServerContentFixture fixture) : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("stores");
    readonly RNGoddess random = new(RNGoddess.Algorithm.Platform, reseed: false);
    GameDatabase? opened;

    public void Dispose()
    {
        opened?.Dispose();
        folder.Delete(recursive: true);
    }

    /// <summary>As after a new start of the server.</summary>
    GameDatabase Open()
    {
        opened?.Dispose();
        return opened = GameDatabase.TryOpen(folder.FullName)!;
    }

    [Fact]
    public void AKingdomIsFoundByItsNameAndItsSeatsAndKeepsCounting()
    {
        var store = new KingdomStore(Open());
        var kingdom = new StoredKingdom(AccountRecipes.CreateKingdom(store.CreateId(), fixture.Content.Read("Samples/Kingdom.recipes"))) {
            Seats = { new KingdomSeat { MemberId = 7, Rank = 3 } } };
        for (var i = 0; i < 101; i++) kingdom.AddMessage(new ChatMessageInfo { Body = $"{i}" });
        store.Save(kingdom);
        Assert.Throws<RefusedException>(() => store.Change(kingdom, [new ChangeIntRemove("Ingot", -1_000_000_000)], random));
        var ingots = kingdom.Kingdom.KingdomResource.GetInt("Ingot");
        var gift = new ChangeIntAdd("Ingot", 3);
        Assert.Throws<InvalidOperationException>(() => opened!.Store(() =>
        {
            store.Change(kingdom, [gift.Clone()], random);
            throw new InvalidOperationException();
        }));
        store.Change(store.Find(kingdom.Id)!, [gift], random);

        store = new KingdomStore(Open());
        var found = store.FindByName($" {kingdom.Kingdom.Name.ToUpperInvariant()}")!;
        Assert.Same(found, store.FindOf(7));
        Assert.Same(found, Assert.Single(store.All));
        Assert.Equal((ingots + 3, 100, "100"),
            (found.Kingdom.KingdomResource.GetInt("Ingot"), found.Messages.Count, found.Messages[^1].Body));

        store.Delete(found.Id);
        Assert.Null(store.FindOf(7));
        Assert.Equal(kingdom.Id + 1, store.CreateId());
    }

    /// <summary>Players have files in which a founded kingdom holds one person many times.</summary>
    [Fact]
    public void CopiesOfOnePersonLeaveTheirKingdom()
    {
        var store = new KingdomStore(Open());
        store.Save(new StoredKingdom(AccountRecipes.CreateKingdom(store.CreateId(), fixture.Content.Read("Samples/Kingdom.recipes")))
        {
            Seats = { new KingdomSeat { MemberId = 7, Rank = 3 }, new KingdomSeat { MemberId = 90_001, WeeklyCrests = 12 },
                new KingdomSeat { MemberId = 90_001 }, new KingdomSeat { MemberId = 90_001 } },
        });
        var found = Assert.Single(new KingdomStore(Open()).All);
        Assert.Equal([(7, 0), (90_001, 12)], found.Seats.Select(seat => (seat.MemberId, seat.WeeklyCrests)));
        Assert.Equal(2, found.Kingdom.MemberCountCached);
    }

    [Fact]
    public void FriendsAreFoundFromBothSides()
    {
        var store = new FriendStore(Open());
        store.Save(new Friendship(1, 2));
        store.Save(new Friendship(3, 1));
        store.Save(store.Find(2, 1)! with { IsAccepted = true, IsFavoriteOfAsked = true });
        Assert.Equal([2, 3], store.ListOf(1).Select(pair => pair.OtherThan(1)).Order());
        Assert.Equal((true, false, true),
            (store.Find(1, 2)!.IsAccepted, store.Find(1, 2)!.IsFavoriteOf(1), store.Find(1, 2)!.IsFavoriteOf(2)));
        store.Delete(store.Find(1, 2)!);
        Assert.Null(store.Find(2, 1));
    }

    [Fact]
    public void AnAddressOpensOneAccountByEitherPassword()
    {
        var store = new RegistrationStore(Open());
        store.Save(store.Find(1) with { SupportCode = "AB12CD34" });
        Assert.Null(store.FindByEmail(" "));
        store.Save((store.Find(1) with { Email = "Wick@example.com" }).WithPassword("old").WithNextPassword("new"));
        var found = store.FindByEmail(" wick@EXAMPLE.com")!;
        Assert.Equal((1, "AB12CD34"), (found.MemberId, found.SupportCode));
        Assert.Same(found, found.OpenWith("old"));
        Assert.Null(found.OpenWith("Old"));
        var renewed = found.OpenWith("new")!;
        Assert.NotNull(renewed.OpenWith("new"));
        Assert.Null(renewed.OpenWith("old"));
    }

    [Fact]
    public void AnOrderIsRedeemedOnceWithAllThatItBrings()
    {
        var store = new OrderStore(Open());
        var order = new StoreOrder("T-1", 1, "crowns", "{}", 5);
        Assert.Throws<InvalidOperationException>(() => opened!.Store(() =>
        {
            store.Add(order);
            throw new InvalidOperationException();
        }));
        Assert.Null(store.Find("T-1"));
        store.Add(order);
        Assert.Equal(order, new OrderStore(Open()).Find("T-1"));
    }

    [Fact]
    public void AccountsAreFoundByTheirCodeAndWhenTheirTimeIsOver()
    {
        var store = new AccountStore(Open(), fixture.Content);
        var (member, token) = store.Create();
        store.Change(member, [new ChangeStringSet("NameCode", "WICK2345"), new ChangeLongSet("AccountDeletionDate", 100)], random);
        store.Create();
        Assert.Equal(member.MemberId, store.FindByNameCode("WICK2345"));
        Assert.Empty(store.FindDueForDeletion(99));
        Assert.Equal([member.MemberId], store.FindDueForDeletion(100));
        store.Delete(member.MemberId);
        Assert.Null(store.Open(member.MemberId, token));
        Assert.Empty(store.FindDueForDeletion(100));
    }

    /// <summary>Nobody has been told of that step, so nobody need hear that it is missing.</summary>
    [Theory]
    [InlineData(5, false, false)]
    [InlineData(100, false, false)]
    [InlineData(100, true, false)]
    [InlineData(100, false, true)]
    public void AServerThatIsKilledWhileItWritesHasLostNothing(int written, bool isLogBegunAnew, bool isFirstStep)
    {
        Open().Execute($"create table note (text text)");
        if (isLogBegunAnew) opened!.Query($"pragma wal_checkpoint", _ => true);
        opened!.Execute($"insert into note values ('told')");
        if (isFirstStep) Open().Query($"select text from note", _ => true);
        var killed = LeaveAsKilled();
        opened.Execute($"insert into note values ({new string('.', 500)})");
        var copy = Path.Combine(killed.FullName, "game.db.copy");
        var end = new FileInfo(copy).Length;
        File.Copy(Path.Combine(folder.FullName, "game.db.copy"), copy, overwrite: true);
        using (var cut = File.OpenWrite(copy)) cut.SetLength(end + written);
        using var again = GameDatabase.TryOpen(killed.FullName)!;
        Assert.Equal(["told"], again.Query($"select text from note", row => row.GetString(0)));
        Assert.False(again.HasLost);
    }

    /// <summary>Both files still know the steps before, as if the server had been killed in this one. Where a power cut comes before the
    /// disk has written, it may leave nothing but zeros.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AStepThatIsDamagedInBothFilesIsALoss(bool isLogUnwritten)
    {
        Open().Execute($"create table note (text text)");
        var before = folder.GetFiles("game.db*").ToDictionary(file => file.Name, file => file.Length);
        opened!.Execute($"insert into note values ('told')");
        var killed = LeaveAsKilled();
        using (var copy = File.OpenWrite(Path.Combine(killed.FullName, "game.db.copy"))) copy.SetLength(before["game.db.copy"] + 5);
        using (var log = File.OpenWrite(Path.Combine(killed.FullName, "game.db-wal")))
        {
            log.Position = before["game.db-wal"] + (isLogUnwritten ? 0 : 100);
            log.Write(isLogUnwritten ? new byte[log.Length - log.Position] : [1]);
        }
        using var again = GameDatabase.TryOpen(killed.FullName)!;
        Assert.Empty(again.Query($"select text from note", row => row.GetString(0)));
        Assert.True(again.HasLost);
    }

    DirectoryInfo LeaveAsKilled()
    {
        var killed = folder.CreateSubdirectory("killed");
        foreach (var file in folder.GetFiles("game.db*")) file.CopyTo(Path.Combine(killed.FullName, file.Name));
        return killed;
    }

    /// <summary>Else it would have all that ever happened.</summary>
    [Fact]
    public void TheCopyIsBegunAnewWhenItHasGrown()
    {
        Open().Execute($"create table note (text blob)");
        opened!.Execute($"insert into note values ('')");
        var copy = new FileInfo(Path.Combine(folder.FullName, "game.db.copy"));
        var last = 0L;
        for (var patience = new Patience(); copy.Length >= last; copy.Refresh())
        {
            Assert.False(patience.IsOver());
            last = copy.Length;
            opened.Execute($"update note set text = {new byte[200_000]}");
        }
        opened.Execute($"update note set text = 'last'");
        File.Copy(copy.FullName, Path.Combine(folder.CreateSubdirectory("other").FullName, copy.Name));
        using var other = GameDatabase.TryOpen(Path.Combine(folder.FullName, "other"))!;
        Assert.Equal(["last"], other.Query($"select text from note", row => row.GetString(0)));
        Assert.False(other.HasLost);
    }
}
