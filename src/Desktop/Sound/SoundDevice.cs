using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Sound;

/// <summary>The loudspeaker. When it gets lost the game goes on in silence, and sounds again once there is one.</summary>
sealed unsafe class SoundDevice : ISoundDevice, IDisposable
{
    const int SamplesPerSecond = 44100;

    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    /// <summary>Where the device's thread finds it.</summary>
    static readonly Mixer mixer = new();

    SDL_AudioStream* stream;
    Task opening = Task.CompletedTask;
    long checkedLast;
    bool isLost;

    public int Play(short[] samples, float volume, float pitch, bool loop, double place, int after, float side) =>
        mixer.Add(samples, volume, pitch, loop, place, after, side);

    public void Set(int voice, float volume, float pitch) => mixer.Set(voice, volume, pitch);
    public double GetPlace(int voice) => mixer.GetPlace(voice);
    public double Stop(int voice) => mixer.Stop(voice);
    public bool IsPlaying(int voice) => mixer.IsPlaying(voice);

    /// <summary>Whether somebody can hear it.</summary>
    public bool IsHeard { get; private set; }

    /// <summary>Opens a device, and looks for another one now and then when there is none. To be called once there is a window.</summary>
    public void Check()
    {
        if (!IsHeard) mixer.EndSounds();
        if (!opening.IsCompleted || checkedLast != 0 && Stopwatch.GetElapsedTime(checkedLast) < patience) return;
        var isFirst = checkedLast == 0;
        checkedLast = Stopwatch.GetTimestamp();
        if (IsHeard = HasDevice())
        {
            isLost = false;
            return;
        }
        if (!isFirst && !isLost) Log.Warning($"There is no sound device; the game goes on in silence. {SDL_GetError()}");
        isLost = !isFirst;
        // A sound server that has gone may take its time to say so, and only a new beginning finds the next one.
        opening = Task.Run(() =>
        {
            Close();
            Open();
        });
    }

    /// <summary>Native libraries are put away when the program ends, and crash whoever is still in one, as in a device that is only being
    /// opened.</summary>
    public void Dispose() => opening.ContinueWith(_ => Close(), TaskScheduler.Default).Wait(patience);

    bool HasDevice()
    {
        if (stream == null) return false;
        using var devices = SDL_GetAudioPlaybackDevices();
        return devices is { Count: > 0 };
    }

    void Open()
    {
        AlsaNoise.Silence();
        // By itself Linux asks for less, which a busy machine uses up: gaps are heard.
        if (OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048"u8);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return;
        var form = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = SamplesPerSecond };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Fill, 0);
        if (stream != null) SDL_ResumeAudioStreamDevice(stream);
        IsHeard = HasDevice();
    }

    void Close()
    {
        if (stream != null) SDL_DestroyAudioStream(stream);
        stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint nothing, SDL_AudioStream* stream, int wantedBytes, int allBytes)
    {
        Span<float> block = stackalloc float[2048];
        for (var left = wantedBytes / sizeof(float); left > 0; left -= block.Length)
        {
            block = block[..Math.Min(left, block.Length)];
            mixer.Fill(block);
            fixed (float* start = block) SDL_PutAudioStreamData(stream, (nint)start, block.Length * sizeof(float));
        }
    }
}
