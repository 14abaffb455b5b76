using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using Ostrevan.Server.Accounts;
using Ostrevan.Server.Shop;
using Ostrevan.Server.Social;
using Ostrevan.Server.Storage;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A server was killed, and then something happens to what it has left on the disk. Whatever it is, all players come back to
/// all they had.</summary>
public sealed class DamagedDiskTests(ServerContentFixture fixture) : IAsyncLifetime
{
    const int PageSize = 4096;

    readonly DirectoryInfo left = Directory.CreateTempSubdirectory("left"), damaged = Directory.CreateTempSubdirectory("damaged");
    readonly List<(long Id, string Token)> players = [];
    string[] expected = [];

    /// <summary>Two players have lived a little. What they did last is only in the files that a server puts away when it ends.</summary>
    public async ValueTask InitializeAsync()
    {
        var living = Directory.CreateTempSubdirectory("living");
        await using (var connection = await PlayedConnection.StartAsync(fixture, living.FullName))
        {
            var server = connection.Server;
            for (var i = 0; i < 2; i++)
            {
                var (member, token) = server.Accounts.Create();
                players.Add((member.MemberId, token));
                for (var step = 0; step < 20; step++)
                    server.Accounts.Change(
                        member, [new ChangeIntAdd("Coin", 1), new ChangeStringSet("NameCode", $"WICK{i}")], server.Random);
                server.Registrations.Save(new Registration(member.MemberId, $"wick{i}@example.com").WithPassword("candle"));
            }
            server.Friends.Save(new Friendship(players[0].Id, players[1].Id));
            Copy(living, left);
            expected = Describe(server.Database);
        }
        living.Delete(recursive: true);
    }

    public ValueTask DisposeAsync()
    {
        left.Delete(recursive: true);
        damaged.Delete(recursive: true);
        return ValueTask.CompletedTask;
    }

    [Theory]
    [InlineData(0, 12)]
    [InlineData(12, 400, Explicit = true)]
    public async Task NothingIsLostWithOneFileOrTable(int first, int count)
    {
        for (var seed = first; seed < first + count; seed++)
        {
            var what = Damage(new Random(seed));
            await using var connection = await PlayedConnection.StartAsync(fixture, damaged.FullName);
            Assert.True(expected.SequenceEqual(Describe(connection.Server.Database)), $"{seed}: {what}");
            foreach (var (id, token) in players)
            {
                var login = LogIn(connection, id, token);
                // Without its copy, or when that seems older, a database that was not closed cannot know whether it has everything.
                if (login.GetError() && (what.StartsWith("game.db.copy", StringComparison.Ordinal) || what.Contains("set \"steps\"")))
                    login = LogIn(connection, id, token);
                Assert.False(login.GetError(), $"{seed}: {what}");
                Assert.Equal((id, 520), (login.Result.MemberId, connection.Server.Accounts.Load(id).RootResource.GetInt("Coin")));
            }
        }
    }

    /// <summary>SQLite keeps the last steps in a file beside it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoeverBringsTheDatabaseAloneIsToldWhatItLacks(bool isKilled)
    {
        Copy(left, damaged);
        var (id, token) = players[0];
        var file = Path.Combine(damaged.FullName, "game.db");
        await using (var connection = await PlayedConnection.StartAsync(fixture, damaged.FullName))
        {
            connection.Server.Accounts.Change(
                connection.Server.Accounts.Load(id), [new ChangeIntAdd("Coin", 1)], connection.Server.Random);
            if (isKilled) File.Copy(file, file + ".alone");
        }
        if (!isKilled) File.Copy(file, file + ".alone");
        foreach (var other in damaged.GetFiles().Where(other => other.Name != "game.db.alone")) other.Delete();
        File.Move(file + ".alone", file);
        await using (var connection = await PlayedConnection.StartAsync(fixture, damaged.FullName))
        {
            Assert.Equal(isKilled ? 520 : 521, connection.Server.Accounts.Load(id).RootResource.GetInt("Coin"));
            Assert.Equal(isKilled, connection.Await(connection.Enter<ClientRoom_Login>().Do_TokenLogin(id, token, 0)).GetError());
        }
    }

