namespace Ostrevan.Client.Tests.Battles;

/// <summary>What chance has bent is straightened: the nearest numbers that never fall.</summary>
static class EvenCurve
{
    public static int[] Rising(IEnumerable<int> values)
    {
        var levels = new Stack<(double Mean, int Count)>();
        foreach (var value in values)
        {
            (double Mean, int Count) level = (value, 1);
            // Whoever falls meets those before in the middle.
            while (levels.TryPeek(out var before) && before.Mean > level.Mean)
            {
                levels.Pop();
                var count = before.Count + level.Count;
                level = ((before.Mean * before.Count + level.Mean * level.Count) / count, count);
            }
            levels.Push(level);
        }
        return [.. levels.Reverse().SelectMany(level => Enumerable.Repeat((int)Math.Round(level.Mean), level.Count))];
    }
}
