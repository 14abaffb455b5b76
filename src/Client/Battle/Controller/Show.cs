using System.Runtime.CompilerServices;

namespace Ostrevan.Client;

/// <summary>What is being shown. Whoever shows something holds a part of the picture meanwhile, and what comes next names the parts that it
/// needs free.</summary>
public sealed class Show
{
    readonly List<(Part Part, Hold Hold)> held = [];

    /// <summary>Until it is disposed of, or something else has ended.</summary>
    public IDisposable Hold(Part part, IEnding? during = null, [CallerMemberName] string by = "")
    {
        var hold = new Hold(by, $"{part}", during);
        held.Add((part, hold));
        return hold;
    }

    public bool IsFree(Part parts)
    {
        for (var i = held.Count - 1; i >= 0; i--)
            if (held[i].Hold.IsOver()) held.RemoveAt(i);
            else if ((held[i].Part & parts) != 0) return false;
        return true;
    }
}
