namespace Ostrevan.Client;

/// <summary>With how many pixels the world is drawn, as settings store it.</summary>
public enum EResolutionScaleMode { Uninitialised = -1, Dynamic, Native, Half, Low }

/// <summary>Keeps the game fluent: it draws the world with fewer pixels while frames take too long, and with more again where there
/// is time. The interface stays sharp.</summary>
public sealed class DynamicResolution : VyrnBehaviour
{
    const float Step = 0.05f, FirstInterval = 0.5f, LastInterval = 2, SecondsUntilReset = 2.5f, DenseScreen = 350;
    const int EaseInSteps = 8, UsualFrameRate = 60;

    /// <summary>By graphics quality. With still fewer pixels a figure's face is lost.</summary>
    static readonly float[] leastScales = [0.7f, 0.7f, 0.7f, 0.75f, 0.8f];

    static DynamicResolution? instance;

    /// <summary>The game at its usual pace, and while much moves.</summary>
    readonly Climb usual = new(), busy = new();
    EResolutionScaleMode applied = EResolutionScaleMode.Uninitialised;
    TaskHandle reset;
    int intervals;
    float secondsToNext, secondsBusy;

    public static EResolutionScaleMode DRMode { get; set; }

    /// <summary>Whether a third of the pixels would still be many.</summary>
    public static bool IsHighDPI => Engine.Screen.DotsPerInch * Engine.Screen.PixelsPerUnit >= DenseScreen;

    public float RollingAverageFPS { get; private set; }

