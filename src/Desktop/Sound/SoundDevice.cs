using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Sound;

/// <summary>The loudspeaker. When it gets lost the game goes on in silence, and sounds again once there is one.</summary>
sealed unsafe class SoundDevice : ISoundDevice
{
    const int SamplesPerSecond = 44100;

    static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    /// <summary>Where the device's thread finds it.</summary>
    static readonly Mixer mixer = new();

    SDL_AudioStream* stream;
    long checkedLast;
    bool isLost;
    /// <summary>Some systems list one that isn't there. So only a change tells that somebody has plugged one in.</summary>
    int devices;
    /// <summary>Each search takes time, and some sound systems write to the terminal, so they become rare where nothing is found.</summary>
    int checksBetween, checksLeft;

    public int Play(short[] samples, float volume, float pitch, bool loop, double place, int after, float side) =>
        mixer.Add(samples, volume, pitch, loop, place, after, side);

    public void Set(int voice, float volume, float pitch) => mixer.Set(voice, volume, pitch);
    public double GetPlace(int voice) => mixer.GetPlace(voice);
    public double Stop(int voice) => mixer.Stop(voice);
    public bool IsPlaying(int voice) => mixer.IsPlaying(voice);

    /// <summary>Whether somebody can hear it.</summary>
    public bool IsHeard { get; private set; }

    /// <summary>Opens a device, and looks for another one now and then when there is none. To be called on the window's thread.</summary>
    public void Check()
    {
        if (!IsHeard) mixer.EndSounds();
        if (checkedLast != 0 && Stopwatch.GetElapsedTime(checkedLast) < patience) return;
        checkedLast = Stopwatch.GetTimestamp();
        var found = CountDevices();
        if (IsHeard ? found == 0 : found != devices || --checksLeft < 0) Open();
        devices = CountDevices();
        IsHeard = stream != null && devices > 0;
        if (!IsHeard && !isLost) Log.Warning($"There is no sound device; the game goes on in silence. {SDL_GetError()}");
        isLost = !IsHeard;
    }

    static int CountDevices()
    {
        using var devices = SDL_GetAudioPlaybackDevices();
        return devices?.Count ?? 0;
    }

    void Open()
    {
        const int MostBetween = 5;
        checksLeft = checksBetween = IsHeard ? 0 : Math.Min(checksBetween * 2 + 1, MostBetween);
        AlsaNoise.Silence();
        // By itself Linux asks for less, which a busy machine uses up: gaps are heard.
        if (OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048"u8);
        // A sound server that was away is found by a new beginning only, which takes less than a frame.
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        var form = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = SamplesPerSecond };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Fill, 0);
        if (stream != null) SDL_ResumeAudioStreamDevice(stream);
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
