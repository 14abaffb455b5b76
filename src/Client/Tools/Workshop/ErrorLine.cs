using System.Collections.Concurrent;
using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows what goes wrong while something is tried out, one message after the other, above everything else.</summary>
public sealed class ErrorLine : VyrnUIBehaviour
{
    const float DisplayTime = 8;
    const int MostWaiting = 20, MostLines = 3;

    readonly ConcurrentQueue<string> waiting = [];
    readonly Label text = Kit.Text("", FontSizes.Note, Palette.Bad);
    readonly SceneObject panel;
    HeardLog? log;
    double end;

    ErrorLine()
    {
        panel = Kit.Inset(text).Placed(new Vector2(0.5f, 1));
        panel.Add(new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred });
        panel.SetActive(false);
    }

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

    protected override void OnCreated()
    {
        log = new HeardLog((type, message, _) =>
        {
            if (type is LogType.Error or LogType.Exception) Add(message);
        });
        Object.Add(panel);
    }

    protected override void OnUpdate()
    {
        if (Engine.Clock.RealTime < end) return;
        text.Text = waiting.TryDequeue(out var next) ? next : "";
        panel.SetActive(text.Text != "");
        if (panel.ActiveSelf) end = Engine.Clock.RealTime + DisplayTime;
    }

    protected override void OnDestroyed()
    {
        log?.Dispose();
        base.OnDestroyed();
    }
}
