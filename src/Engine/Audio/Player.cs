namespace Tabletop;

/// <summary>One tone of one instrument.</summary>
/// <param name="held">In samples.</param>
sealed class Player(Instrument instrument, float pitch, int held, float strength, Noise noise)
{
    const int Rate = Band.Rate;

    /// <summary>In samples.</summary>
    public int Length { get; } = (int)(Rate * instrument.Ring * instrument.Kind switch
    {
        InstrumentKind.Plucked => 0.8f * Swing(pitch),
        InstrumentKind.Struck => 1.1f,
        _ => 1,
    }) + (instrument.Kind is InstrumentKind.Bowed or InstrumentKind.Blown ? held : 0);

    public void Play(Span<float> tone)
    {
        switch (instrument.Kind)
        {
            case InstrumentKind.Plucked: Pluck(tone); break;
            case InstrumentKind.Struck: Strike(tone); break;
            case InstrumentKind.Drummed: Drum(tone); break;
            case InstrumentKind.Shaken: Shake(tone); break;
            case InstrumentKind.Blown: Blow(tone); break;
            default: Bow(tone); break;
        }
    }

    /// <summary>Low strings swing longer.</summary>
    static float Swing(float pitch) => MathF.Min(1.6f, MathF.Sqrt(330 / pitch) + 0.35f);

    /// <summary>A string that loses its high tones while it swings, in tune to a part of a sample.</summary>
    void Pluck(Span<float> tone)
    {
        const float Damping = 0.14f, PluckedAt = 0.18f;
        var period = Rate / pitch;
        var length = (int)(period - Damping - 0.2f);
        var rest = period - Damping - length;
        var allpass = (1 - rest) / (1 + rest);
        var loss = MathF.Pow(10, -3 / (pitch * instrument.Ring * Swing(pitch)));
        var wire = Excite(length, Math.Clamp(instrument.Brightness * (0.5f + 0.5f * strength), 0.03f, 1), (int)(length * PluckedAt));
        var before = 0f;
        var passedIn = 0f;
        var passedOut = 0f;
        for (int i = 0, at = 0; i < tone.Length; i++, at = at + 1 == length ? 0 : at + 1)
        {
            var sample = wire[at];
            tone[i] = sample * MathF.Min(1, (tone.Length - i) / 4000f);
            var damped = loss * ((1 - Damping) * sample + Damping * before);
            before = sample;
            passedOut = allpass * (damped - passedOut) + passedIn;
            passedIn = damped;
            wire[at] = passedOut;
        }
    }

    /// <summary>Noise without its mean, as soft as the finger, and without the tones that have a node where it plucks.</summary>
    float[] Excite(int length, float brightness, int pluckedAt)
    {
        var raw = new float[length];
        var low = 0f;
        for (var round = 0; round < 2; round++)
            for (var i = 0; i < length; i++) raw[i] = low += ((round == 0 ? noise.Next() : raw[i]) - low) * brightness;
        var wire = new float[length];
        for (var i = 0; i < length; i++) wire[i] = raw[i] - raw[(i + length - pluckedAt) % length];
        var mean = wire.Average();
        var size = 0f;
        for (var i = 0; i < length; i++) size += (wire[i] -= mean) * wire[i];
        size = 0.35f / MathF.Sqrt(size / length + 1e-9f);
        for (var i = 0; i < length; i++) wire[i] *= size;
        return wire;
    }

    void Strike(Span<float> tone)
    {
        tone.Clear();
        ReadOnlySpan<(float Ratio, float Volume, float Fade)> partials = [(1, 0.5f, 1), (2.003f, 0.1f, 0.6f),
            (3.93f, 0.16f, 0.28f), (9.2f, 0.07f, 0.08f)];
        foreach (var (ratio, volume, fade) in partials)
        {
            if (pitch * ratio > 15000) continue;
            var loudness = ratio > 1 ? volume * instrument.Brightness * 2 * strength : volume;
            var loss = MathF.Exp(-5 / (instrument.Ring * fade * Rate));
            var turn = 2 * MathF.PI * pitch * ratio / Rate;
            var angle = 0f;
            for (var i = 0; i < tone.Length; i++, loudness *= loss, angle = (angle + turn) % (2 * MathF.PI))
                tone[i] += loudness * MathF.Sin(angle) * MathF.Min(1, i / 60f);
        }
    }

