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
    /// <summary>So many seconds must pass before it is heard again.</summary>
    public float Apart { get; set; }
    /// <summary>"SFX" or "Music": which volume setting holds.</summary>
    public string Bus { get; set; } = "SFX";
    /// <summary>Only one sound plays on a channel; a new one takes its place.</summary>
    public string? Channel { get; set; }
    /// <summary>The event makes the sound on this channel fall silent.</summary>
    public string? Stops { get; set; }
    /// <summary>Another event that begins with this one.</summary>
    public string? Then { get; set; }
    /// <summary>A state group, and the score that belongs to each of its values.</summary>
    public string? Follows { get; set; }
    public Dictionary<string, string> Values { get; set; } = [];
}

/// <summary>All sounds of the game, described in Audio/Sounds.json.</summary>
public sealed class SoundBook
{
    const string File = "Audio/Sounds.json";
    readonly Dictionary<string, SoundRule?> known = [];
    readonly Dictionary<string, short[]> samples = [];
    readonly Dictionary<string, WeakReference<short[]>> music = [];
    (Regex Pattern, SoundRule Rule)[] rules = [];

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
        book.rules = [.. book.Events.Select(rule => (new Regex($"^{Regex.Escape(rule.Event).Replace("\\*", ".*")}$", RegexOptions.CultureInvariant), rule))];
        return book;
    }

    public SoundRule? Find(string eventName)
    {
        if (!known.TryGetValue(eventName, out var rule))
            known[eventName] = rule = Array.Find(rules, entry => entry.Pattern.IsMatch(eventName)).Rule;
        return rule;
    }

    /// <summary>Left and right in turn. Samples are made when they are first needed, and kept; music only while it plays.</summary>
    public short[] GetSamples(string name, bool isMusic)
    {
        if (isMusic)
            lock (music)
            {
                if (music.TryGetValue(name, out var known) && known.TryGetTarget(out var piece)) return piece;
                music[name] = new WeakReference<short[]>(piece = Make(name, isMusic));
                return piece;
            }
        lock (samples)
        {
            if (samples.TryGetValue(name, out var made)) return made;
            return samples[name] = Make(name, isMusic);
        }
    }

    short[] Make(string name, bool isMusic)
    {
        try
        {
            // "battle/2" is the score "battle" with the parts that join in at 2.
            var (title, intensity) = name.Split('/') is [var own, var number] ? (own, int.Parse(number, CultureInfo.InvariantCulture)) : (name, 0);
            if (isMusic && Scores.TryGetValue(title, out var score))
                return score.Order.Length > 0 ? Band.Play(score, Instruments, intensity) : OnBothSides(Synth.Render(score, Patches));
            if (Patches.TryGetValue(name, out var patch)) return OnBothSides(Synth.Render(patch));
            Log.Warning($"{File} names the sound '{name}' and does not describe it.");
        }
        catch (FormatException exception)
        {
            Log.Error($"{File}: the sound '{name}' cannot be made: {exception.Message}.");
        }
        return [];
    }

    static short[] OnBothSides(float[] samples)
    {
        var both = new short[samples.Length * 2];
        for (var i = 0; i < both.Length; i++) both[i] = Synth.Store(samples[i / 2]);
        return both;
    }
}
