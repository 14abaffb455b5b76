namespace Tabletop;

/// <summary>All that is heard now and then over one playing piece, as loud as that is.</summary>
sealed class Calls(Call[] calls)
{
    readonly List<(int Voice, float Volume, float Pitch)> sounding = [];

    public void Continue(ISoundDevice device, float seconds, float volume)
    {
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
}