    /// <summary>The server may notice it or not; what it has answered is there after the next start.</summary>
    [Theory]
    [InlineData(0, 8)]
    [InlineData(8, 300, Explicit = true)]
    public async Task NothingIsLostWithOneFileInPlay(int first, int count)
    {
        for (var seed = first; seed < first + count; seed++)
        {
            Copy(left, damaged);
            var id = players[0].Id;
            var answered = 520;
            var what = "";
            await using (var connection = await PlayedConnection.StartAsync(fixture, damaged.FullName))
            {
                what = Damage(new Random(seed), seed % 2 == 0 ? "game.db.copy" : "game.db", isMore: true);
                for (var step = 0; step < 5; step++)
                    try
                    {
                        var member = connection.Server.Accounts.Load(id);
                        connection.Server.Accounts.Change(member, [new ChangeIntAdd("Coin", 1)], connection.Server.Random);
                        answered = member.RootResource.GetInt("Coin");
                    }
                    catch (IOException)
                    {
                        break;
                    }
            }
            await using (var connection = await PlayedConnection.StartAsync(fixture, damaged.FullName))
                Assert.True(connection.Server.Accounts.Load(id).RootResource.GetInt("Coin") == answered, $"{seed}: {what}");
        }
    }

    [Theory]
    [InlineData("game.db", 0, 6)]
    [InlineData("game.db-wal", 0, 6)]
    [InlineData("game.db-wal", 44, 1)]
    [InlineData("game.db", 6, 200, Explicit = true)]
    [InlineData("game.db-wal", 6, 200, Explicit = true)]
    public async Task WithSeveralDamagedThePlayersAreToldAndGoOn(string file, int first, int count)
    {
        for (var seed = first; seed < first + count; seed++)
        {
            var random = new Random(seed);
            var what = Damage(random, file) + ", " + Damage(random, "game.db.copy", isMore: true);
            // Nobody can know that there was something.
            if (!File.Exists(Path.Combine(damaged.FullName, "game.db")) && damaged.GetFiles("*.copy") is []) continue;
            await using var connection = await PlayedConnection.StartAsync(fixture, damaged.FullName);
            foreach (var (id, token) in players)
            {
                var isWhole = connection.Server.Accounts.Find(id)?.RootResource.GetInt("Coin") == 520;
                var login = connection.Await(connection.Enter<ClientRoom_Login>().Do_TokenLogin(id, token, 0));
                Assert.True(isWhole || login.GetError(), $"{seed}: {what}");
                connection.Restart();
                login = connection.Await(connection.Enter<ClientRoom_Login>().Do_TokenLogin(id, token, 0));
                Assert.True(login.GetError() ? login.GetResult<string>() == LoginResult.AccountMissing : login.Result.MemberId == id,
                    $"{seed}: {what}");
                connection.Restart();
            }
            Assert.False(connection.Await(connection.Enter<ClientRoom_Login>().Do_GuestLogin()).GetError(), $"{seed}: {what}");
        }
    }

