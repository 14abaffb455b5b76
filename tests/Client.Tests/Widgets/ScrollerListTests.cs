using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class ScrollerListTests : IDisposable
{
    readonly AssetBench bench = new();

    public void Dispose() => bench.Dispose();

    [Fact]
    public void AGroupKeepsItsFirstEntries()
    {
        var group = new SimpleEnhancedListGroup { GroupEntryPrefab = new Template("Entry", () => Kit.Box("Entry")) };
        var root = Kit.ListRow(group).Awaken();
        group.CreateEntries(5);
        SceneObject[] first = [.. group.Entries.Take(3)];
        group.CreateEntries(3);
        Assert.Equal(first, group.Entries);
        root.Destroy();
    }
}
