namespace Tabletop;

/// <summary>Makes samples from descriptions. The same description always gives the same samples.</summary>
public static class Synth
{
    public const int SamplesPerSecond = 44100;
    public const float MiddleC = 261.63f;
    const float EchoSeconds = 0.13f;

    /// <param name="seed">Another one gives other noise.</param>
    public static float[] Render(Patch patch, float transpose = 1, int rate = SamplesPerSecond, uint seed = 0)
    {
        var samples = new float[GetLength(patch, rate)];
        foreach (var tone in patch.Tones) Add(patch, tone, transpose, rate, seed, samples);
        if (patch.Echo > 0) AddEcho(samples, patch.Echo, rate);
        return Limit(samples);
    }

    /// <summary>In samples.</summary>
    public static int GetLength(Patch patch, int rate)
    {
        var seconds = patch.Tones.Length == 0 ? 0 : patch.Tones.Max(tone => tone.Delay + patch.Loose + tone.Attack + tone.Hold + tone.Fade);
        if (patch.Echo > 0) seconds += EchoSeconds * 4;
        return (int)(seconds * rate) + 1;
    }

    /// <summary>The pitch of a note such as "C4" (261.6 Hz), "F#3" or "Bb5".</summary>
    public static float PitchOf(string note)
    {
        var tone = note.Length < 2 ? -1 : "C D EF G A B".IndexOf(char.ToUpperInvariant(note[0]));
        if (tone < 0 || !char.IsDigit(note[^1])) throw new FormatException($"'{note}' is not a note such as F#3");
        if (note[1] == '#') tone++;
        if (note[1] == 'b') tone--;
        return 440 * MathF.Pow(2, ((note[^1] - '0' - 4) * 12 + tone - 9) / 12f);
    }

    /// <summary>How much higher a note has to sound to be like another one, in whichever octave. Rather lower than much higher.</summary>
    internal static float Tune(string note, string like)
    {
        const int MostUp = 3;
        var steps = (int)MathF.Round(12 * MathF.Log2(PitchOf(like) / PitchOf(note))) % 12;
        if (steps < 0) steps += 12;
        return MathF.Pow(2, (steps > MostUp ? steps - 12 : steps) / 12f);
    }

    /// <summary>From −1 to 1, as it is kept.</summary>
    internal static short Store(float sample) => (short)Math.Clamp(sample * 32768, short.MinValue, short.MaxValue);

    static void Add(Patch patch, Tone tone, float transpose, int rate, uint seed, float[] into)
    {
        var late = seed == 0 ? 0 : patch.Loose * (0.5f + 0.5f * new Noise(seed * 31 + (uint)(tone.Delay * 1000) + 7).Next());
        var start = (int)((tone.Delay + late) * rate);
        var length = Math.Min(into.Length - start, (int)((tone.Attack + tone.Hold + tone.Fade) * rate));
        if (length <= 0) return;
        var voice = new Voice(tone, transpose, rate, new Noise(seed + 1));
        var low = 0f;
        var smoothing = tone.Cutoff <= 0 ? 1 : 1 - MathF.Exp(-2 * MathF.PI * tone.Cutoff / rate);
        for (var i = 0; i < length; i++)
        {
            var time = i / (float)rate;
            low += (voice.Next(time, length) - low) * smoothing;
            into[start + i] += low * tone.Volume * Strength(tone, time);
        }
    }

    static float Strength(Tone tone, float time)
    {
        if (time < tone.Attack) return time / tone.Attack;
        time -= tone.Attack + tone.Hold;
        if (time <= 0) return 1;
        var left = 1 - time / tone.Fade;
        return left <= 0 ? 0 : left * left;
    }

    static void AddEcho(float[] samples, float strength, int rate)
    {
        var distance = (int)(EchoSeconds * rate);
        for (var i = distance; i < samples.Length; i++) samples[i] += samples[i - distance] * strength;
    }

    /// <summary>Bends loud peaks instead of cutting them.</summary>
    static float[] Limit(float[] samples)
    {
        for (var i = 0; i < samples.Length; i++) samples[i] = MathF.Tanh(samples[i]);
        return samples;
    }

    /// <summary>The raw wave of a tone.</summary>
    sealed class Voice(Tone tone, float transpose, int rate, Noise noise)
    {
        readonly float[]? wire = tone.Wave == Wave.Pluck ? String((int)(rate / MathF.Max(tone.Pitch * transpose, 20)), noise) : null;
        float phase;
        int at;

        public float Next(float time, int length)
        {
            if (wire != null) return NextPluck();
            var pitch = tone.Pitch * transpose;
            if (tone.To > 0) pitch *= MathF.Pow(tone.To / tone.Pitch, MathF.Min(1, time * rate / length));
            if (tone.Vibrato > 0) pitch *= 1 + 0.01f * tone.Vibrato * MathF.Sin(time * 2 * MathF.PI * 5.5f);
            phase = (phase + pitch / rate) % 1;
            return tone.Wave switch
            {
                Wave.Triangle => 4 * MathF.Abs(phase - 0.5f) - 1,
                Wave.Square => phase < 0.5f ? 0.7f : -0.7f,
                Wave.Saw => 2 * phase - 1,
                Wave.Noise => noise.Next(),
                // Two partials out of tune with the first make it ring.
                Wave.Bell => 0.6f * MathF.Sin(2 * MathF.PI * phase)
                    + 0.4f * MathF.Sin(time * 2 * MathF.PI * pitch * 2.76f) * MathF.Exp(-time * 6),
                _ => MathF.Sin(2 * MathF.PI * phase),
            };
        }

        static float[] String(int length, Noise noise) => [.. Enumerable.Range(0, Math.Max(2, length)).Select(_ => noise.Next())];

        /// <summary>A string that loses its high tones while it swings.</summary>
        float NextPluck()
        {
            var next = (at + 1) % wire!.Length;
            var sample = wire[at];
            wire[at] = (sample + wire[next]) * 0.498f;
            at = next;
            return sample;
        }
    }
}
