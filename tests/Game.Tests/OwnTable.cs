namespace Ostrevan.Game.Tests;

/// <summary>Puts a table of its own in the place of the usual one until it is disposed. Only for tests that run alone:
/// see <see cref="GameServicesCollection"/>.</summary>
public sealed class OwnTable<T> : IDisposable where T : class, IGameData
{
    readonly DataManager<T>? usual = DataManager<T>.Inst;
    readonly DataManager<T> own;

    public OwnTable(DataManager<T> own, string json)
    {
        this.own = own;
        usual?.Deinit();
        own.Init();
        own.AddData(json, "own");
    }

    public void Dispose()
    {
        own.Deinit();
        usual?.Init();
    }
}
