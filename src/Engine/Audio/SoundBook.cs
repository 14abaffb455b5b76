using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Tabletop;

/// <summary>What an event does. One rule serves every event whose name fits its pattern, "*" standing for anything.</summary>
public sealed class SoundRule
{
    public string Event { get; set; } = "";
    /// <summary>The patch to play, or the score with "music".</summary>
    public string? Patch { get; set; }
    public string? Music { get; set; }
    public float Volume { get; set; } = 1;
    /// <summary>How far the pitch may differ from one time to the next.</summary>
    public float Spread { get; set; }
    public bool Loops { get; set; }
    /// <summary>So many seconds must pass before the same sound is heard again: ten gems that break together are one noise.</summary>
    public float Apart { get; set; } = 0.04f;
    /// <summary>"SFX" or "Music": which volume setting holds.</summary>
    public string Bus { get; set; } = "SFX";
    /// <summary>Only one sound plays on a channel; a new one takes its place.</summary>
    public string? Channel { get; set; }
    /// <summary>The event makes the sound on this channel fall silent.</summary>
    public string? Stops { get; set; }
    /// <summary>Another event that begins with this one.</summary>
    public string? Then { get; set; }
    /// <summary>Whether it goes on where it was when it was last heard.</summary>
    public bool Resumes { get; set; }
    /// <summary>How high the patch sounds; 2 is an octave more.</summary>
    public float Pitch { get; set; } = 1;
    /// <summary>The note that it sounds. Over music it becomes the nearest one like the bass, and so belongs to the harmony.</summary>
    public string? Note { get; set; }
    /// <summary>A parameter that says how many decibels softer it is.</summary>
    public string? SoftenedBy { get; set; }
    /// <summary>A parameter that says how many times as strong it is. As long as nobody has set that, once.</summary>
    public string? StrengthenedBy { get; set; }
    /// <summary>Events with the same word here count as one sound for "apart".</summary>
    public string? Among { get; set; }
    /// <summary>A switch of the object, a parameter or a state group, and the score that belongs to each of its values. With a patch, the
    /// patches that take its place.</summary>
    public string? Follows { get; set; }
    public Dictionary<string, string> Values { get; set; } = [];
    /// <summary>The switches that the event sets on its object.</summary>
    public Dictionary<string, string> Sets { get; set; } = [];

    internal bool IsMusic => Music != null || (Follows != null && Patch == null);

    /// <summary>All that it can sound like, but for music.</summary>
    internal IEnumerable<string> Patches => Patch == null ? [] : Values.Values.Prepend(Patch);
}

/// <summary>All sounds of the game, described in Audio/Sounds.json.</summary>
public sealed class SoundBook
{
    const string File = "Audio/Sounds.json";
    /// <summary>In samples: what is heard on the way from the hub over the map through a fight and back.</summary>
    const int MostMusic = 31_000_000;

    readonly Dictionary<string, SoundRule?> known = [];
    readonly ConcurrentDictionary<string, short[]> noises = [];
    /// <summary>They go on where they were when their piece is heard again.</summary>
    readonly ConcurrentDictionary<string, Call[]> calls = [];
    /// <summary>Each in all its strengths; the latest is the last.</summary>
    readonly List<(string Title, short[][] Strengths)> music = [];
    readonly Dictionary<string, string[]> basses = [];
    (Regex Pattern, SoundRule Rule)[] rules = [];

    /// <summary>Of all music that is kept, in samples.</summary>
    internal long MusicLength => music.Sum(piece => piece.Strengths.Sum(strength => (long)strength.Length));

    public Dictionary<string, Patch> Patches { get; set; } = [];
    public Dictionary<string, Instrument> Instruments { get; set; } = [];
    public Dictionary<string, Score> Scores { get; set; } = [];
    public SoundRule[] Events { get; set; } = [];

    /// <summary>A missing or broken book is silent.</summary>
    public static SoundBook Read(Content content)
    {
        var book = new SoundBook();
        try
        {
            if (content.ReadText(File) is { } text) book = JsonConvert.DeserializeObject<SoundBook>(text,
                new JsonSerializerSettings { MissingMemberHandling = MissingMemberHandling.Error }) ?? book;
        }
        catch (JsonException exception)
        {
            Log.Error($"{File}: {exception.Message} The game is silent.");
        }
        book.rules = [.. book.Events.Select(rule =>
            (new Regex($"^{Regex.Escape(rule.Event).Replace("\\*", ".*")}$", RegexOptions.CultureInvariant), rule))];
        return book;
    }

