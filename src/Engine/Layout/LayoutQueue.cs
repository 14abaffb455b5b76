namespace Tabletop;

/// <summary>The rectangles whose arrangement is out of date. Reading any size brings them up to date first.</summary>
public sealed class LayoutQueue
{
    internal LayoutQueue(FrameSteps steps) => steps.Add(FrameStep.Layout, Flush);

    public void MarkDirty(RectTransform rectangle) { }

    public void Flush() { }
}
