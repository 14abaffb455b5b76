/*
 * Checks that adventures are loaded by id through a static lookup, which works only between Init
 * and Deinit. The constructor hands the manager a fake asset source and Dispose releases it again,
 * so each test starts with nothing loaded. Since that state is static, the shared collection
 * matters: xUnit does not run tests of one collection in parallel.
 */
namespace Ostrevan.Game.Tests.Data;

[Collection(GameServicesCollection.Name)]
public sealed class AdventureLoadingTests : IDisposable
{
    sealed class Files : ITextAssets
    {
        public readonly List<string> Asked = [];

        public void BeginLoadTextAsset(string address, Action<string> onComplete)
        {
            // Recorded before the callback runs, so a repeated request would show up as a second
            // entry.
            Asked.Add(address);
            onComplete(address == "Adventure/adv_7.json" ? """{ "Id": 7 }""" : "");
        }
    }

    readonly Files files = new();
    readonly AdventureDataManager adventures = new();

    public AdventureLoadingTests() => adventures.Init(files);

    public void Dispose() => adventures.Deinit();

    [Fact]
    public void AnAdventureIsReadOnce()
    {
        List<AdventureData?> loaded = [];
        AdventureDataManager.Get(7, loaded.Add);
        AdventureDataManager.Get(7, loaded.Add);

        Assert.Equal(7, loaded[0]?.Id);
        Assert.Same(loaded[0], loaded[1]);
        Assert.Equal(["Adventure/adv_7.json"], files.Asked);
    }

    [Fact]
    public void AnUnreadableAdventureCallsBackWithNone()
    {
        List<AdventureData?> loaded = [];
        AdventureDataManager.Get(8, loaded.Add);
        Assert.Equal([null], loaded);
    }

    [Fact]
    public void TheFilesAreSetOnce()
    {
        Assert.Throws<InvalidOperationException>(() => adventures.Init(files));
        // The overload without arguments is refused too once files are set.
        Assert.Throws<InvalidOperationException>(adventures.Init);
        Assert.Throws<ArgumentException>(() => AdventureDataManager.Get(7, null!));
    }
}
