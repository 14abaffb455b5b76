using System.Collections;

namespace Ostrevan.Client;

/// <summary>Acts on a message, unless its data is of another type than this answer takes.</summary>
delegate bool Answer(ControllerEvent call);

/// <summary>What a room does for each message. The first answer that takes the data counts.</summary>
sealed class ControllerEventTable : IEnumerable<string>
{
    readonly Dictionary<string, Answer[]> rows = [];

    public void Add(string message, params Answer[] answers) => rows.Add(message, answers);

    public void Add(string[] messages, Answer answer)
    {
        foreach (var message in messages) Add(message, answer);
    }

    public void Add(ControllerEventTable theme)
    {
        foreach (var (message, answers) in theme.rows) rows.Add(message, answers);
    }

    /// <summary>False for a message that nobody knows.</summary>
    public bool TryAnswer(ControllerEvent call)
    {
        if (!rows.TryGetValue(call.Message, out var answers)) return false;
        if (!Array.Exists(answers, answer => answer(call))) WrongData.Shown(call);
        return true;
    }

    public IEnumerator<string> GetEnumerator() => rows.Keys.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
