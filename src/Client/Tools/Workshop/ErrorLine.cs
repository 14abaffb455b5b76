using System.Collections.Concurrent;
using System.Numerics;
using Ostrevan.EditorModule;

namespace Ostrevan.Client;

/// <summary>Shows what goes wrong while something is tried out, one message after the other, above everything else.</summary>
public sealed class ErrorLine : VyrnUIBehaviour
{
    const float DisplayTime = 8;
    const int MostWaiting = 20, MostLines = 3;

    readonly ConcurrentQueue<string> waiting = [];
    HeardLog? log;
    string shown = "";
    double end;
    bool staysUntilCleared;

    /// <summary>So many messages have come by now.</summary>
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

    public void Add(string message)
    {
        Count++;
        if (waiting.Count < MostWaiting) waiting.Enqueue(string.Join('\n', message.Trim().Split('\n').Take(MostLines)));
    }

    /// <summary>What was wrong before is mended, or will be told again.</summary>
    public void Clear()
    {
        waiting.Clear();
        (end, staysUntilCleared) = (0, false);
    }

    /// <summary>Whoever writes a script looks elsewhere: the last message waits for them.</summary>
    public void StayUntilCleared() => staysUntilCleared = true;

    protected override void OnCreated()
    {
        log = new HeardLog((type, message, _) =>
        {
            if (type is LogType.Error or LogType.Exception) Add(message);
        });
        Object.Add(GuiPanel.Create(new Vector2(0.5f, 1), Tell));
    }

    protected override void OnUpdate()
    {
        if (Engine.Clock.RealTime < end || staysUntilCleared && waiting.IsEmpty) return;
        shown = waiting.TryDequeue(out var next) ? next : "";
        if (shown != "") end = Engine.Clock.RealTime + DisplayTime;
    }

    void Tell()
    {
        if (shown == "") return;
        using var box = LayoutScopesUtility.Box();
        using (LayoutScopesUtility.ContentColor(Palette.Bad)) Gui.Label("Error", GuiStyle.Heading);
        Gui.Label(shown);
    }

    protected override void OnDestroyed()
    {
        log?.Dispose();
        base.OnDestroyed();
    }
}
