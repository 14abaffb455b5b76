namespace Tabletop;

/// <summary>Works the clay of figures on other threads, so that no frame waits for one: each appears, whole, as soon as it is
/// done.</summary>
public sealed class Sculptor
{
    /// <summary>Figures are read on other threads too.</summary>
    readonly Lock gate = new();
    readonly List<(Sculpture Sculpture, Task Work)> underWay = [];

    internal Sculptor(FrameSteps steps) => steps.Add(FrameStep.Arrivals, Deliver);

    /// <summary>Off where nobody looks on: sculpted parts then have no shape, and cost nothing.</summary>
    public bool IsAtWork { get; set; }

    /// <summary>Whether a figure is still to appear.</summary>
    public bool IsBusy => underWay.Count > 0;

    internal void Take(Sculpture sculpture)
    {
        if (!IsAtWork) return;
        lock (gate) underWay.Add((sculpture, Task.Run(sculpture.Work)));
    }

    void Deliver()
    {
        lock (gate) ShowFinished();
    }

    void ShowFinished()
    {
        for (var i = underWay.Count - 1; i >= 0; i--)
        {
            var (sculpture, work) = underWay[i];
            if (!work.IsCompleted) continue;
            underWay.RemoveAt(i);
            if (work.Exception?.InnerException is { } exception) Log.Error($"A figure cannot be sculpted: {exception.Message}", exception);
            sculpture.Show();
        }
    }
}
