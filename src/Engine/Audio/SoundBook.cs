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
    /// <summary>"SFX" or "Music": which volume setting holds.</summary>
    public string Bus { get; set; } = "SFX";
    /// <summary>Only one sound plays on a channel; a new one takes its place.</summary>
    public string? Channel { get; set; }
    /// <summary>The event makes the sound on this channel fall silent.</summary>
    public string? Stops { get; set; }
    /// <summary>A state group, and the score that belongs to each of its values.</summary>
    public string? Follows { get; set; }
    public Dictionary<string, string> Values { get; set; } = [];
}

/// <summary>All sounds of the game, described in Audio/Sounds.json.</summary>
public sealed class SoundBook
{
    const string File = "Audio/Sounds.json";
    readonly Dictionary<string, SoundRule?> known = [];
    readonly Dictionary<string, float[]> samples = [];
    (Regex Pattern, SoundRule Rule)[] rules = [];

    public Dictionary<string, Patch> Patches { get; set; } = [];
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

    /// <summary>Samples are made when they are first needed, and kept.</summary>
    public float[] GetSamples(string name, bool isMusic)
    {
        lock (samples)
        {
            if (samples.TryGetValue(name, out var made)) return made;
            return samples[name] = Make(name, isMusic);
        }
    }

    float[] Make(string name, bool isMusic)
    {
        try
        {
            if (isMusic && Scores.TryGetValue(name, out var score)) return Synth.Render(score, Patches);
            if (Patches.TryGetValue(name, out var patch)) return Synth.Render(patch);
            Log.Warning($"{File} names the sound '{name}' and does not describe it.");
        }
        catch (FormatException exception)
        {
            Log.Error($"{File}: the sound '{name}' cannot be made: {exception.Message}.");
        }
        return [];
    }
}
