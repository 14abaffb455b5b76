using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

public sealed class PlacesTests : IDisposable
{
    const int MostLamps = 12;

    readonly AssetBench bench = new();

    public void Dispose() => bench.Dispose();

    public static TheoryData<int> All =>
        [.. Enumerable.Range(0, Places.Count).Union(SeasonDataManager.SEASON_ENVIRONMENT_BACKGROUND_IDS)];

    /// <summary>A broken file is answered with a red pawn, which nobody would notice in a crowd.</summary>
    [Theory]
    [MemberData(nameof(All))]
    public void EveryPlaceIsWholeStandsStillAndHasNoMoreLampsThanCount(int id)
    {
        var errors = new List<string>();
        void Note(LogLevel level, string text, Exception? cause)
        {
            if (level == LogLevel.Error) errors.Add(text);
        }
        Log.Written += Note;
        var place = Places.FindAnywhere(id)!.BuildSet();
        bench.Engine.Scenes.Keep(place.Awaken());
        bench.Frames(3);
        Log.Written -= Note;
        Assert.Empty(errors);
        Assert.True(place.GetComponentsInChildren<MeshRenderer>().Count(part => part.IsSet) > 40);
        Assert.InRange(place.GetComponentsInChildren<Light>().Count(light => light is { IsSet: true, Range: > 0 }), 3, MostLamps);
        place.Destroy();
        bench.Frames(1);
    }
}
