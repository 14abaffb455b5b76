namespace Ostrevan.Client;

/// <summary>All sounds, by name. While the game has no focus only music, ambience and idle sounds begin.</summary>
public sealed partial class AudioManager : VyrnBehaviour
{
    const int MaxConcurrentEvents = 15;

    static readonly string[] audibleUnfocused = ["MUS_", "ENV_", "_Idle"];
    static AudioManager? instance;

    public static int enemyCount { get; set; }
    public static int enemyRemain { get; set; }
    public static float playerHealth { get; set; }
    public static float enemyHealth { get; set; }
    public static bool isMenuPlaying { get; set; }
    public static bool isBattlePlaying { get; set; }

    static AudioSystem Audio => Engine.Current.Audio;

    /// <param name="emitter">None for the manager itself.</param>
    /// <returns>The playing id; 0 when nothing was posted.</returns>
    public static uint PostEvent(string eventName, SceneObject? emitter = null, bool forceOneInstance = false)
    {
        emitter ??= instance?.Object;
        if (forceOneInstance && IsPlaying(eventName, emitter)) return 0;
        var isHeard = Engine.Current.Application.HasFocus
            || Array.Exists(audibleUnfocused, part => eventName.Contains(part, StringComparison.Ordinal));
        return isHeard ? Audio.Post(eventName, emitter) : 0;
    }

    public static bool IsPlaying(string eventName, SceneObject? emitter = null)
    {
        if (emitter == null)
        {
            emitter = instance?.Object;
            Debug.Log("AudioManager.IsPlaying was asked about its own object; the answer may not be accurate.");
        }
        Span<(uint Id, uint EventId)> playing = stackalloc (uint, uint)[MaxConcurrentEvents];
        var count = Audio.GetPlaying(emitter, playing);
        if (count > playing.Length)
            Debug.LogError(
                $"AudioManager.IsPlaying tried to check more events than playingIDArray can hold ({count} vs "
                + $"{playing.Length}), result is likely inaccurate!");
        var eventId = AudioSystem.Hash(eventName);
        foreach (var sound in playing[..Math.Min(count, playing.Length)])
            if (sound.EventId == eventId) return true;
        return false;
    }

    public static void StopPlayingID(uint playingId) => Audio.Stop(playingId);
    public static void SetVolume(string audioBus, float volume) => Audio.SetParameter("Volume_" + audioBus, volume);
    public static void SetState(string group, string value) => Audio.SetState(group, value);

    public static void SetGameState(string newGameState)
    {
        switch (newGameState)
        {
            case "WorldMap": PostEvent("ENV_Map_Start"); break;
            case "MainMenu": PostEvent("ENV_Map_Stop"); break;
            case "Menu":
                if (!isMenuPlaying) StartMenuMusic();
                newGameState = "MainMenu";
                break;
        }
        SetState("CurrentGameState", newGameState);
    }

    /// <summary>The music grows with the share of enemies that are dead.</summary>
    public static void UpdateBattleProgress()
    {
        // Without enemies this is no number, and the last value holds.
        var progress = 1 - (float)enemyRemain / enemyCount;
        SetState("BattleIntensity", progress < 0.3f ? "Intensity_01" : progress < 0.6f ? "Intensity_02" : "Intensity_03");
    }

    public static void SetAudioEnvironment(int environmentId)
    {
        var name = FormattableString.Invariant($"ENV_{environmentId:0000}");
        if (Audio.GetStateId("Environment") == AudioSystem.Hash(name)) return;
        SetState("Environment", name);
        if (IsPlaying("ENV_Local_Start")) return;
        PostEvent("ENV_Local_Start");
        Debug.Log("Environment audio started");
    }

    /// <param name="battleType">The music event.</param>
    public static void StartBattle(string battleType)
    {
        if (isBattlePlaying) return;
        UpdateBattleProgress();
        PostEvent(battleType);
        (isMenuPlaying, isBattlePlaying) = (false, true);
    }

    protected override void OnStarted()
    {
        instance = this;
        LoadBank("Core");
    }

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
        // Its sounds end with it, and the next one begins anew.
        (isMenuPlaying, isBattlePlaying) = (false, false);
        SetState("Environment", "None");
        base.OnDestroyed();
    }

    static void StartMenuMusic()
    {
        PostEvent("MUS_Menu_Play");
        UpdateBattleProgress();
        (isMenuPlaying, isBattlePlaying) = (true, false);
    }
}
