namespace Ostrevan.Client;

/// <summary>Others wait until this is disposed of. Nobody holds on for ever: who is stuck is named and let go, and the
/// game goes on.</summary>
/// <param name="during">It ends with this, too.</param>
/// <param name="mayLast">It waits for the player, or for something else that takes its time.</param>
public sealed class Hold(string by, string what, IEnding? during = null, bool mayLast = false) : IDisposable
{
    /// <summary>Seconds, both of the game and of the player: at double speed models load no faster. Nothing that is in order takes as
    /// long.</summary>
    public const float Longest = 10;

    readonly (double Game, double Real) begun = (Engine.Current.Clock.Time, Engine.Current.Clock.RealTime);
    bool isOver;

    public void Dispose() => isOver = true;

    public bool IsOver() => isOver = isOver || during is { HasEnded: true } || IsStuck();

    bool IsStuck()
    {
        var clock = Engine.Current.Clock;
        if (mayLast || clock.Time - begun.Game < Longest || clock.RealTime - begun.Real < Longest) return false;
        Debug.LogError($"{by} has held {what} for {Longest} s; the game goes on without it");
        return true;
    }
}