    /// <summary>A dying disk loses sectors, of both files perhaps, after the server was closed. The first one tells where all the others
    /// are.</summary>
    [Theory]
    [InlineData("deleted", 0, 6)]
    [InlineData("emptied", 6, 6)]
    [InlineData("damaged", 12, 6)]
    [InlineData("damaged", 18, 200, Explicit = true)]
    public async Task WhatCanStillBeReadIsThere(string copy, int first, int count)
    {
        const int Sector = 512, FirstSectors = 4096;
        Copy(left, damaged);
        await using (await PlayedConnection.StartAsync(fixture, damaged.FullName)) { }
        Copy(damaged, left);
        for (var seed = first; seed < first + count; seed++)
        {
            Copy(left, damaged);
            var random = new Random(seed);
            var what = $"{seed}: {Spoil("game.db")}, {copy} ";
            var file = new FileInfo(Path.Combine(damaged.FullName, "game.db.copy"));
            if (copy == "deleted") file.Delete();
            else if (copy == "emptied") File.WriteAllBytes(file.FullName, []);
            else what += Spoil(file.Name);
            await using var connection = await PlayedConnection.StartAsync(fixture, damaged.FullName);
            foreach (var (id, token) in players)
            {
                var coins = connection.Server.Accounts.Find(id)?.RootResource.GetInt("Coin");
                Assert.True(coins is > 510, $"{what}: {coins}");
                if (copy != "damaged") continue;
                var login = LogIn(connection, id, token);
                Assert.True(coins == 520 || login.GetError(), $"{what}: nobody was told");
                Assert.Equal(id, (login.GetError() ? LogIn(connection, id, token) : login).Result.MemberId);
            }

            string Spoil(string name)
            {
                using var stream = File.OpenWrite(Path.Combine(damaged.FullName, name));
                stream.Position = random.NextInt64(FirstSectors / Sector + 1, stream.Length / Sector) * Sector;
                var at = stream.Position;
                var bytes = new byte[Sector];
                if (seed % 2 == 0) random.NextBytes(bytes);
                stream.Write(bytes);
                return $"{name} at {at}";
            }
        }
    }

    /// <summary>One file is gone or of an earlier day, and the other is damaged in one place. The third player has come since.</summary>
    [Theory]
    [InlineData("no copy", "its beginning")]
    [InlineData("no copy", "its end")]
    [InlineData("no copy", "login")]
    [InlineData("no copy", "history")]
    [InlineData("no copy", "row before")]
    [InlineData("older copy", "its beginning")]
    [InlineData("older copy", "seat_by_kingdom")]
    [InlineData("older copy", "last page")]
    [InlineData("older database", "")]
    [InlineData("no database", "")]
    public async Task TwoMishapsCostOneStepAtMost(string missing, string page)
    {
        const int Later = 100_000;
        byte[] row = [.. Enumerable.Range(0, 5_000).SelectMany(BitConverter.GetBytes)];
        Copy(left, damaged);
        await using (await PlayedConnection.StartAsync(fixture, damaged.FullName)) { }
        Copy(damaged, left);
        await using (var connection = await PlayedConnection.StartAsync(fixture, damaged.FullName))
        {
            var server = connection.Server;
            var accounts = connection.Server.Accounts;
            server.Database.Execute($"insert into record (rowid, kind, id, version, packed) values ({Later}, 'row', 1, 1, {row})");
            var (member, token) = accounts.Create();
            players.Add((member.MemberId, token));
            accounts.Change(member, [new ChangeIntAdd("Coin", 20)], server.Random);
            foreach (var (id, _) in players)
                for (var step = 0; step < 10; step++) accounts.Change(accounts.Load(id), [new ChangeIntAdd("Coin", 1)], server.Random);
            // Nobody misses the last pages.
            server.Database.Execute($"insert into record (kind, id, version, packed) values ('row', 2, 1, {new byte[400_000]})");
        }
        var database = Path.Combine(damaged.FullName, "game.db");
        var copy = Path.Combine(damaged.FullName, "game.db.copy");
        if (page == "") Spoil(copy, new FileInfo(Path.Combine(left.FullName, "game.db.copy")).Length);
        else if (page == "its beginning") Spoil(database, at: 0);
        else if (page == "its end") Spoil(database, at: 28);
        else if (page == "last page")
            using (var stream = File.OpenWrite(database)) stream.SetLength(stream.Length - PageSize);
        else Spoil(database, page == "row before" ? FindPage(database, row.AsSpan(10_000, 40)) : FindPage(database, page));
        var file = missing.EndsWith("copy", StringComparison.Ordinal) ? copy : database;
        if (missing.StartsWith("no", StringComparison.Ordinal)) File.Delete(file);
        else File.Copy(Path.Combine(left.FullName, Path.GetFileName(file)), file, overwrite: true);

        await using var again = await PlayedConnection.StartAsync(fixture, damaged.FullName);
        foreach (var (id, token) in players)
        {
            Assert.True(LogIn(again, id, token).GetError());
            Assert.Equal(id, LogIn(again, id, token).Result.MemberId);
            Assert.InRange(again.Server.Accounts.Load(id).RootResource.GetInt("Coin"), 529, 530);
        }
    }

