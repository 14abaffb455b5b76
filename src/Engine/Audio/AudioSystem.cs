using System.Globalization;

namespace Tabletop;

/// <summary>Plays the game's sounds by the names of events. An unknown name is silent, never an error.</summary>
public sealed class AudioSystem
{
    const float FadePerSecond = 1.6f, SidePerUnit = 0.07f, FarthestSide = 0.4f;

    readonly Engine engine;
    readonly SoundBook book;
    readonly List<Playing> playing = [];
    readonly Dictionary<string, float> parameters = [];
    readonly Dictionary<(int Owner, string Name), float> ownParameters = [];
    readonly Dictionary<string, string> states = [];
    readonly Dictionary<(int Owner, string Group), string> switches = [];
    readonly Dictionary<string, double> lastHeard = [];
    /// <summary>Where each piece was when it was left.</summary>
    readonly Dictionary<string, double> places = [];
    readonly Random random = new();
    uint lastId;

    internal AudioSystem(Engine engine)
    {
        this.engine = engine;
        book = SoundBook.Read(engine.Content);
        engine.Steps.Add(FrameStep.End, Step);
    }

    /// <summary>Hears every event that is posted, played or not.</summary>
    public event Action<string, SceneObject?>? Posted;

    /// <summary>A name as a number, the same in every run.</summary>
    public static uint Hash(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name.ToLowerInvariant()) hash = unchecked((hash * 16777619) ^ letter);
        return hash;
    }

    /// <summary>Posts an event.</summary>
    /// <param name="on">The sound ends with this object.</param>
    /// <returns>Names the sound while it plays; 0 when the event makes none.</returns>
    public uint Post(string eventName, SceneObject? on = null)
    {
        Posted?.Invoke(eventName, on);
        if (book.Find(eventName) is not { } rule) return 0;
        if (rule.Stops != null) FadeOut(rule.Stops);
        if (rule.Then != null) Post(rule.Then, on);
        if (on != null)
            foreach (var (group, value) in rule.Sets) SetSwitch(group, value, on);
        var sound = FindSound(rule, on);
        if (string.IsNullOrEmpty(sound)) return 0;
        if (rule.Channel != null)
        {
            if (playing.Find(other => other.Rule == rule && other.On == on && !other.IsEnding) is { } same) return same.Id;
            FadeOut(rule.Channel);
        }
        else if (IsTooSoon(rule, sound)) return 0;
        var pitch = rule.Pitch * (1 + rule.Spread * (2 * random.NextSingle() - 1)) * Tune(rule.Note);
        var begun = new Playing(++lastId, Hash(eventName), rule, sound, on, pitch);
        if (rule.SoftenedBy != null) begun.Volume *= MathF.Pow(10, -GetParameter(rule.SoftenedBy) / 20);
        if (rule.StrengthenedBy != null) begun.Volume *= FindParameter(rule.StrengthenedBy, on) ?? 1;
        playing.Add(begun);
        Begin(begun);
        return begun.Id;
    }

    /// <summary>Noises of one moment are one noise.</summary>
    bool IsTooSoon(SoundRule rule, string sound)
    {
        var crowd = rule.Among ?? sound;
        if (engine.Clock.RealTime - lastHeard.GetValueOrDefault(crowd, double.MinValue) < rule.Apart) return true;
        lastHeard[crowd] = engine.Clock.RealTime;
        return false;
    }

    /// <summary>Makes the music of an event before that is posted.</summary>
    public void Prepare(string eventName)
    {
        if (engine.Host.Sound != null && book.Find(eventName) is { IsMusic: true } rule
            && FindSound(rule, on: null) is { Length: > 0 } music)
            engine.Host.RunInBackground(() => book.GetMusic(music));
    }

    public void Stop(uint playingId)
    {
        if (playing.Find(sound => sound.Id == playingId) is { } sound) sound.IsEnding = true;
    }

    /// <summary>Whether a sound of the event plays on the object.</summary>
    public bool IsPlaying(string eventName, SceneObject? on)
    {
        var eventId = Hash(eventName);
        return playing.Exists(sound => sound.EventId == eventId && sound.On == on && !sound.IsEnding);
    }

    public void SetParameter(string name, float value, SceneObject? on = null)
    {
        if (on == null) parameters[name] = value;
        else ownParameters[(on.InstanceId, name)] = value;
    }

    public float GetParameter(string name, SceneObject? on = null) =>
        FindParameter(name, on) ?? (name.StartsWith("Volume_", StringComparison.Ordinal) ? 0.8f : 0);

    float? FindParameter(string name, SceneObject? on) =>
        on != null && ownParameters.TryGetValue((on.InstanceId, name), out var own) ? own
        : parameters.TryGetValue(name, out var known) ? known : null;

    public string GetState(string group) => states.GetValueOrDefault(group, "None");
    public uint GetStateId(string group) => Hash(GetState(group));

    /// <summary>Music that follows the group changes over to the piece of the new value. Another strength of the same piece goes on where
    /// it is.</summary>
    public void SetState(string group, string value)
    {
        states[group] = value;
        foreach (var sound in playing.ToArray())
        {
            if (sound.IsEnding || sound.IsReplaced || !sound.Rule.IsMusic || sound.Rule.Follows != group
                || !sound.Rule.Values.TryGetValue(value, out var next) || next == sound.Sound) continue;
            sound.IsReplaced = true;
            var follower = new Playing(sound.Id, sound.EventId, sound.Rule, next, sound.On, 1) { Replaces = sound };
            playing.Add(follower);
            Begin(follower);
        }
    }

    public void SetSwitch(string group, string value, SceneObject on) => switches[(on.InstanceId, group)] = value;
    public string? GetSwitch(string group, SceneObject on) => switches.GetValueOrDefault((on.InstanceId, group));

    /// <summary>There is one bank, with all noises. What is needed before it is ready is made at once.</summary>
    public void LoadBank(string bank, Action<string>? onCompleted = null)
    {
        if (engine.Host.Sound != null) engine.Host.RunInBackground(book.MakeNoises);
        onCompleted?.Invoke("Loaded");
    }

    string? FindSound(SoundRule rule, SceneObject? on)
    {
        if (rule.Follows is not { } group) return rule.Music ?? rule.Patch;
        var value = (on == null ? null : GetSwitch(group, on))
            ?? FindParameter(group, on)?.ToString(CultureInfo.InvariantCulture) ?? GetState(group);
        return rule.Values.GetValueOrDefault(value) ?? rule.Music ?? rule.Patch;
    }

    float Tune(string? note)
    {
        if (note == null || playing.FindLast(sound => sound.Rule.Bus == "Music" && sound.Voice != 0 && !sound.IsEnding) is not { } music)
            return 1;
        return book.FindBass(music.Piece, engine.Host.Sound!.GetPlace(music.Voice)) is { } bass ? Synth.Tune(note, bass) : 1;
    }

    /// <summary>Music takes a moment to write down, so it begins when it is ready.</summary>
    void Begin(Playing sound)
    {
        if (engine.Host.Sound == null) return;
        if (!sound.Rule.IsMusic) sound.Samples = book.GetNoise(sound.Sound);
        else engine.Host.RunInBackground(() =>
        {
            sound.Calls = new Calls(book.GetCalls(sound.Piece));
            sound.Samples = book.GetMusic(sound.Sound);
        });
    }

    void FadeOut(string channel)
    {
        foreach (var sound in playing)
            if (sound.Rule.Channel == channel) sound.IsEnding = true;
    }

    void Step()
    {
        if (playing.Count == 0) return;
        var device = engine.Host.Sound;
        for (var i = playing.Count - 1; i >= 0; i--)
            if (!Continue(playing[i], device)) playing.RemoveAt(i);
    }

    /// <summary>False once the sound is over.</summary>
    bool Continue(Playing sound, ISoundDevice? device)
    {
        if (device == null) return sound.Rule.Loops && !sound.IsEnding && !sound.IsReplaced && sound.On is not { IsDestroyed: true };
        if (sound.On is { IsDestroyed: true }) sound.IsEnding = true;
        if (sound.Samples is not { } samples) return !sound.IsEnding;
        if (samples.Length == 0) return false;
        var isFading = sound.IsEnding && sound.Voice != 0;
        sound.Strength = Math.Clamp(
            sound.Strength + (isFading ? -FadePerSecond : sound.Rule.Channel != null ? FadePerSecond : 1000) * engine.Clock.RealDelta, 0,
            1);
        var volume = sound.Strength * sound.Volume * GetParameter("Volume_" + sound.Rule.Bus);
        if (sound.Voice == 0)
        {
            var after = 0;
            // Some may have been replaced before they began.
            for (var before = sound.Replaces; before != null; before = before.Replaces)
            {
                before.IsEnding = true;
                if (before.Piece == sound.Piece) after = before.Voice;
            }
            sound.Replaces = null;
            var place = sound.Rule.Resumes ? places.GetValueOrDefault(sound.Piece) : 0;
            sound.Voice = device.Play(samples, volume, sound.Pitch, sound.Rule.Loops, place, after, FindSide(sound.On));
        }
        else
        {
            var (swell, drift) = sound.Calls?.Air ?? (1, 1);
            device.Set(sound.Voice, volume * swell, sound.Pitch * drift);
        }
        sound.Calls?.Continue(device, engine.Clock.RealDelta, volume);
        if (sound.Voice != 0 && device.IsPlaying(sound.Voice) && !(isFading && sound.Strength <= 0)) return true;
        places[sound.Piece] = device.Stop(sound.Voice);
        sound.Calls?.Stop(device);
        return false;
    }

    /// <summary>What stands in the world is heard from where it stands.</summary>
    static float FindSide(SceneObject? on) =>
        on?.Transform is null or RectTransform ? 0 : Math.Clamp(on.Transform.Position.X * SidePerUnit, -FarthestSide, FarthestSide);

    sealed class Playing(uint id, uint eventId, SoundRule rule, string sound, SceneObject? on, float height)
    {
        public uint Id => id;
        public uint EventId => eventId;
        public SoundRule Rule => rule;
        public string Sound => sound;
        /// <summary>Without its strength.</summary>
        public string Piece { get; } = sound.Split('/')[0];
        public SceneObject? On => on;
        public float Pitch { get; } = rule.IsMusic ? height * Band.Rate / Synth.SamplesPerSecond : height;
        public float Volume { get; set; } = rule.Volume;
        public volatile short[]? Samples;
        public Calls? Calls { get; set; }
        public int Voice { get; set; }
        public float Strength { get; set; }
        public bool IsEnding { get; set; }
        /// <summary>Another one takes its place as soon as that is made.</summary>
        public bool IsReplaced { get; set; }
        public Playing? Replaces { get; set; }
    }
}
