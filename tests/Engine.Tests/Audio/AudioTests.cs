namespace Tabletop.Tests.Audio;

public sealed class AudioTests : IDisposable
{
    readonly Speaker speaker = new();
    readonly Engine engine;

    public AudioTests() => engine = new Engine(speaker, Content.Find());

    public void Dispose() { }

    void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++) engine.Frame(0.1f);
    }

    [Fact]
    public void Every_described_sound_can_be_made_and_heard()
    {
        var book = SoundBook.Read(Content.Find());
        Assert.NotEmpty(book.Patches);
        Assert.All(book.Patches.Keys, name => Assert.Contains(book.GetSamples(name, isMusic: false), sample => Math.Abs((int)sample) > 1600));
        Assert.All(book.Scores.Keys, name => Assert.Contains(book.GetSamples(name, isMusic: true), sample => Math.Abs((int)sample) > 1600));
    }

    [Fact]
    public void Sounds_end_with_their_object_and_unknown_ones_are_silent()
    {
        var on = SceneObject.Create("bell");
        Assert.NotEqual(0u, engine.Audio.Post("Impact_Blade", on));
        Frames();
        // However many others there are.
        for (var i = 0; i < 40; i++) engine.Audio.Post("GenericButtonDown", on);
        Assert.True(engine.Audio.IsPlaying("Impact_Blade", on));
        on.Destroy();
        Frames(20);
        Assert.Empty(speaker.Voices);
        Assert.Equal(0u, engine.Audio.Post("Nobody_Knows_This"));
    }

    [Fact]
    public void Music_replaces_music_and_follows_its_state()
    {
        engine.Audio.Post("MUS_Menu_Play");
        Frames(20);
        Assert.Equal((1, 1), (speaker.Started, speaker.Voices.Count));
        engine.Audio.SetState("BattleIntensity", "Intensity_02");
        engine.Audio.Post("MUS_Battle_Play");
        Frames(20);
        Assert.Equal((2, 1), (speaker.Started, speaker.Voices.Count));
        engine.Audio.SetState("BattleIntensity", "Intensity_03");
        Frames(20);
        Assert.Equal((3, 1), (speaker.Started, speaker.Voices.Count));
        engine.Audio.SetParameter("Volume_Music", 0);
        Frames();
        Assert.Equal(0, speaker.Voices.Values.Single());
    }

    [Fact]
    public void A_piece_that_was_never_heard_leaves_nothing_playing()
    {
        engine.Audio.Post("MUS_Menu_Play");
        Frames(20);
        engine.Audio.SetState("MenuScene", "WorldMap");
        engine.Audio.SetState("MenuScene", "Title");
        Frames(20);
        Assert.Single(speaker.Voices);
        engine.Audio.Post("BattleVictory");
        Frames(40);
        // The fanfare, and what is heard after it.
        Assert.Equal(2, speaker.Voices.Count);
    }

    sealed class Speaker : IHost, ISoundDevice
    {
        public Dictionary<int, float> Voices { get; } = [];
        public int Started { get; private set; }
        public string Clipboard { get; set; } = "";
        public ISoundDevice Sound => this;
        public void OpenLink(string address) { }
        public void Quit() { }

        public int Play(short[] samples, float volume, float pitch, bool loop, int after)
        {
            Voices[++Started] = volume;
            return Started;
        }

        public void Set(int voice, float volume, float pitch) => Voices[voice] = volume;
        public void Stop(int voice) => Voices.Remove(voice);
        public bool IsPlaying(int voice) => Voices.ContainsKey(voice);
    }
}