    /// <summary>Nobody gets in with them alone, but somebody may still find something in them.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task TheLastStepsStayWhereAllElseIsGone(bool isDeleted)
    {
        Copy(left, damaged);
        var database = Path.Combine(damaged.FullName, "game.db");
        var steps = File.ReadAllBytes(database + "-wal");
        foreach (var file in new[] { database, database + ".copy" })
            if (isDeleted) File.Delete(file);
            else File.WriteAllBytes(file, []);
        await using var connection = await PlayedConnection.StartAsync(fixture, damaged.FullName);
        Assert.Equal(steps, File.ReadAllBytes(database + ".before-wal"));
        Assert.True(LogIn(connection, players[0].Id, players[0].Token).GetError());
    }

    /// <summary>The first server of a folder was killed, after it had written all into the database.</summary>
    [Fact]
    public async Task ADatabaseThatWasNeverClosedHasASpareToo()
    {
        foreach (var file in left.GetFiles()) file.Delete();
        var (id, token) = (0L, "");
        await using (var connection = await PlayedConnection.StartAsync(fixture, left.FullName))
        {
            (var member, token) = connection.Server.Accounts.Create();
            id = member.MemberId;
            connection.Server.Database.Query($"pragma wal_checkpoint(truncate)", _ => true);
            Copy(left, damaged);
        }
        File.Delete(Path.Combine(damaged.FullName, "game.db.copy"));
        Spoil(Path.Combine(damaged.FullName, "game.db"), at: 0);

        await using var again = await PlayedConnection.StartAsync(fixture, damaged.FullName);
        Assert.True(LogIn(again, id, token).GetError());
        Assert.Equal(id, LogIn(again, id, token).Result.MemberId);
    }

    /// <summary>It was closed, and its copy is gone. The first pages tell where all else is.</summary>
    [Theory]
    [InlineData(9, 0, 9)]
    [InlineData(9, 377, 1)]
    [InlineData(9, 1863, 1)]
    [InlineData(39, 125540, 1)]
    [InlineData(9, 9, 2000, Explicit = true)]
    [InlineData(30, 0, 2000, Explicit = true)]
    public async Task OneWrongByteLocksNobodyOut(int pages, int first, int count)
    {
        Copy(left, damaged);
        await using (await PlayedConnection.StartAsync(fixture, damaged.FullName)) { }
        File.Delete(Path.Combine(damaged.FullName, "game.db.copy"));
        Copy(damaged, left);
        var database = Path.Combine(damaged.FullName, "game.db");
        for (var seed = first; seed < first + count; seed++)
        {
            Copy(left, damaged);
            var random = new Random(seed);
            var bytes = File.ReadAllBytes(database);
            int at;
            do at = seed % pages * PageSize + random.Next(PageSize);
            while (bytes[at] == 0);
            bytes[at] ^= (byte)(1 << random.Next(8));
            File.WriteAllBytes(database, bytes);
            await using var connection = await PlayedConnection.StartAsync(fixture, damaged.FullName);
            foreach (var (id, token) in players)
            {
                var login = LogIn(connection, id, token);
                // Whoever has lost something is told so once.
                if (login.GetError()) login = LogIn(connection, id, token);
                Assert.True(!login.GetError() && login.Result.MemberId == id, $"{seed}: {at}");
            }
        }
    }

