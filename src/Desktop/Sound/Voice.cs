namespace Ostrevan.Desktop.Sound;

/// <summary>One playing sound; left and right come in turn.</summary>
sealed class Voice(short[] samples, bool loops, float volume, double position)
{
    readonly int length = samples.Length / 2;
    float heardVolume = volume;

    public bool Loops => loops;
    public double Position => position;
    public float Volume { get; set; } = volume;
    public float Pitch { get; set => field = value > 0.01f ? MathF.Min(value, 16) : 0.01f; } = 1;
    /// <summary>From −1, left, to 1.</summary>
    public float Side { get; init; }
    public bool IsStopping { get; set; }

    /// <returns>False once the voice is over.</returns>
    public bool AddTo(Span<float> block)
    {
        var goal = IsStopping ? 0 : Volume;
        var left = MathF.Min(1, 1 - Side);
        var right = MathF.Min(1, 1 + Side);
        var change = 2 * (goal - heardVolume) / block.Length;
        for (var i = 0; i + 1 < block.Length; i += 2)
        {
            if (position >= length)
            {
                if (!loops) return false;
                position %= length;
            }
            heardVolume += change;
            block[i] += Read(0) * heardVolume * left;
            block[i + 1] += Read(1) * heardVolume * right;
            position += Pitch;
        }
        heardVolume = goal;
        return !IsStopping;
    }

    float Read(int side)
    {
        var index = (int)position;
        float sample = samples[2 * index + side];
        var next = index + 1 < length ? samples[2 * index + 2 + side] : loops ? samples[side] : 0;
        return (sample + (next - sample) * (float)(position - index)) / 32768;
    }
}
