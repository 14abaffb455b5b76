/*
 * Fills one group of the cheats menu with switches and numbers for drawing speed, battle loading
 * and profiling, and with ways to crash the game or the server. InitialiseCheats has to run before
 * they can be picked, and it brings the frame-rate counter back if its setting is on. That setting
 * and the size live in FpsCounter, while the FPSCounter object is built only when it is first
 * shown. The setters therefore write the setting and also update the object if there is one.
 */
using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>Measures how the game runs, and breaks it on purpose.</summary>
public static partial class ProfilingTools
{
    /// <summary>Above all menus.</summary>
    public const int OverlayOrder = 10_000;

    const string CheatGroup = "Performance", BenchmarkCheatGroup = "Benchmarks";

    /// <summary>
    /// Serves both as the label in the list and as the value CrashGame compares with, so the two
    /// cannot drift apart.
    /// </summary>
    const string EndAtOnce = "End at once";

    /// <summary>
    /// CrashGame tells only EndAtOnce apart, so any other option added here would also end in a
    /// NullReferenceException until it gets a branch of its own.
    /// </summary>
    static readonly string[] forceCrashOptions = [nameof(NullReferenceException), EndAtOnce];
    static readonly string[] serverCrashOptions = Enum.GetNames<ServerCrashType>();
    /// <summary>
    /// Enum.GetNames sorts by unsigned value, so SkipLast drops the name with the highest value. A
    /// new member with a still higher value would be dropped in its place.
    /// </summary>
    static readonly string[] hapticTypes = [.. Enum.GetNames<HapticFeedbackTypes>().SkipLast(1)];

    static Engine Engine => Engine.Current;

    public static void InitialiseCheats()
    {
        Add(new CheatDataToggle("Frame-rate counter", static () => FpsCounter.Show, ToggleFPSCounter));
        Add(new CheatDataNumber("Size of the counter", SetFPSCounterSize, static () => FpsCounter.Size));
        Add(new CheatDataNumber(
            "Render scale", SetResolutionScaler, static () => ResolutionScale, helpText: "In percent, for the world only."));
        Add(new CheatDataNumber(
            "Frames a second", SetTargetFPS, static () => Engine.Application.FrameRate, helpText: "-1 for the usual 60."));
        Add(new CheatDataNumber(
            "Extra battle load seconds", null, static () => BattleGameController.ExtraLoadSeconds, SetExtraBattleLoadTime,
            "Extends the loading screen duration when loading into battles."));
        Add(new CheatDataNumber(
            "Profile the first battle", RunAutoProfiler, 60, helpText: "For so many seconds. The server keeps the table."));
        Add(new CheatDataList(
            "Feel", TestHaptic, hapticTypes, 0, (type, explain) => explain("Tests a Haptic on device for type: " + type)));
        Add(new CheatData("Restart the game", StructureController.RestartGame));
        Add(new CheatDataList("Crash the game", CrashGame, forceCrashOptions, 0));
        Add(new CheatDataList("Crash the server", CrashServer, serverCrashOptions, 0));
        if (FpsCounter.Show) SetFPSCounterActive(true);

        static void Add(CheatData cheat) => CheatsMenu.AddCheat(CheatGroup, cheat);
    }

    // The frame-rate counter.

    public static void ToggleFPSCounter() => SetFPSCounterActive(!FpsCounter.Show);

    /// <summary>It stays when another scene is loaded.</summary>
    public static void SetFPSCounterActive(bool showFPSCounter)
    {
        if (!FPSCounter.Instance.Exists())
        {
            if (!showFPSCounter) return;
            // The lines after this block use FPSCounter.Instance without a check, so it has to be
            // set by the time Awaken returns.
            Engine.Scenes.Keep(new SceneObject(nameof(FPSCounter), new RectTransform())
            {
                new Canvas { Order = OverlayOrder }, new FPSCounter(),
            }.Awaken());
        }
        FpsCounter.Show = showFPSCounter;
        FPSCounter.Instance!.Object.SetActive(showFPSCounter);
        // A counter that was just built has not been given the chosen size, since
        // SetFPSCounterSize reaches only one that exists.
        FPSCounter.Instance.UpdateFontSize(FpsCounter.Size);
    }

    public static void SetFPSCounterSize(int fpsCounterSize)
    {
        FpsCounter.Size = fpsCounterSize;
        FPSCounter.Instance.IfExists()?.UpdateFontSize(fpsCounterSize);
    }

    // How much the game draws.

    public static void SetTargetFPS(int fps) => Engine.Application.FrameRate = fps;

    /// <summary>In percent.</summary>
    public static int ResolutionScale => (int)MathF.Round(RenderAfterTransparentPass.RenderScale * 100);

    /// <summary>It stays until another resolution is chosen.</summary>
    public static void SetResolutionScaler(int newSize)
    {
        DynamicResolution.DRMode = EResolutionScaleMode.Uninitialised;
        // The clamp keeps the scale above zero and at most full size: 75 gives 0.75, 0 gives 0.01
        // and 150 gives 1. ResolutionScale rounds on the way back, because a plain cast would cut
        // a product just under 75 down to 74.
        RenderAfterTransparentPass.RenderScale = Math.Clamp(newSize, 1, 100) * 0.01f;
    }

    // Battles for measuring.

    public static void SetExtraBattleLoadTime(int time) => BattleGameController.ExtraLoadSeconds = time;

    public static void RunAutoProfiler(int duration)
    {
        // The counter and the menu go first, so that neither is on screen when the run starts.
        // Nothing in this method shows the counter again.
        SetFPSCounterActive(false);
        CheatsMenu.Close();
        Engine.Tasks.Start(AutoProfile.RunAsync(duration));
    }

    // Faults and feelings on request.

    /// <summary>A fault that the game goes on after and reports, or an end without any goodbye.</summary>
    public static void CrashGame(string chosenOption)
    {
        const string reason = "A developer has asked for this fault.";
        // Logged first because neither way out of this method returns: FailFast ends the process
        // without running finally blocks, and every other option reaches the throw.
        Debug.Log($"Forcing Crash using Crash Category: {chosenOption}");
        if (chosenOption == EndAtOnce) Environment.FailFast(reason);
        throw new NullReferenceException(reason);
    }

    public static void CrashServer(string chosenOption)
    {
        // Parse throws on an unknown name, which the list cannot produce because it is made from
        // the same enum.
        var type = Enum.Parse<ServerCrashType>(chosenOption, ignoreCase: true);
        Debug.Log($"Forcing Server Crash using Server Crash Category: {chosenOption} ({type})");
        (StructureController.Inst?.NetClient?.PrimaryRoom as ClientRoom)?.Do_CheatCrashServer(type);
    }

    /// <summary>
    /// The names come from the enum, so they parse. Without a ControllerManager the argument is not
    /// even evaluated.
    /// </summary>
    public static void TestHaptic(string hapticTypeValue) =>
        ControllerManager.Inst?.SetHaptics(Enum.Parse<HapticFeedbackTypes>(hapticTypeValue));
}
