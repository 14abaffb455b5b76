namespace Ostrevan.Client.Tests.Monkey;

/// <summary>What was done, and what has happened meanwhile.</summary>
sealed class MonkeyDiary
{
    const int Remembered = 30;

    readonly Queue<string> last = [];

    public int Presses { get; set; }

    /// <summary>Two runs that have the same have done the same.</summary>
    public int Sum { get; private set; }

    public IEnumerable<string> Last => last;

    public void Note(string entry)
    {
        foreach (var letter in entry) Sum = Sum * 31 + letter;
        last.Enqueue($"{Presses} {entry}");
        if (last.Count > Remembered) last.Dequeue();
    }
}
