using Ostrevan.Client;
using Ostrevan.Desktop.Sound;

namespace Ostrevan.Desktop.Tests.Hearing;

/// <summary>Runs the game by hand and keeps what comes out of its mixer.</summary>
sealed class Listener : IHost, ISoundDevice, IDisposable
{
    const int FramesPerSecond = 60, SamplesPerFrame = 735;

    readonly Mixer mixer = new();
    readonly List<float> heard = [];

    public Listener()
    {
        Engine = new Engine(this, Content.Find());
        Screens.Register(Engine);
        Engine.Screen.Resize(1280, 720);
        Engine.Audio.Posted += (name, _) => Events.Add((Seconds, name));
    }

    public Engine Engine { get; }
    public List<(double Seconds, string Name)> Events { get; } = [];
    public List<(double Seconds, short[] Samples)> Begun { get; } = [];
    /// <summary>Left and right in turn.</summary>
    public IReadOnlyList<float> Heard => heard;
    public double Seconds => heard.Count / 2.0 / Synth.SamplesPerSecond;

    public string Clipboard { get; set; } = "";
    public ISoundDevice Sound => this;
    public bool OpenLink(string address) => true;
    public void Quit() { }

    public void Listen(double seconds)
    {
        for (var frame = 0; frame < seconds * FramesPerSecond; frame++) Step();
    }

    public void Step()
    {
        Engine.Frame(1f / FramesPerSecond);
        Span<float> block = stackalloc float[2 * SamplesPerFrame];
        mixer.Fill(block);
        heard.AddRange(block);
    }

    /// <summary>Menus that stay would be taken for those of the next game.</summary>
    public void Dispose()
    {
        foreach (var root in Engine.Scenes.Roots) root.Destroy();
        Engine.Frame(0);
    }

    /// <summary>The seconds in which a twentieth of one passes without anything louder.</summary>
    public IEnumerable<double> FindSilence(double from, float loudest)
    {
        const int Length = 2 * Synth.SamplesPerSecond / 20;
        for (var at = (int)(from * 20) * Length; at + Length <= heard.Count; at += Length)
            if (heard.GetRange(at, Length).Max(MathF.Abs) < loudest) yield return at / 2.0 / Synth.SamplesPerSecond;
    }

    int ISoundDevice.Play(short[] samples, float volume, float pitch, bool loop, double place, int after, float side)
    {
        Begun.Add((Seconds, samples));
        return mixer.Add(samples, volume, pitch, loop, place, after, side);
    }

    void ISoundDevice.Set(int voice, float volume, float pitch) => mixer.Set(voice, volume, pitch);
    double ISoundDevice.GetPlace(int voice) => mixer.GetPlace(voice);
    double ISoundDevice.Stop(int voice) => mixer.Stop(voice);
    bool ISoundDevice.IsPlaying(int voice) => mixer.IsPlaying(voice);
}
