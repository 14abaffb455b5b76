using System.Buffers;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Tabletop;

/// <summary>How an instrument makes its tone.</summary>
public enum InstrumentKind { Plucked, Bowed, Blown, Struck, Drummed, Shaken }

public sealed class Instrument
{
    public InstrumentKind Kind { get; set; }
    /// <summary>0 is dull, 1 is sharp.</summary>
    public float Brightness { get; set; } = 0.5f;
    /// <summary>Seconds in which a tone that is let go dies away.</summary>
    public float Ring { get; set; } = 1;
    public float Attack { get; set; } = 0.01f;
    /// <summary>Hertz of a drum.</summary>
    public float Pitch { get; set; } = 90;
}

/// <summary>Plays a score: left and right in turn, in a room, and so that its end flows into its beginning.</summary>
sealed class Band
{
    /// <summary>There is nothing above its highest tones, and it takes a quarter less than what noises need.</summary>
    public const int Rate = 32000;

    const float Haste = 0.006f, Loud = -21, LouderEachStrength = 1;

    readonly Score score;
    readonly float[] left, right;
    readonly int stepLength;

    Band(Score score, int steps)
    {
        this.score = score;
        stepLength = score.StepLength;
        (left, right) = (new float[steps * stepLength], new float[steps * stepLength]);
    }

    /// <returns>The piece in each of its strengths, from the weakest on.</returns>
    public static short[][] Play(Score score, SoundBook book)
    {
        var band = new Band(score, score.Unfold(score.Parts[0]).Length);
        var strengths = new short[score.Parts.Max(part => part.Since)][];
        for (var i = 0; i < strengths.Length; i++)
        {
            foreach (var part in score.Parts.Where(part => part.Since == i + 1)) band.Play(part, book, score.Unfold(part));
            // The middle one is as loud as other pieces.
            strengths[i] = band.Master(
                Loud + LouderEachStrength * (i - (strengths.Length - 1) / 2f), isLast: i + 1 == strengths.Length);
        }
        return strengths;
    }