    /// <summary>The share of the window's width and height that the world is drawn with. The interface stays sharp.</summary>
    public static float Scale
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ScaleChanged?.Invoke();
        }
    } = 1;

    public static event Action? ScaleChanged;

    /// <summary>Nobody sees more than the monitor shows.</summary>
    static int TargetFrameRate => Math.Min(
        Engine.Application.FrameRate > 0 ? Engine.Application.FrameRate : UsualFrameRate,
        SystemUtility.CurrentMonitor?.RefreshRate ?? int.MaxValue);

    /// <summary>The mode that the player has chosen, which is in force from now on.</summary>
    public static EResolutionScaleMode QueryDynamicResolutionMode() => DRMode = UserPreferences.Settings.ResolutionScaleMode switch
    {
        1 => EResolutionScaleMode.Native, 2 => EResolutionScaleMode.Half, 3 => EResolutionScaleMode.Low, _ => EResolutionScaleMode.Dynamic,
    };

    /// <summary>Another screen may be easier to draw: soon its limits are found anew.</summary>
    public static void ResetScaleLimit()
    {
        if (instance is not { } resolution) return;
        var reset = MecUtility.WaitForSeconds(SecondsUntilReset).Then(() => resolution.Reset(resolution.usual));
        resolution.reset = Engine.Tasks.StartSingle(reset, resolution.reset, under: resolution.Object);
    }

    public static void ResetScaleLimitHighFPS()
    {
        if (instance is not { } resolution) return;
        resolution.Reset(resolution.busy);
        // Whoever has just come was loaded in long frames, which tell nothing of those to come.
        resolution.RollingAverageFPS = TargetFrameRate;
        resolution.secondsBusy = 3;
    }

    /// <summary>Much is about to move, so the frame rate comes first for a while.</summary>
    public static void TriggerHighFPS(float duration = 2)
    {
        if (instance is not { } resolution) return;
        resolution.BeginIntervals();
        resolution.secondsBusy = duration;
        if (resolution.applied == EResolutionScaleMode.Dynamic && resolution.busy.Limit <= 1)
            Scale = MathF.Min(Scale, resolution.busy.Limit);
    }

    protected override void OnCreated()
    {
        instance = this;
        QueryDynamicResolutionMode();
        SettingsManager.OnSettingsChanged += OnSettingsChanged;
    }

    protected override void OnDestroyed()
    {
        SettingsManager.OnSettingsChanged -= OnSettingsChanged;
        if (instance == this) instance = null;
        Scale = 1;
        base.OnDestroyed();
    }

    protected override void OnUpdate()
    {
        ChooseFrameRate();
        if (applied != DRMode) Apply(DRMode);
        if (applied != EResolutionScaleMode.Dynamic || Engine.Clock.RealDelta <= 0) return;
        RollingAverageFPS += (1 / Engine.Clock.RealDelta - RollingAverageFPS) * 0.03f;
        secondsToNext -= Engine.Clock.RealDelta;
        if (secondsToNext > 0) return;
        intervals++;
        secondsToNext = SecondsOf(intervals);
        Scale = secondsBusy > 0 ? busy.Next(Scale, IsTooSlow, 2 * Step, LeastScale, busy.Limit)
            : usual.Next(Scale, IsTooSlow, Step, LeastScale, SystemUtility.IsVariableFrameRateEnabled ? busy.Limit : usual.Limit);
    }

    /// <summary>Without some patience, the clocks of desktop systems would look like slow frames.</summary>
    bool IsTooSlow => RollingAverageFPS < TargetFrameRate * 0.96f;

    static float LeastScale => leastScales[UserPreferences.Settings.GraphicsQualityIndex];

    /// <summary>Who wants to save power sees many frames only while much moves.</summary>
    void ChooseFrameRate()
    {
        var isBusy = secondsBusy > 0;
        if (isBusy) secondsBusy -= Engine.Clock.Delta;
        if (!SystemUtility.IsVariableFrameRateEnabled) return;
        var wanted = SystemUtility.GetCurrentFrameRate() switch
        {
            SystemUtility.FrameRateState.FPS_120 => isBusy ? 120 : 60,
            SystemUtility.FrameRateState.FPS_60 => isBusy ? 60 : 30,
            SystemUtility.FrameRateState.FPS_30 => isBusy ? 30 : 20,
            _ => Engine.Application.FrameRate,
        };
        if (wanted == Engine.Application.FrameRate) return;
        Engine.Application.FrameRate = wanted;
        // Frames that were to come seldom would look like slow ones.
        RollingAverageFPS = wanted;
    }

    void Apply(EResolutionScaleMode mode)
    {
        // Without a past the game counts as fluent.
        if (mode == EResolutionScaleMode.Dynamic) (RollingAverageFPS, secondsToNext) = (TargetFrameRate, FirstInterval);
        applied = mode;
        Scale = mode switch
        {
            EResolutionScaleMode.Native => 1,
            EResolutionScaleMode.Half => 0.5f,
            EResolutionScaleMode.Low => IsHighDPI ? 0.25f : 1 / 3f,
            _ => Scale,
        };
    }

    /// <summary>Another picture may be easier to draw, or harder.</summary>
    void OnSettingsChanged(bool isExpensive)
    {
        if (!isExpensive) return;
        Reset(usual);
        Reset(busy);
    }

    void Reset(Climb climb)
    {
        climb.Forget();
        BeginIntervals();
    }

    void BeginIntervals() => (intervals, secondsToNext) = (0, FirstInterval);

    static float SecondsOf(int interval) => float.Lerp(FirstInterval, LastInterval, Math.Min(interval / (float)EaseInSteps, 1));

    /// <summary>Remembers how high the scale could rise before frames took too long.</summary>
    sealed class Climb
    {
        const float None = 1.2f;

        float reached;

        public float Limit { get; private set; } = None;

        public void Forget() => (Limit, reached) = (None, 0);

        public float Next(float scale, bool isTooSlow, float stepDown, float least, float ceiling)
        {
            if (isTooSlow)
            {
                var lower = MathF.Max(scale - stepDown, least);
                if (reached > lower && Limit >= 1) Limit = lower;
                return lower;
            }
            var higher = scale + Step;
            if (higher >= ceiling) return scale;
            reached = MathF.Max(reached, higher);
            if (higher <= 1) return higher;
            Limit = 1;
            return 1;
        }
    }
}
