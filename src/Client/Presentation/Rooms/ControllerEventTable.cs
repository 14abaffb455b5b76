using System.Collections;

namespace Ostrevan.Client;

/// <summary>Acts on a message, unless its data is of another type than this answer takes.</summary>
delegate bool Answer(ControllerEvent call);

/// <summary>What a room does for each message. Of several rows for one name, the first that takes the data counts.</summary>
class ControllerEventTable : IEnumerable<string>
{
    readonly Dictionary<string, List<Answer>> rows = [];

    /// <summary>Whatever comes with the message.</summary>
    public void Add(MenuMessage message, Action<ControllerEvent> act) => Add(message, call =>
    {
        act(call);
        return true;
    });

    /// <param name="otherwise">For other data; without it that is an error.</param>
    public void Add<T>(MenuMessage<T> message, Action<ControllerEvent, T> act, Answer? otherwise = null)
    {
        Add(message, call =>
        {
            if (!message.TryRead(call.Data, out var data)) return false;
            act(call, data);
            return true;
        });
        if (otherwise != null) Add(message, otherwise);
    }

    public void Add(MenuMessage message, Answer answer)
    {
        if (!rows.TryGetValue(message.Name, out var answers)) rows.Add(message.Name, answers = []);
        answers.Add(answer);
    }

    public void Add(string[] messages, Answer answer)
    {
        foreach (var message in messages) rows.Add(message, [answer]);
    }

    /// <summary>Its rows come after those that are there for the same name.</summary>
    public void Add(ControllerEventTable theme)
    {
        foreach (var (message, answers) in theme.rows)
            if (!rows.TryAdd(message, [.. answers])) rows[message].AddRange(answers);
    }

    /// <summary>False for a message that nobody knows.</summary>
    public bool TryAnswer(ControllerEvent call)
    {
        if (!rows.TryGetValue(call.Message, out var answers)) return false;
        if (!answers.Exists(answer => answer(call))) WrongData.Shown(call);
        return true;
    }

    public IEnumerator<string> GetEnumerator() => rows.Keys.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
