using Ostrevan.Client.Tests.Server;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

public sealed class TakenPicturesTests(ServerContentFixture fixture)
{
    /// <summary>Figures have to be set up for each. Dozens in one frame stop the game for seconds on a slow computer.</summary>
    [Fact]
    public void PicturesAreTakenAnewOneAfterTheOther()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        var taken = 0;
        Sprite[] inUse = [.. Enumerable.Range(0, 3).Select(picture => TakenPictures.Take($"{picture}", 4, 4, _ => taken++))];
        taken = 0;
        ClientRoom.NotifySyncInfoDone(new EditableSyncInfo(0, Requests.ChangePhobiaSetting.Name, false, (_, _) => { }));
        Assert.Equal(1, taken);
        bench.Frames();
        Assert.Equal(inUse.Length, taken);
    }
}
