namespace Ostrevan.Desktop.Sound;

/// <summary>One playing sample.</summary>
sealed class Voice(float[] samples, bool loops, float volume)
{
    double position;
    float heardVolume = volume;

    public bool Loops => loops;
    public float Volume { get; set; } = volume;
    public float Pitch { get; set => field = value > 0.01f ? MathF.Min(value, 16) : 0.01f; } = 1;
    public bool IsStopping { get; set; }

    /// <returns>False once the voice is over.</returns>
    public bool AddTo(Span<float> block)
    {
        var goal = IsStopping ? 0 : Volume;
        var change = (goal - heardVolume) / block.Length;
        foreach (ref var sample in block)
        {
            if (position >= samples.Length)
            {
                if (!loops) return false;
                position %= samples.Length;
            }
            heardVolume += change;
            sample += Read() * heardVolume;
            position += Pitch;
        }
        heardVolume = goal;
        return !IsStopping;
    }

    float Read()
    {
        var index = (int)position;
        var next = index + 1 < samples.Length ? samples[index + 1] : loops ? samples[0] : 0;
        return samples[index] + (next - samples[index]) * (float)(position - index);
    }
}
