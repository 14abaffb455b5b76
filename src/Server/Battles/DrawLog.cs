using System.Text.RegularExpressions;

namespace Ostrevan.Server.Battles;

/// <summary>Compares what the two sides of a battle draw at random, action by action: the first sign that they do not play the
/// same battle any more.</summary>
public sealed partial class DrawLog
{
    readonly Queue<string> made = [], told = [];

    /// <summary>Notes an action that was made here.</summary>
    public void Add(PuzzleInstanceAction action)
    {
        if (Find(action.Stringify(0)) is { } draw) made.Enqueue(draw);
    }

    /// <summary>Takes an action as the player's side tells it. Either side may be ahead.</summary>
    /// <returns>False at the first difference.</returns>
    public bool Agrees(string line)
    {
        if (Find(line) is { } draw) told.Enqueue(draw);
        while (made.Count > 0 && told.Count > 0)
            if (made.Dequeue() != told.Dequeue()) return false;
        return true;
    }

    /// <summary>The action's name, and its draws for the game; none when it has drawn nothing.</summary>
    static string? Find(string line) =>
        DrawPattern().Match(line) is { Success: true } draw ? draw.Groups[1].Value + draw.Groups[2].Value : null;

    [GeneratedRegex(@"\] (\S+?)\s*iRng: .*?gRng: ([0-9]+ [0-9]+->[0-9]+)")] private static partial Regex DrawPattern();
}
