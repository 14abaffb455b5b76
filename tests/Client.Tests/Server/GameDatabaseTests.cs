using System.Security.Cryptography;
using System.Text;
using Ostrevan.Server.Accounts;
using Ostrevan.Server.Social;
using Ostrevan.Server.Storage;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Whatever becomes of the disk, players keep what they were answered, or are told what is lost.</summary>
public sealed class GameDatabaseTests(ServerContentFixture fixture) : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("accounts");

    string DatabaseFile => Path.Combine(folder.FullName, "game.db");

    public void Dispose() => folder.Delete(recursive: true);

    static LoginResult? LogIn(PlayedConnection connection, long memberId, string token) =>
        connection.Await(connection.Enter<ClientRoom_Login>().Do_TokenLogin(memberId, token, 0)) is var login && login.GetError()
            ? null : login.GetResult<LoginResult>();

    static void AssertTold(PlayedConnection connection, long memberId, string token, string loss)
    {
        Assert.Null(LogIn(connection, memberId, token));
        connection.Step(() => connection.Client.ForceReset);
        Assert.Equal(loss, connection.Client.ForceResetReason);
        connection.Restart();
        Assert.Equal(memberId, LogIn(connection, memberId, token)?.MemberId);
    }

    [Fact]
    public async Task AFullDiskIsToldAndTakesOnlyTheLastStep()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var id = member.MemberId;
        var name = LoadoutOf(member);
        game.Server!.Database.Query($"pragma max_page_count = 1", _ => true);
        for (var i = 0; !game.Client.ForceReset && i < 50; i++)
        {
            var change = ((ClientRoom)game.Client.PrimaryRoom!).Do_SetActiveLoadoutName($"Wick {i}");
            game.Step(() => change.GetComplete() || game.Client.ForceReset);
            if (change.GetComplete() && !change.GetError()) name = $"Wick {i}";
        }
        var dialog = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.Equal(LocalizationManager.GetText("[DISK_FULL]"), dialog.Message.Text);

        game.Server.Database.Query($"pragma max_page_count = 1000000", _ => true);
        dialog.OnButtonCancel();
        Assert.Equal((id, name), (game.EnterHub().MemberId, LoadoutOf(game.Client.Member!)));

        static string LoadoutOf(Member member) => member.GetActiveHero()!.ActiveLoadout!.Name;
    }

    /// <summary>Older versions of the game have left a plain copy.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4096)]
    public async Task ADamagedDatabaseFallsBackToAPlainCopy(int damageAt)
    {
        long id;
        string token;
        await using (var connection = await PlayedConnection.StartAsync(fixture, folder.FullName))
        {
            (var member, token) = connection.Server.Accounts.Create();
            id = member.MemberId;
        }
        File.Copy(DatabaseFile, DatabaseFile + ".copy", overwrite: true);
        await using (var file = File.OpenWrite(DatabaseFile))
        {
            file.Position = damageAt;
            file.Write(RandomNumberGenerator.GetBytes(3000));
        }
        await using (var connection = await PlayedConnection.StartAsync(fixture, folder.FullName))
        {
            AssertTold(connection, id, token, "[ACCOUNT_FROM_COPY]");
        }
    }

    [Fact]
    public async Task ADamagedRecordIsToldOnceAndStopsNobodyElse()
    {
        await using var connection = await PlayedConnection.StartAsync(fixture, folder.FullName);
        var (member, token) = connection.Server.Accounts.Create();
        connection.Server.Accounts.Change(member, [new ChangeIntAdd("Coin", 1)], connection.Server.Random);
        const long KingdomOfTheGame = 1, KingdomOfText = 2, KingdomOfPlayers = 1_000;
        connection.Server.Kingdoms.Save(new StoredKingdom(AccountRecipes.CreateKingdom(KingdomOfPlayers, "[]"))
        {
            Seats = { new KingdomSeat { MemberId = member.MemberId } },
        });
        var own = new StoredRecords(connection.Server.Database, "account", member.MemberId);
        var first = new StoredRecords(connection.Server.Database, "kingdom", KingdomOfTheGame);
        own.Packed = own.Packed[..100];
        first.Versions = [(1, first.Packed[..100])];
        // One wrong bit does it.
        connection.Server.Database.Execute(
            $"update record set packed = cast(packed as text) where kind = 'kingdom' and id = {KingdomOfText}");
        await connection.RestartServerAsync();
        Assert.NotEmpty(connection.Server.Kingdoms.Find(KingdomOfTheGame)!.Seats);
        Assert.NotEmpty(connection.Server.Kingdoms.Find(KingdomOfText)!.Seats);

        AssertTold(connection, member.MemberId, token, "[ACCOUNT_STEP_LOST]");
        var kingdom = new StoredRecords(connection.Server.Database, "kingdom", KingdomOfPlayers);
        kingdom.Packed = kingdom.Packed[..100];
        await connection.RestartServerAsync();
        Assert.DoesNotContain(connection.Server.Kingdoms.All, stored => stored.Id == KingdomOfPlayers);
        AssertTold(connection, member.MemberId, token, "[KINGDOM_DAMAGED]");
    }

    /// <summary>By whoever tidies up, while somebody plays. The copy alone may have been damaged before.</summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("game.db", false)]
    [InlineData("", true)]
    [InlineData("game.db", true)]
    public async Task ADeletedFolderIsToldAndComesBack(string file, bool hasDamagedCopy)
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "There nobody deletes a file that is open.");
        await using var connection = await PlayedConnection.StartAsync(fixture, folder.FullName);
        var (member, token) = connection.Server.Accounts.Create();
        if (hasDamagedCopy)
            using (var copy = new FileStream(DatabaseFile + ".copy", FileMode.Open, FileAccess.Write, FileShare.ReadWrite))
                copy.Write(new byte[copy.Length]);
        if (file == "") folder.Delete(recursive: true);
        else File.Delete(Path.Combine(folder.FullName, file));
        Assert.True(connection.Await(connection.Enter<ClientRoom_Login>().Do_GuestLogin()).GetError());
        connection.Step(() => connection.Client.ForceReset);
        Assert.Equal("[FOLDER_GONE]", connection.Client.ForceResetReason);
        await connection.RestartServerAsync();
        // Without a whole copy nobody can vouch for the last step.
        if (hasDamagedCopy) AssertTold(connection, member.MemberId, token, "[ACCOUNT_FROM_COPY]");
        Assert.Equal(member.MemberId, LogIn(connection, member.MemberId, token)?.MemberId);
    }

    /// <summary>Somebody has put it back from a backup, and its copy is gone.</summary>
    [Fact]
    public void ADatabaseOfAnEarlierDayIsNoDamage()
    {
        using (var database = GameDatabase.TryOpen(folder.FullName)!) database.Execute($"create table first (id integer primary key)");
        var earlier = File.ReadAllBytes(DatabaseFile);
        using (var database = GameDatabase.TryOpen(folder.FullName)!) database.Execute($"create table second (id integer primary key)");
        File.WriteAllBytes(DatabaseFile, earlier);
        File.Delete(DatabaseFile + ".copy");

        using var again = GameDatabase.TryOpen(folder.FullName)!;
        Assert.False(again.HasLost);
    }

    /// <summary>Virus scanners and backups let nobody else in for some seconds.</summary>
    [Fact]
    public async Task WhileAnotherProgramHasAFileTheDatabaseWaits()
    {
        using (var database = GameDatabase.TryOpen(folder.FullName)!)
        {
            database.Execute($"create table large (id integer primary key, bytes blob)");
            // The copy is closed for a moment when it is renewed, which many changes lead to.
            var renewed = Take(DatabaseFile + ".copy");
            while (!renewed.IsCompleted) database.Execute($"insert or replace into large values (1, {new byte[9_000_000]})");
            database.Execute($"insert into large values (2, null)");
        }
        var taken = Take(DatabaseFile);
        Thread.Sleep(500);
        // Nobody waits for the spare of the first page.
        using (new FileStream(DatabaseFile + ".first", FileMode.Open, FileAccess.Read, FileShare.None))
        using (var database = GameDatabase.TryOpen(folder.FullName)!)
            Assert.Equal([1, 2], database.Query($"select id from large", row => row.GetInt64(0)));
        await taken;

        static Task Take(string path) => Task.Run(() =>
        {
            while (true)
                try
                {
                    using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None);
                    Thread.Sleep(3_000);
                    return;
                }
                catch (IOException)
                {
                    // The game has it.
                }
        });
    }

    [Theory]
    [InlineData("tokenless", true)]
    [InlineData("first", false)]
    [InlineData("first", true)]
    [InlineData("second", true)]
    public async Task AccountsInFilesAreTakenOver(string version, bool hasLastId)
    {
        const long Last = 9_000;
        const string Token = "00AB";
        var hash = SHA256.HashData(Encoding.UTF8.GetBytes(Token));
        var member = Ostrevan.Server.Samples.SampleAccounts.CreateMember(fixture.Content);
        var file = Path.Combine(folder.FullName, $"{member.MemberId}.account");
        var packed = version == "second" ? PackSecond(member, hash, Last) : hasLastId ? Blob.Of(1, member, Last) : Blob.Of(1, member);
        await File.WriteAllBytesAsync(file, packed.GetBuffer()[..packed.GetSize()], TestContext.Current.CancellationToken);
        if (version == "first")
            await File.WriteAllBytesAsync(Path.ChangeExtension(file, "token"), hash, TestContext.Current.CancellationToken);

        for (var start = 0; start < 2; start++)
        {
            await using var connection = await PlayedConnection.StartAsync(fixture, folder.FullName);
            Assert.Null(connection.Server.Accounts.Open(member.MemberId, Token + "0"));
            if (version == "tokenless") return;
            var opened = connection.Server.Accounts.Open(member.MemberId, Token)!;
            Assert.Equal(member.Items.Count + start, opened.Items.Count);
            if (hasLastId) Assert.Equal(Last + 1 + 2 * start, connection.Server.Accounts.IdsOf(opened).Next());
            connection.Server.Accounts.Change(
                opened, [new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", 300002)])], connection.Server.Random);
        }
    }

    static Blob PackSecond(Member member, byte[] hash, long lastId)
    {
        var content = Blob.Of(new Blob(hash, 0, hash.Length), lastId, member, 0L);
        return Blob.Of(2, Crypto.Crc32(content.GetBuffer().AsSpan(0, content.GetSize())), content);
    }
}
