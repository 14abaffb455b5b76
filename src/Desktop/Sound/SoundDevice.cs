using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ostrevan.Desktop.Sound;

/// <summary>The loudspeaker. When it gets lost the game goes on in silence, and sounds again once there is one.</summary>
sealed unsafe class SoundDevice : ISoundDevice, IDisposable
{
    const int SamplesPerSecond = 44100;
    /// <summary>The library lets less of a stream through that is neither left nor right.</summary>
    const float HeardInTheMiddle = 0.6875f;

    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    // The device's callback takes no argument of ours.
    static readonly Mixer mixer = new();
    static long lastHeard;

    AudioStream stream;
    Task opening = Task.CompletedTask;
    long opened;
    bool isLost;

    public SoundDevice()
    {
        AlsaNoise.Silence();
        opening = Task.Run(Open);
    }

    public int Play(short[] samples, float volume, float pitch, bool loop, double place, int after, float side) =>
        mixer.Add(samples, volume, pitch, loop, place, after, side);

    public void Set(int voice, float volume, float pitch) => mixer.Set(voice, volume, pitch);
    public double GetPlace(int voice) => mixer.GetPlace(voice);
    public double Stop(int voice) => mixer.Stop(voice);
    public bool IsPlaying(int voice) => mixer.IsPlaying(voice);

    /// <summary>Whether a device asks for samples.</summary>
    public static bool IsHeard => Stopwatch.GetElapsedTime(Volatile.Read(ref lastHeard)) < patience;

    /// <summary>Notices a device that no longer asks for samples, and looks for another one now and then.</summary>
    public void Check()
    {
        if (IsHeard)
        {
            isLost = false;
            return;
        }
        mixer.EndSounds();
        if (!opening.IsCompleted || Stopwatch.GetElapsedTime(opened) < patience) return;
        if (!isLost) Log.Warning($"There is no sound device; the game goes on in silence. {RaylibLog.TakeWarnings()}");
        isLost = true;
        // The library can wait forever for a sound server that has gone, so the game does not wait with it.
        opening = Task.Run(() =>
        {
            Close();
            Open();
        });
    }

    /// <summary>Native libraries are put away when the program ends, and crash whoever is still in one, as in a device that is only being
    /// opened.</summary>
    public void Dispose() => opening.ContinueWith(_ => Close(), TaskScheduler.Default).Wait(patience);

    void Close()
    {
        if (!Ray.IsAudioDeviceReady()) return;
        Ray.UnloadAudioStream(stream);
        var closing = Task.Run(Ray.CloseAudioDevice);
        while (!closing.Wait(patience / 5)) SoundThread.Disturb();
    }

    void Open()
    {
        opened = Stopwatch.GetTimestamp();
        Ray.InitAudioDevice();
        if (!Ray.IsAudioDeviceReady()) return;
        stream = Ray.LoadAudioStream(SamplesPerSecond, 32, 2);
        Ray.SetAudioStreamVolume(stream, 1 / HeardInTheMiddle);
        Ray.SetAudioStreamCallback(stream, &Fill);
        Ray.PlayAudioStream(stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* block, uint length)
    {
        Volatile.Write(ref lastHeard, Stopwatch.GetTimestamp());
        SoundThread.Remember();
        mixer.Fill(new Span<float>(block, 2 * (int)length));
    }
}
