using System.Globalization;
using System.Text.RegularExpressions;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Server.Social;

/// <summary>What the people whom the game plays say to each other, and to those who listen, in one language. It follows from the clock
/// and the channel alone, so they have talked also while nobody was there.</summary>
public sealed class SmallTalk
{
    /// <summary>In seconds: one talk in each stretch, its lines so far apart.</summary>
    const int Stretch = 75 * 60, ShortestPause = 12, LongestPause = 80;

    /// <summary>In hours of the player's day. Until then everybody sleeps.</summary>
    const int Morning = 7;

    /// <summary>Has no divisor in common with the number of talks, so that all are heard before one comes again.</summary>
    const int Step = 7;

    /// <summary>In stretches: so far ahead of a channel is the next one. Whoever goes there reads what was not said here today.</summary>
    const int Lead = 17;

    /// <summary>From it on come letters that others join without a space.</summary>
    const char FirstKana = '\u3040';

    readonly MadeUpPeople people;
    readonly ChatterText text;
    readonly Lazy<ContentTexts> texts;

    public SmallTalk(ServerContent content, MadeUpPeople people, LanguageType language)
    {
        var code = LocalizationCodeShort[(int)language];
        (this.people, text) = (people, content.ReadTable<ChatterText>($"Server/Chatter/{code}.json"));
        texts = new(() => new ContentTexts(content, code));
    }

    /// <summary>In order; dates in seconds.</summary>
    public IEnumerable<(long Date, MadeUpPerson Speaker, string Text)> Between(long from, long to, long channel)
    {
        for (var stretch = from / Stretch - 1; stretch <= to / Stretch; stretch++)
            foreach (var line in Talk(stretch, stretch + Lead * channel))
                if (line.Date >= from && line.Date < to) yield return line;
    }

    IEnumerable<(long Date, MadeUpPerson Speaker, string Text)> Talk(long stretch, long number)
    {
        if (text.Talks.Length == 0) yield break;
        var lines = text.Talks[(int)(number * Step % text.Talks.Length)];
        var luck = new Random((int)number);
        var speakers = lines.Select(line => line.Voice).Distinct().ToDictionary(voice => voice, voice => FindSpeaker(voice, luck));
        var date = stretch * Stretch + luck.Next(Stretch / 2);
        if (ToLocal(date).Hour < Morning) yield break;
        foreach (var (voice, said) in lines)
        {
            var other = speakers.FirstOrDefault(speaker => speaker.Key != voice).Value;
            yield return (date, speakers[voice], said.Replace("%1", other?.Name, StringComparison.Ordinal)
                .Replace("%t", ToLocal(date).ToString("HH:mm", CultureInfo.InvariantCulture), StringComparison.Ordinal));
            date += luck.Next(ShortestPause, LongestPause);
        }
    }

    static DateTime ToLocal(long date) => TimeZoneInfo.ConvertTimeFromUtc(Utc.ConvertToDateTime(date), TimeZoneInfo.Local);

    MadeUpPerson FindSpeaker(int voice, Random luck)
    {
        var able = people.All.Where(person => VoiceOf(person) == voice).ToArray();
        return able[luck.Next(able.Length)];
    }

    static bool HasAny(string said, string[] words)
    {
        var text = said.ToLowerInvariant();
        var spoken = Regex.Split(text, @"[\W\u3040-\uffff]+");
        return words.Any(word => word[0] < FirstKana ? spoken.Contains(word) : text.Contains(word, StringComparison.Ordinal));
    }

    static bool IsQuestion(string said) => said.AsSpan().ContainsAny('?', '？');

    /// <summary>Whoever says this wants to know whether they talk to a player.</summary>
    public bool IsDoubt(string said) => HasAny(said, text.Doubts) && (IsQuestion(said) || HasAny(said, text.Addressed));

    /// <summary>What somebody says to a player.</summary>
    public string Answer(MadeUpPerson person, string said, string to, int luck)
    {
        var voice = text.Voices[VoiceOf(person)];
        var answers = IsDoubt(said) ? text.Honest
            : HasAny(said, text.Greetings) ? voice.Hello : IsQuestion(said) ? voice.Question : voice.Remark;
        return answers[(luck & int.MaxValue) % answers.Length].Replace("%1", to, StringComparison.Ordinal);
    }

    /// <param name="written">A key, or what a player has written.</param>
    public string Read(string written) => texts.Value.GetText(written);

    public string Thank(MadeUpPerson person) => text.Voices[VoiceOf(person)].Thanks;

    int VoiceOf(MadeUpPerson person) => person.Place % text.Voices.Length;

    /// <param name="Doubts">Words for what a player may take them for.</param>
    /// <param name="Addressed">Words for them, and for talking to them.</param>
    sealed record ChatterText(
        string[] Doubts, string[] Addressed, string[] Greetings, VoiceText[] Voices, string[] Honest, LineText[][] Talks);
    sealed record VoiceText(string[] Hello, string[] Question, string[] Remark, string Thanks);
    sealed record LineText(int Voice, string Text);
}
