using System.Collections.Concurrent;
using System.Numerics;
using Ostrevan.EditorModule;

namespace Ostrevan.Client;

/// <summary>Shows what goes wrong while something is tried out, one message after the other, above everything else.</summary>
public sealed class ErrorLine : VyrnUIBehaviour
{
    const float DisplayTime = 8;
    const int MostWaiting = 20, MostLines = 3;

    readonly ConcurrentQueue<Message> waiting = [];
    HeardLog? log;
    Message? shown;
    double end;
    bool staysUntilCleared;

    /// <summary>So many faults have come by now; warnings are none.</summary>
    public int Count { get; private set; }

    /// <summary>It stays when another scene is loaded. There is one.</summary>
    public static ErrorLine Show()
    {
        if (Finding.FindFirst<ErrorLine>() is { } shown) return shown;
        var line = new ErrorLine();
        Engine.Scenes.Keep(new SceneObject(nameof(ErrorLine), new RectTransform().Stretch())
        {
            new Canvas { Order = ProfilingTools.OverlayOrder }, line,
        }.Awaken());
        return line;
    }

    /// <param name="displayTime">Seconds.</param>
    public void ShowError(string message, LogType logType = LogType.Error, float displayTime = DisplayTime)
    {
        if (IsFault(logType)) Count++;
        if (waiting.Count < MostWaiting)
            waiting.Enqueue(new Message(string.Join('\n', message.Trim().Split('\n').Take(MostLines)), logType, displayTime));
    }

    static bool IsFault(LogType type) => type is LogType.Error or LogType.Exception;

    /// <summary>What was wrong before is mended, or will be told again.</summary>
    public void Clear()
    {
        waiting.Clear();
        end = 0;
        staysUntilCleared = false;
    }

    /// <summary>Whoever writes a script looks elsewhere: the last message waits for them.</summary>
    public void StayUntilCleared() => staysUntilCleared = true;

    protected override void OnCreated()
    {
        log = new HeardLog((type, message, _) =>
        {
            if (IsFault(type) || type != LogType.Log && !staysUntilCleared) ShowError(message, type);
        });
        Object.Add(GuiPanel.Create(new Vector2(0.5f, 1), Tell));
    }

    protected override void OnUpdate()
    {
        if (Engine.Clock.RealTime < end || staysUntilCleared && waiting.IsEmpty) return;
        shown = waiting.TryDequeue(out var next) ? next : null;
        if (shown != null) end = Engine.Clock.RealTime + shown.Seconds;
    }

    void Tell()
    {
        if (shown == null) return;
        var color = IsFault(shown.Type) ? Palette.Bad : shown.Type == LogType.Warning ? Palette.Light : Color.White;
        using var box = LayoutScopesUtility.Box();
        using (LayoutScopesUtility.ContentColor(color)) Gui.Label(IsFault(shown.Type) ? "Error" : $"{shown.Type}", GuiStyle.Heading);
        Gui.Label(shown.Text);
    }

    sealed record Message(string Text, LogType Type, float Seconds);

    protected override void OnDestroyed()
    {
        log?.Dispose();
        base.OnDestroyed();
    }
}