    public SoundRule? Find(string eventName)
    {
        if (!known.TryGetValue(eventName, out var rule))
            known[eventName] = rule = Array.Find(rules, entry => entry.Pattern.IsMatch(eventName)).Rule;
        return rule;
    }

    /// <exception cref="FormatException">There is none.</exception>
    internal Instrument FindInstrument(string name) =>
        Instruments.GetValueOrDefault(name) ?? throw new FormatException($"there is no instrument '{name}'");

    /// <inheritdoc cref="FindInstrument"/>
    internal Patch FindPatch(string name)
    {
        var patch = Patches.GetValueOrDefault(name) ?? throw new FormatException($"there is no patch '{name}'");
        return patch.Use.Length == 0 ? patch : new Patch
        {
            Tones = [.. patch.Use.SelectMany(other => FindPatch(other).Tones), .. patch.Tones], Echo = patch.Echo, Loose = patch.Loose,
        };
    }

    /// <summary>Left and right in turn, made when they are first needed.</summary>
    public short[] GetNoise(string name)
    {
        if (noises.TryGetValue(name, out var known)) return known;
        return noises[name] = Make(name, () => OnBothSides(Synth.Render(FindPatch(name)))) ?? [];
    }

    /// <summary>What is heard now and then while a score plays.</summary>
    internal Call[] GetCalls(string title) => calls.GetOrAdd(title, _ => Make<Call[]>(title, () =>
        [.. (Scores.GetValueOrDefault(title)?.Parts ?? []).Where(part => part.Every > 0)
            .Select(part => new Call(part, GetNoise(part.Patch)))]) ?? []);

    /// <summary>The bass of the bar that is heard at a place in a piece; null when that has none.</summary>
    /// <param name="place">In samples of one side.</param>
    internal string? FindBass(string title, double place)
    {
        if (!Scores.TryGetValue(title, out var score)) return null;
        if (!basses.TryGetValue(title, out var steps))
            basses[title] = steps = Array.Find(score.Parts, part => part.IsBass) is { } bass ? score.Unfold(bass) : [];
        if (steps.Length == 0) return null;
        var step = (int)(place / score.StepLength) % steps.Length;
        step -= step % score.StepsPerBar;
        while (step > 0 && steps[step] is "." or "-") step--;
        return steps[step] is "." or "-" ? null : steps[step].TrimEnd('!', '?');
    }

    public void MakeNoises()
    {
        foreach (var patch in Events.SelectMany(rule => rule.Patches)) GetNoise(patch);
    }

    /// <summary>The same for music. The latest pieces are kept, so that one can go to and fro between places.</summary>
    /// <param name="name">"battle/2" is the second strength of the score "battle".</param>
    public short[] GetMusic(string name)
    {
        var title = name.Split('/')[0];
        var strength = title == name ? 0 : int.Parse(name[(title.Length + 1)..], CultureInfo.InvariantCulture) - 1;
        lock (music)
        {
            var known = music.FindIndex(piece => piece.Title == title);
            var strengths = known >= 0 ? music[known].Strengths : Make(title, () => Band.Play(
                Scores.GetValueOrDefault(title) ?? throw new FormatException("it is not described"), this)) ?? [];
            if (known >= 0) music.RemoveAt(known);
            music.Add((title, strengths));
            while (music.Count > 1 && MusicLength > MostMusic) music.RemoveAt(0);
            return strengths.ElementAtOrDefault(strength) ?? [];
        }
    }

    static T? Make<T>(string name, Func<T> make) where T : class
    {
        try
        {
            return make();
        }
        catch (FormatException exception)
        {
            Log.Error($"{File}: the sound '{name}' cannot be made: {exception.Message}.");
            return null;
        }
    }

    static short[] OnBothSides(float[] samples)
    {
        var both = new short[samples.Length * 2];
        for (var i = 0; i < both.Length; i++) both[i] = Synth.Store(samples[i / 2]);
        return both;
    }
}