    void Play(Score.Part part, SoundBook book, string[] steps)
    {
        var notes = new List<Note>();
        for (var step = 0; step < steps.Length; step++)
            if (steps[step] is not ("." or "-")) notes.AddRange(Read(part, book, steps, step));
        // Half of the processor is left for the game, and only some tones are in memory at a time.
        var players = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };
        foreach (var some in notes.Chunk(8 * players.MaxDegreeOfParallelism))
        {
            var tones = new float[some.Length][];
            Parallel.For(0, some.Length, players, i =>
            {
                tones[i] = ArrayPool<float>.Shared.Rent(some[i].Length);
                some[i].Play(tones[i].AsSpan(0, some[i].Length));
            });
            Parallel.Invoke(players, () => Add(tones, some, left, -1), () => Add(tones, some, right, 1));
            foreach (var tone in tones) ArrayPool<float>.Shared.Return(tone);
        }
    }

    /// <param name="Length">In samples, like the start.</param>
    readonly record struct Note(int Length, Action<Span<float>> Play, float Volume, float Pan, int Start);

    IEnumerable<Note> Read(Score.Part part, SoundBook book, string[] steps, int step)
    {
        var held = 1;
        while (held < steps.Length && steps[(step + held) % steps.Length] == "-") held++;
        var accent = steps[step][^1] switch { '!' => 1.3f, '?' => 0.65f, _ => 1 };
        if (step % score.StepsPerBar == 0) accent *= 1.12f;
        var notes = steps[step].TrimEnd('!', '?').Split('+');
        return part.Patch == "" ? notes.SelectMany(note => Read(part, book.FindInstrument(part.Instrument), note, accent, step, held))
            : notes.Select(note => Read(part, book.FindPatch(part.Patch), note, accent, step));
    }

    IEnumerable<Note> Read(Score.Part part, Instrument instrument, string note, float accent, int step, int held)
    {
        // Bowed tones are three players who sit beside each other, a little out of tune.
        var players = instrument.Kind == InstrumentKind.Bowed ? 1 : 0;
        for (var player = -players; player <= players; player++)
        {
            var noise = new Noise((uint)HashCode(step, note, player));
            var strength = MathF.Min(accent * (1 + 0.08f * noise.Next()), 1.4f);
            var start = step * stepLength + (int)((1 + noise.Next()) * Haste * Rate);
            var tone = new Player(instrument, Synth.PitchOf(note) * MathF.Pow(2, player * 7 / 1200f), held * stepLength, strength, noise);
            var volume = part.Volume * strength / (1 + 2 * players);
            var pan = Math.Clamp(part.Pan + player * 0.5f, -1, 1);
            yield return new(tone.Length, tone.Play, volume, pan, start);
        }
    }

    Note Read(Score.Part part, Patch patch, string note, float accent, int step)
    {
        var height = Synth.PitchOf(note) / Synth.MiddleC;
        var seed = (uint)HashCode(step, note, 0);
        return new(Synth.GetLength(patch, Rate), tone => Synth.Render(patch, height, Rate, seed).CopyTo(tone), part.Volume * accent,
            part.Pan, step * stepLength);
    }

    /// <summary>The same in every run.</summary>
    static int HashCode(int step, string note, int player) => unchecked((int)AudioSystem.Hash(note) * 31 + step * 7919 + player * 104729);

    /// <param name="side">−1 is left, 1 is right.</param>
    void Add(float[][] tones, Note[] notes, float[] samples, int side)
    {
        for (var i = 0; i < notes.Length; i++)
        {
            var (all, _, volume, pan, start) = notes[i];
            volume *= MathF.Cos((1 - side * pan) * MathF.PI / 4);
            // What still sounds at the end is heard at the beginning.
            for (int done = 0, at = start % samples.Length; done < all; at = 0)
            {
                var length = Math.Min(all - done, samples.Length - at);
                Mix(tones[i].AsSpan(done, length), volume, samples.AsSpan(at, length));
                done += length;
            }
        }
    }

    static void Mix(ReadOnlySpan<float> tone, float volume, Span<float> into)
    {
        var from = MemoryMarshal.Cast<float, Vector<float>>(tone);
        var to = MemoryMarshal.Cast<float, Vector<float>>(into);
        for (var i = 0; i < to.Length; i++) to[i] += from[i] * volume;
        for (var i = to.Length * Vector<float>.Count; i < into.Length; i++) into[i] += tone[i] * volume;
    }

    /// <summary>Eight echoes that feed each other, and lose their high tones as they do.</summary>
    void AddRoom(float wet, Span<float> toLeft, Span<float> toRight)
    {
        const int Longest = 4096;
        ReadOnlySpan<int> lengths = [1033, 1187, 1361, 1511, 1697, 1913, 2113, 2357];
        // What the eight bring at one time lies side by side.
        var echoes = new Vector256<float>[Longest];
        var arriving = MemoryMarshal.Cast<Vector256<float>, float>(echoes.AsSpan());
        var atLeft = Vector256.Create(wet, 0, -wet, 0, wet, 0, -wet, 0);
        var atRight = Vector256.Create(0, wet, 0, -wet, 0, wet, 0, -wet);
        var dull = Vector256<float>.Zero;
        for (var i = -Math.Min(3 * Rate, left.Length); i < left.Length; i++)
        {
            var at = i < 0 ? i + left.Length : i;
            dull += (echoes[i & (Longest - 1)] - dull) * 0.74f;
            var l = left[at] * 0.35f;
            var r = right[at] * 0.35f;
            var next = Vector256.Create(l, r, l, r, l, r, l, r) + (dull - Vector256.Create(Vector256.Sum(dull) * 0.25f)) * 0.86f;
            for (var line = 0; line < lengths.Length; line++) arriving[((i + lengths[line]) & (Longest - 1)) * 8 + line] = next[line];
            if (i < 0) continue;
            toLeft[i] = left[i] + Vector256.Sum(dull * atLeft);
            toRight[i] = right[i] + Vector256.Sum(dull * atRight);
        }
    }

    /// <summary>Bends peaks instead of cutting them.</summary>
    /// <param name="loudness">In LUFS.</param>
    /// <param name="isLast">Nobody needs the tones without their room any more.</param>
    short[] Master(float loudness, bool isLast)
    {
        var (toLeft, toRight) = isLast ? (left, right) : (new float[left.Length], new float[left.Length]);
        AddRoom(score.Room, toLeft, toRight);
        var volume = MathF.Pow(10, (loudness - Loudness.Measure(toLeft, toRight, Rate)) / 20);
        var samples = new short[2 * left.Length];
        for (var i = 0; i < left.Length; i++)
        {
            samples[2 * i] = Synth.Store(Bend(toLeft[i] * volume));
            samples[2 * i + 1] = Synth.Store(Bend(toRight[i] * volume));
        }
        return samples;
    }

    /// <summary>Nearly the hyperbolic tangent, and much faster.</summary>
    static float Bend(float sample)
    {
        var square = sample * sample;
        return sample * (27 + square) / (27 + 9 * square);
    }
}
