namespace Tabletop;

/// <summary>All that is heard now and then over one playing piece, as loud as that is.</summary>
sealed class Calls(IReadOnlyList<Call> calls)
{
    readonly List<(int Voice, float Volume, float Pitch)> sounding = [];

    public void Continue(ISoundDevice device, float seconds, float volume)
    {
        sounding.RemoveAll(call => !device.IsPlaying(call.Voice));
        foreach (var call in sounding) device.Set(call.Voice, volume * call.Volume, call.Pitch);
        foreach (var call in calls)
            if (call.Wait(seconds) is var (samples, own, pitch, side)
                && device.Play(samples, volume * own, pitch, loop: false, side: side) is > 0 and var voice)
                sounding.Add((voice, own, pitch));
    }

    public void Stop(ISoundDevice device)
    {
        foreach (var call in sounding) device.Stop(call.Voice);
        sounding.Clear();
    }
}