    /// <summary>The database is of an earlier day, but what lies beside it is not. It and the copy are damaged in one place.</summary>
    [Fact]
    public async Task WhatOnlyTheCopyStillKnowsComesBack()
    {
        const long Kingdom = 1_000;
        const int ClosedSeason = 1;
        const string Email = "tallow@example.com";
        var id = 0L;
        var order = new StoreOrder("order", players[0].Id, "", "", 0);
        var database = Path.Combine(damaged.FullName, "game.db");
        var copy = Path.Combine(damaged.FullName, "game.db.copy");
        Copy(left, damaged);
        await using (await PlayedConnection.StartAsync(fixture, damaged.FullName)) { }
        var earlier = File.ReadAllBytes(database);
        var page = FindPage(database, "seat_by_kingdom");
        await using (var connection = await PlayedConnection.StartAsync(fixture, damaged.FullName))
        {
            var server = connection.Server;
            id = server.Accounts.Create().Member.MemberId;
            server.Registrations.Save(new Registration(id, Email));
            server.Kingdoms.Save(
                new StoredKingdom(AccountRecipes.CreateKingdom(Kingdom, "[]")) { Seats = { new KingdomSeat { MemberId = id } } });
            server.Kingdoms.TryCloseSeason(ClosedSeason);
            server.Orders.Add(order);
        }
        var end = new FileInfo(copy).Length;
        await using (var connection = await PlayedConnection.StartAsync(fixture, damaged.FullName))
        {
            for (var step = 0; step < 10; step++)
                connection.Server.Accounts.Change(
                    connection.Server.Accounts.Load(id), [new ChangeIntAdd("Coin", 1)], connection.Server.Random);
            Copy(damaged, left);
        }
        Copy(left, damaged);
        File.WriteAllBytes(database, earlier);
        Spoil(database, page);
        Spoil(copy, end);

        await using var again = await PlayedConnection.StartAsync(fixture, damaged.FullName);
        Assert.Equal(Kingdom, again.Server.Kingdoms.FindOf(id)?.Id);
        Assert.False(again.Server.Kingdoms.TryCloseSeason(ClosedSeason));
        Assert.Equal(order, again.Server.Orders.Find(order.OrderId));
        Assert.Equal(Email, again.Server.Registrations.Find(id).Email);
    }

    /// <summary>The database is damaged, and its copy of an earlier day.</summary>
    [Fact]
    public async Task WhoHasDeletedTheirAccountStaysForgotten()
    {
        Copy(left, damaged);
        var (id, token) = players[0];
        await using (var connection = await PlayedConnection.StartAsync(fixture, damaged.FullName))
        {
            var accounts = connection.Server.Accounts;
            accounts.Change(accounts.Load(id), [new ChangeLongSet("AccountDeletionDate", 1)], connection.Server.Random);
            connection.Server.NoteDaysBefore();
            connection.Server.DeleteDueAccounts();
            Assert.Null(accounts.Find(id));
        }
        var database = Path.Combine(damaged.FullName, "game.db");
        Spoil(database, FindPage(database, "seat_by_kingdom"));
        File.Copy(Path.Combine(left.FullName, "game.db.copy"), database + ".copy", overwrite: true);

        await using var again = await PlayedConnection.StartAsync(fixture, damaged.FullName);
        Assert.Equal(LoginResult.Deleted, LogIn(again, id, token).Result.MemberId);
        Assert.Null(again.Server.Accounts.Find(id));
        Assert.NotNull(again.Server.Accounts.Find(players[1].Id));
    }

    static long FindPage(string database, ReadOnlySpan<byte> content) =>
        File.ReadAllBytes(database).AsSpan().IndexOf(content) / PageSize * PageSize;

    /// <summary>Where a table or an index begins.</summary>
    static long FindPage(string database, string name)
    {
        using var connection = new SqliteConnection($"Data Source={database};Pooling=False");
        connection.Open();
        using var command = new SqliteCommand($"select rootpage from sqlite_schema where name = '{name}'", connection);
        return ((long)command.ExecuteScalar()! - 1) * PageSize;
    }

