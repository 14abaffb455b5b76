namespace Ostrevan.Game.Tests;

/// <summary>Makes variables with some values of their own current until it is disposed. Only for tests that run alone:
/// see <see cref="GameServicesCollection"/>.</summary>
public sealed class OwnVariables : IDisposable
{
    public OwnVariables(string json)
    {
        GameVariables.Inst.Dispose();
        GameVariables.Read(json).Initialise();
    }

    public void Dispose()
    {
        GameVariables.Inst?.Dispose();
        new GameVariables().Initialise();
    }
}
