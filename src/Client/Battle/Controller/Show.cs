using System.Runtime.CompilerServices;

namespace Ostrevan.Client;

/// <summary>What is being shown. Whoever shows something holds a part of the picture meanwhile, and what comes next names the parts that it
/// needs free. Nobody holds on for ever: who is stuck is named and let go, and the game goes on.</summary>
public sealed class Show
{
    /// <summary>Seconds, both of the game and of the player: at double speed models load no faster. Nothing that is in order takes as
    /// long.</summary>
    public const float LongestHold = 10;

    readonly List<Held> held = [];

    /// <summary>Until it is disposed of, or something else has ended.</summary>
    public IDisposable Hold(Part part, IEnding? during = null, [CallerMemberName] string by = "")
    {
        var hold = new Held(held, part, during, by);
        held.Add(hold);
        return hold;
    }

    public bool IsFree(Part parts)
    {
        for (var i = held.Count - 1; i >= 0; i--)
            if (held[i].IsOver()) held.RemoveAt(i);
            else if ((held[i].Part & parts) != 0) return false;
        return true;
    }

    sealed class Held(List<Held> all, Part part, IEnding? during, string by) : IDisposable
    {
        readonly (double Game, double Real) begun = (Engine.Current.Clock.Time, Engine.Current.Clock.RealTime);

        public Part Part => part;

        public bool IsOver()
        {
            if (during is { HasEnded: true }) return true;
            var clock = Engine.Current.Clock;
            if (clock.Time - begun.Game < LongestHold || clock.RealTime - begun.Real < LongestHold) return false;
            Debug.LogError($"{by} has held {part} for {LongestHold} s; the game goes on without it");
            return true;
        }

        public void Dispose() => all.Remove(this);
    }
}
