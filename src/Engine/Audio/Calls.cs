namespace Tabletop;

/// <summary>All that is heard now and then over one playing piece, as loud as that is.</summary>
sealed class Calls(Call[] calls)
{
    readonly List<(int Voice, float Volume, float Pitch)> sounding = [];
    float age;

    /// <summary>The air below them swells and drifts, so that nobody hears where it begins anew. Music without calls does not.</summary>
    public (float Volume, float Pitch) Air => calls.Length == 0
        ? (1, 1) : (1 + 0.14f * Wave(17.3f) + 0.08f * Wave(41.9f), 1 + 0.04f * Wave(29.3f));

    public void Continue(ISoundDevice device, float seconds, float volume)
    {
        age += seconds;
        for (var i = sounding.Count - 1; i >= 0; i--)
        {
            var (voice, own, pitch) = sounding[i];
            if (device.IsPlaying(voice)) device.Set(voice, volume * own, pitch);
            else sounding.RemoveAt(i);
        }
        foreach (var call in calls)
        {
            if (call.Wait(seconds) is not var (samples, own, pitch, side)) continue;
            var voice = device.Play(samples, volume * own, pitch, loop: false, side: side);
            if (voice != 0) sounding.Add((voice, own, pitch));
        }
    }

    public void Stop(ISoundDevice device)
    {
        foreach (var call in sounding) device.Stop(call.Voice);
        sounding.Clear();
    }

    float Wave(float seconds) => MathF.Sin(2 * MathF.PI * age / seconds);
}