    static void Spoil(string file, long at)
    {
        using var stream = File.OpenWrite(file);
        stream.Position = at;
        stream.Write([1, 1, 1, 1]);
    }

    static SyncInfo<LoginResult> LogIn(PlayedConnection connection, long id, string token)
    {
        var login = connection.Await(connection.Enter<ClientRoom_Login>().Do_TokenLogin(id, token, 0));
        connection.Restart();
        return login;
    }

    /// <returns>What was done.</returns>
    string Damage(Random random, string? name = null, bool isMore = false)
    {
        if (!isMore) Copy(left, damaged);
        if (name == null && random.Next(3) == 0) return DamageTable(random);
        var files = damaged.GetFiles().Where(file => file.Length > 0 && (name == null || file.Name == name)).OrderBy(file => file.Name);
        var file = files.ElementAt(random.Next(files.Count()));
        // Windows lets nobody delete a file that is open.
        var at = random.NextInt64(file.Length);
        var kind = random.Next(isMore && OperatingSystem.IsWindows() ? 4 : 5);
        if (kind == 4) file.Delete();
        else
        {
            using var stream = file.Open(FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite);
            stream.Position = at;
            if (kind == 0) stream.SetLength(0);
            else if (kind == 1)
            {
                stream.SetLength(at);
                // Behind a whole change nobody would see the cut.
                stream.WriteByte(1);
            }
            else
            {
                var bytes = new byte[kind == 2 ? 1 : 3000];
                random.NextBytes(bytes);
                stream.Write(bytes);
            }
        }
        return $"{file.Name} {(new[] { "emptied", "cut off", "wrong byte", "overwritten", "deleted" })[kind]} at {at}";
    }

    string DamageTable(Random random)
    {
        using var connection = new SqliteConnection($"Data Source={Path.Combine(damaged.FullName, "game.db")};Pooling=False");
        connection.Open();
        var columns = Read("""
            select '"' || tables.name || '" "' || columns.name || '"' from sqlite_schema tables, pragma_table_info(tables.name) columns
            where tables.type = 'table' and tables.name <> 'sqlite_sequence'
            """);
        var (table, column) = columns[random.Next(columns.Length)].Split(' ') is var names ? (names[0], names[1]) : default;
        var count = int.Parse(Read($"select count(*) from {table}")[0], null);
        var which = $"where {column} = (select {column} from {table} limit 1 offset {random.Next(Math.Max(1, count))})";
        var sql = random.Next(2) == 0
            ? $"delete from {table} {which}" : $"update or replace {table} set {column} = {random.Next()} {which}";
        Read(sql);
        return sql;

        string[] Read(string text)
        {
            using var command = new SqliteCommand(text, connection);
            using var reader = command.ExecuteReader();
            var rows = new List<string>();
            while (reader.Read()) rows.Add(reader.GetString(0));
            return [.. rows];
        }
    }

    /// <summary>All that it holds, but for what it notes about itself.</summary>
    static string[] Describe(GameDatabase database)
    {
        var tables = database.Query(
            $"select name from sqlite_schema where type = 'table' and name not in ('history', 'loss') order by name",
            row => row.GetString(0));
        return [.. tables.SelectMany(table => database.Query(FormattableStringFactory.Create($"select * from \"{table}\""), row =>
            string.Join('|', Enumerable.Range(0, row.FieldCount).Select(i => Describe(row[i])).Prepend(table))))];
    }

    static string Describe(object value) => value is byte[] bytes ? Convert.ToHexString(bytes) : $"{value}";

    static void Copy(DirectoryInfo from, DirectoryInfo to)
    {
        foreach (var file in to.GetFiles()) file.Delete();
        foreach (var file in from.GetFiles())
            if (file.Name != "server.lock") file.CopyTo(Path.Combine(to.FullName, file.Name));
    }
}
