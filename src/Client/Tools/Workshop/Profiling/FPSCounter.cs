using System.Globalization;
using System.Numerics;
using Ostrevan.EditorModule;

namespace Ostrevan.Client;

/// <summary>Tells developers in a corner how fast the game draws. The first one stays.</summary>
public sealed class FPSCounter : VyrnUIBehaviour
{
    const float BadThreshold = 15, AverageThreshold = 29, RollingShare = 0.03f;
    const double FirstReset = 5, ResetPeriod = 15, DisplayPeriod = 0.1;

    static readonly Color good = new(0, 1, 0), average = Color.Parse("FFEB04"), bad = new(1, 0, 0);

    double timePassed, nextReset = FirstReset, nextDisplay;
    string displayText = "";
    GuiStyle style = GuiStyle.Label;

    public static FPSCounter? Instance { get; private set; }

    public float CurrentFPS { get; private set; }
    public float RollingAverageFPS { get; private set; }
    public float MinFPS { get; private set; } = float.MaxValue;
    public float MaxFPS { get; private set; } = float.MinValue;

    public void UpdateFontSize(int newFontSize) => style = GuiStyle.Label with { Size = newFontSize };

    public static Color GetColorForFPS(float checkFPS) => checkFPS < BadThreshold ? bad : checkFPS < AverageThreshold ? average : good;

    protected override void OnCreated()
    {
        if (Instance.Exists())
        {
            Object.Destroy();
            return;
        }
        Instance = this;
        Object.Add(GuiPanel.Create(Vector2.One, Tell));
    }

    void Tell()
    {
        using var box = LayoutScopesUtility.Box();
        Gui.Label(displayText, style);
    }

    protected override void OnUpdate()
    {
        var delta = Engine.Clock.RealDelta;
        if (delta <= 0) return;
        timePassed += delta;
        if (nextReset <= timePassed) (MaxFPS, MinFPS, nextReset) = (float.MinValue, float.MaxValue, timePassed + ResetPeriod);
        CurrentFPS = 1 / delta;
        RollingAverageFPS += (CurrentFPS - RollingAverageFPS) * RollingShare;
        MinFPS = MathF.Min(MinFPS, CurrentFPS);
        MaxFPS = MathF.Max(MaxFPS, CurrentFPS);
        if (timePassed < nextDisplay) return;
        nextDisplay = timePassed + DisplayPeriod;
        displayText = Line("Cur", CurrentFPS) + Line("Avg", RollingAverageFPS) + ResolutionScale + Line("Min", MinFPS)
            + Line("Max", MaxFPS).TrimEnd();
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
        base.OnDestroyed();
    }

    static string ResolutionScale => string.Create(
        CultureInfo.InvariantCulture, $"Res Scale = {RenderAfterTransparentPass.RenderScale:0.00}\n");

    static string Line(string name, float fps) => string.Create(
        CultureInfo.InvariantCulture,
        $"{name} FPS = {TextUtility.ColorString(GetColorForFPS(fps), fps.ToString("0.00", CultureInfo.InvariantCulture))} "
        + $"({1000 / fps:0.0}ms)\n");
}
