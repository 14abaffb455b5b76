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
    public void Values_of_all_kinds_come_back_after_a_restart()
    {
        var store = new PreferenceStore(File);
        store.Set("long", long.MaxValue);
        store.Set("float", 0.1f);
        store.Set("bool", true);
        store.Set("text", "łamp");
        Assert.True(store.Flush());

        var again = new PreferenceStore(File);
        Assert.Equal((long.MaxValue, 0.1f, true, "łamp"), (again.GetLong("long"), again.GetFloat("float"), again.GetBool("bool"), again.GetText("text")));
        Assert.Equal(7, again.GetInt("long", 7));
        Assert.False(again.Has("other"));
    }

    [Fact]
    public void A_broken_file_is_put_aside_and_the_defaults_hold()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(File)!);
        System.IO.File.WriteAllText(File, "{ \"a\": ");
        var store = new PreferenceStore(File);
        Assert.Equal(3, store.GetInt("a", 3));
        Assert.Contains("preferences", Assert.Single(bench.Errors));
        Assert.True(System.IO.File.Exists(File + ".broken"));
    }

    [Fact]
    public void A_file_that_another_program_holds_is_read_later_and_never_overwritten()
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
