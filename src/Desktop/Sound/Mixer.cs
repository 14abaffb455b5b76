namespace Ostrevan.Desktop.Sound;

/// <summary>Adds up all sounding voices. Voices are changed by the game's thread and heard by the sound device's.</summary>
sealed class Mixer
{
    const int MostVoices = 64;

    readonly Lock gate = new();
    readonly Dictionary<int, Voice> voices = [];
    int lastNumber;

    /// <param name="after">The voice whose place it takes over, if that still sounds.</param>
    /// <returns>0 when too much is sounding already.</returns>
    public int Add(short[] samples, float volume, float pitch, bool loop, double place = 0, int after = 0, float side = 0)
    {
        lock (gate)
        {
            if (samples.Length == 0 || voices.Count >= MostVoices) return 0;
            lastNumber = lastNumber == int.MaxValue ? 1 : lastNumber + 1;
            place = voices.GetValueOrDefault(after)?.Position ?? place;
            voices[lastNumber] = new Voice(samples, loop, volume, place) { Pitch = pitch, Side = side };
            return lastNumber;
        }
    }

    public void Set(int number, float volume, float pitch)
    {
        lock (gate)
        {
            if (voices.TryGetValue(number, out var voice)) (voice.Volume, voice.Pitch) = (volume, pitch);
        }
    }

    public double GetPlace(int number)
    {
        lock (gate) return voices.GetValueOrDefault(number)?.Position ?? 0;
    }

    /// <summary>Lets a voice fade out within the next block, as a hard cut would click.</summary>
    /// <returns>The place where it is.</returns>
    public double Stop(int number)
    {
        lock (gate)
        {
            if (!voices.TryGetValue(number, out var voice)) return 0;
            voice.IsStopping = true;
            return voice.Position;
        }
    }

    public bool IsPlaying(int number)
    {
        lock (gate) return voices.TryGetValue(number, out var voice) && !voice.IsStopping;
    }

    /// <summary>For when nobody listens: what does not loop is over, or it would all sound at once later.</summary>
    public void EndSounds()
    {
        lock (gate)
        {
            foreach (var (number, voice) in voices)
                if (!voice.Loops || voice.IsStopping) voices.Remove(number);
        }
    }

    public void Fill(Span<float> block)
    {
        block.Clear();
        lock (gate)
        {
            foreach (var (number, voice) in voices)
                if (!voice.AddTo(block)) voices.Remove(number);
        }
        foreach (ref var sample in block) sample = Soften(sample);
    }

    /// <summary>Bends loud sums where cutting them off would crackle. Between two samples a wave can rise a little above both.</summary>
    static float Soften(float sample)
    {
        const float Straight = 0.6f, Bent = 0.22f;
        var size = MathF.Abs(sample);
        return size <= Straight ? sample : MathF.CopySign(Straight + Bent * MathF.Tanh((size - Straight) / Bent), sample);
    }
}
