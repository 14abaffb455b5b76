namespace Tabletop;

public enum Wave { Sine, Triangle, Square, Saw, Noise, Pluck, Bell }

/// <summary>One voice of a sound as it is written down. Times are in seconds, pitches in hertz.</summary>
public sealed class Tone
{
    public Wave Wave { get; set; }
    public float Pitch { get; set; } = 440;
    /// <summary>Where the pitch glides to; 0 stays.</summary>
    public float To { get; set; }
    public float Delay { get; set; }
    public float Attack { get; set; } = 0.004f;
    /// <summary>How long the tone holds its strength before it fades.</summary>
    public float Hold { get; set; }
    public float Fade { get; set; } = 0.2f;
    public float Volume { get; set; } = 0.5f;
    /// <summary>Lets only what is lower pass; 0 lets all pass.</summary>
    public float Cutoff { get; set; }
    public float Vibrato { get; set; }
}

/// <summary>Tones that sound together as one noise of the game.</summary>
public sealed class Patch
{
    public Tone[] Tones { get; set; } = [];
    /// <summary>Other patches whose tones sound with its own.</summary>
    public string[] Use { get; set; } = [];
    public float Echo { get; set; }
    /// <summary>So many seconds later each tone may begin when a score plays it: a fire never crackles twice alike.</summary>
    public float Loose { get; set; }
}

/// <summary>A piece of music, or the air of a place: steps of equal length in sections that follow each other.</summary>
public sealed class Score
{
    /// <summary>Steps a minute.</summary>
    public float Tempo { get; set; } = 200;
    public Part[] Parts { get; set; } = [];
    public string[] Order { get; set; } = [];
    public int StepsPerBar { get; set; } = 8;
    /// <summary>How much of the room is heard.</summary>
    public float Room { get; set; } = 0.3f;

    /// <summary>In samples.</summary>
    internal int StepLength => (int)(60 / MathF.Max(Tempo, 1) * Band.Rate);

    /// <summary>All steps of a part. A short pattern is repeated, a missing one is silence.</summary>
    internal string[] Unfold(Part part) => [.. Order.SelectMany(section =>
    {
        var steps = Split(part, section);
        var length = Parts.Max(other => Split(other, section).Length);
        return Enumerable.Range(0, length).Select(at => steps.Length == 0 ? "." : steps[at % steps.Length]);
    })];

    static string[] Split(Part part, string section) =>
        part.Sections.GetValueOrDefault(section, "").Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries);

    public sealed class Part
    {
        public string Instrument { get; set; } = "";
        /// <summary>In place of an instrument.</summary>
        public string Patch { get; set; } = "";
        public float Volume { get; set; } = 1;
        /// <summary>The strength of the piece from which on the part joins in.</summary>
        public int Since { get; set; } = 1;
        /// <summary>Noises are tuned to it.</summary>
        public bool IsBass { get; set; }
        /// <summary>From −1, left, to 1.</summary>
        public float Pan { get; set; }
        /// <summary>In place of sections: one of its notes is heard now and then, on average after so many seconds.</summary>
        public float Every { get; set; }
        public string Notes { get; set; } = "";
        /// <summary>
        /// Notes such as "D4" or "F#3+A3" of each section. "." is none, "-" holds the last note, "!" and "?" make one louder and softer,
        /// and "|" only helps to read.
        /// </summary>
        public Dictionary<string, string> Sections { get; set; } = [];
    }
}
