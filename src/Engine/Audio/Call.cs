namespace Tabletop;

/// <summary>A noise that is heard now and then, as an owl is: nobody can tell when, and yet it is the same in every run.</summary>
sealed class Call
{
    const float Soonest = 0.3f, Strays = 0.25f;

    readonly Score.Part part;
    readonly short[] samples;
    readonly (float Pitch, float Volume)[] notes;
    readonly Noise luck;
    float secondsLeft;

    public Call(Score.Part part, short[] samples)
    {
        this.part = part;
        this.samples = samples;
        luck = new Noise(AudioSystem.Hash($"{part.Patch} {part.Notes} {part.Pan}"));
        notes = [.. part.Notes.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(note =>
            (Synth.PitchOf(note.TrimEnd('?')) / Synth.MiddleC, note[^1] == '?' ? part.Volume * 0.65f : part.Volume))];
        secondsLeft = part.Every * Draw();
    }

    /// <returns>What begins now, if anything does.</returns>
    public (short[] Samples, float Volume, float Pitch, float Side)? Wait(float seconds)
    {
        secondsLeft -= seconds;
        if (secondsLeft > 0 || notes.Length == 0) return null;
        secondsLeft = part.Every * (Soonest + 2 * (1 - Soonest) * Draw());
        var (pitch, volume) = notes[(int)(Draw() * notes.Length)];
        return (samples, volume * (0.7f + 0.3f * Draw()), pitch, Math.Clamp(part.Pan + Strays * (2 * Draw() - 1), -1, 1));
    }

    /// <summary>From 0 to 1, without it.</summary>
    float Draw() => MathF.Min((luck.Next() + 1) / 2, 0.9999f);
}
