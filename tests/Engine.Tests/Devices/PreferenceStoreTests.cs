namespace Tabletop.Tests.Devices;

public sealed class PreferenceStoreTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly Bench bench = new();

    public void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        bench.Dispose();
    }

    string File => Path.Combine(folder, "new", "preferences.json");

    [Fact]
    public void ValuesOfAllKindsComeBackAfterARestart()
    {
        var store = new PreferenceStore(File);
        store.Set("long", long.MaxValue);
        store.Set("float", 0.1f);
        store.Set("bool", true);
        store.Set("text", "łamp");
        Assert.True(store.Flush());

        var again = new PreferenceStore(File);
        Assert.Equal((long.MaxValue, 0.1f, true, "łamp"),
            (again.GetLong("long"), again.GetFloat("float"), again.GetBool("bool"), again.GetText("text")));
        Assert.Equal(7, again.GetInt("long", 7));
        Assert.False(again.Has("other"));
    }

    /// <param name="end">What is left of the file; a flipped letter when nothing is cut.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(20)]
    [InlineData(-5)]
    [InlineData(-30)]
    [InlineData(null)]
    public void ADamagedFileFallsBackToTheVersionBefore(int? end)
    {
        var store = new PreferenceStore(File);
        store.Set("login", "token");
        store.Flush();
        store.Set("size", 2);
        store.Flush();
        var text = System.IO.File.ReadAllText(File);
        var damaged = end is { } cut
            ? text[..(cut < 0 ? text.Length + cut : cut)] : text.Replace("token", "taken", StringComparison.Ordinal);
        System.IO.File.WriteAllText(File, damaged);

        var again = new PreferenceStore(File);
        Assert.Equal(("token", 7), (again.GetText("login"), again.GetInt("size", 7)));
        Assert.Contains("damaged", Assert.Single(bench.Errors));
        Assert.True(again.HasLost);
    }

    [Fact]
    public void WindowsThatShareAFileKeepEachOthersChanges()
    {
        var first = new PreferenceStore(File);
        var second = new PreferenceStore(File);
        first.Set("login", "token");
        first.Flush();
        second.Set("size", 2);
        second.Flush();
        first.Set("volume", 3);
        first.Flush();

        var again = new PreferenceStore(File);
        Assert.Equal(("token", 2, 3), (again.GetText("login"), again.GetInt("size"), again.GetInt("volume")));
    }

    [Fact]
    public void DeletedValuesLeaveNoCopy()
    {
        var store = new PreferenceStore(File);
        store.Set("login", "token");
        store.Flush();
        store.Set("size", 2);
        store.Flush();
        store.DeleteAll();
        store.Flush();
        Assert.DoesNotContain(Directory.GetFiles(Path.GetDirectoryName(File)!), file => System.IO.File.ReadAllText(file).Contains("token"));
    }

    /// <summary>What was changed last is kept although the game ends, and a copy with the login stays nowhere.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoEndsTheGameWaitsForABackup(bool isLetGo)
    {
        var store = new PreferenceStore(File);
        store.Set("login", "token");
        store.Flush();
        store.Set("volume", 3);
        var blink = TimeSpan.FromSeconds(0.3);
        await using (var held = System.IO.File.Open(File, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            var release = isLetGo ? Task.Delay(blink).ContinueWith(_ => held.Dispose(), TaskScheduler.Default) : Task.CompletedTask;
            Assert.Equal(isLetGo, store.Flush(isLetGo ? TimeSpan.FromMinutes(1) : blink));
            await release;
        }
        Assert.Equal(isLetGo ? 3 : 0, new PreferenceStore(File).GetInt("volume"));
        Assert.All(Directory.GetFiles(Path.GetDirectoryName(File)!), file => Assert.Contains(Path.GetExtension(file), ".json .before"));
    }

    [Fact]
    public void AFileThatAnotherProgramHoldsIsReadLaterAndNeverOverwritten()
    {
        var first = new PreferenceStore(File);
        first.Set("login", "token");
        first.Set("size", 1);
        first.Flush();

        PreferenceStore store;
        using (System.IO.File.Open(File, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            store = new PreferenceStore(File);
            store.Set("size", 2);
            Assert.False(store.Flush());
        }
        Assert.True(store.Flush());

        var again = new PreferenceStore(File);
        Assert.Equal(("token", 2), (again.GetText("login"), again.GetInt("size")));
        Assert.Single(bench.Errors);
    }
}
