namespace Ostrevan.Client;

/// <summary>How fast game time runs: the game's own speed times that of passing effects times that of developers.</summary>
public static class TimeManager
{
    static float gameSpeed = 1, effectSpeed = 1, developerSpeed = 1;
    static bool isApplied = true;

    public static float timeScale
    {
        get => gameSpeed;
        set => Set(ref gameSpeed, value);
    }

    /// <summary>For a moment that is held, such as a hard blow.</summary>
    public static float effectTimeScale
    {
        get => effectSpeed;
        set => Set(ref effectSpeed, value);
    }

    public static float debugTimeScale
    {
        get => developerSpeed;
        set => Set(ref developerSpeed, value);
    }

    /// <summary>Off, only the developers' speed counts.</summary>
    public static bool applyTimeScale
    {
        get => isApplied;
        set
        {
            isApplied = value;
            RefreshTimeScale();
        }
    }

    public static void ResetTimeScale()
    {
        timeScale = 1;
        effectTimeScale = 1;
    }

    static void Set(ref float speed, float value)
    {
        speed = value;
        RefreshTimeScale();
    }

    static void RefreshTimeScale()
    {
        var engine = Engine.Current;
        engine.Clock.Scale = (isApplied ? gameSpeed * effectSpeed : 1) * developerSpeed;
        engine.Audio.SetParameter("TimeScale", engine.Clock.Scale);
    }
}