    void Bow(Span<float> tone)
    {
        var phase = (noise.Next() + 1) / 2;
        var low = 0f;
        var lower = 0f;
        var vibrato = noise.Next() * 3;
        for (var i = 0; i < tone.Length; i++)
        {
            var time = i / (float)Rate;
            var envelope = Envelope(i);
            var step = pitch / Rate * (1 + 0.0035f * MathF.Min(1, time) * MathF.Sin(vibrato + time * 2 * MathF.PI * 5.1f));
            phase += step;
            if (phase >= 1) phase--;
            var smooth = 1 - MathF.Exp(-2 * MathF.PI * (pitch + 2600 * instrument.Brightness * strength * (0.4f + 0.6f * envelope)) / Rate);
            low += (2 * phase - 1 - Corner(phase, step) - low) * smooth;
            lower += (low - lower) * smooth;
            tone[i] = lower * envelope * 0.6f;
        }
    }

    /// <summary>Rounds the jump of a saw, which would whistle otherwise.</summary>
    static float Corner(float phase, float step)
    {
        if (phase < step) return 2 * (phase / step) - phase / step * (phase / step) - 1;
        if (phase <= 1 - step) return 0;
        var left = (phase - 1) / step;
        return left * left + 2 * left + 1;
    }

    void Blow(Span<float> tone)
    {
        var angle = 0f;
        var breath = 0f;
        var body = 0f;
        for (var i = 0; i < tone.Length; i++)
        {
            var time = i / (float)Rate;
            var envelope = Envelope(i);
            var vibrato = MathF.Sin(time * 2 * MathF.PI * 4.8f) * Math.Clamp((time - 0.25f) * 2, 0, 1);
            angle = (angle + 2 * MathF.PI * pitch / Rate * (1 + 0.004f * vibrato - 0.012f * MathF.Exp(-time * 40))) % (2 * MathF.PI);
            // Breath near the tone's own pitch.
            var hiss = noise.Next();
            var tuned = 2 * MathF.Sin(MathF.PI * MathF.Min(pitch * 2, 6000) / Rate);
            body += tuned * breath;
            breath += tuned * (hiss - body - 0.5f * breath);
            var colour = instrument.Brightness * strength * envelope;
            tone[i] = envelope * (1 + 0.12f * vibrato) * (0.42f * MathF.Sin(angle) + 0.2f * colour * MathF.Sin(2 * angle)
                + 0.1f * colour * MathF.Sin(3 * angle)
                + breath * (0.012f + 0.05f * MathF.Exp(-time * 25)));
        }
    }

    void Drum(Span<float> tone)
    {
        var angle = 0f;
        var second = 0f;
        var low = 0f;
        for (var i = 0; i < tone.Length; i++)
        {
            var time = i / (float)Rate;
            var left = 1 - i / (float)tone.Length;
            var pitch = instrument.Pitch * (1 + 0.7f * MathF.Exp(-time * 35));
            angle = (angle + 2 * MathF.PI * pitch / Rate) % (2 * MathF.PI);
            second = (second + 2 * MathF.PI * pitch * 1.59f / Rate) % (2 * MathF.PI);
            low += (noise.Next() - low) * (0.06f + 0.3f * instrument.Brightness * strength);
            tone[i] = MathF.Min(1, i / 40f) * left * left * (0.6f * MathF.Sin(angle) * MathF.Exp(-time * 4)
                + 0.25f * MathF.Sin(second) * MathF.Exp(-time * 14) + 0.7f * low * MathF.Exp(-time * 45));
        }
    }

    void Shake(Span<float> tone)
    {
        var low = 0f;
        for (var i = 0; i < tone.Length; i++)
        {
            var sample = noise.Next();
            low += (sample - low) * (0.25f + 0.5f * instrument.Brightness);
            var left = 1 - i / (float)tone.Length;
            tone[i] = (sample - low) * 0.3f * MathF.Min(1, i / (instrument.Attack * Rate + 1)) * left * left * left;
        }
    }

    float Envelope(int at)
    {
        var attack = MathF.Max(1, instrument.Attack * Rate);
        var begun = MathF.Min(1, at / attack);
        begun *= begun * (3 - 2 * begun);
        if (at < held) return begun;
        var left = MathF.Max(0, 1 - (at - held) / (instrument.Ring * Rate));
        return begun * left * left;
    }
}

sealed class Noise(uint seed)
{
    uint state = unchecked(seed * 2654435769) | 1;

    /// <summary>From −1 to 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state / (float)uint.MaxValue * 2 - 1;
    }
}
