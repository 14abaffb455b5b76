using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Frames side by side.</summary>
public sealed class PortraitFrameRowCellView : VyrnScrollListCellView
{
    public const float Height = 196;
    const int FrameCount = 3;

    public static readonly Template<PortraitFrameRowCellView> Template = new("PF_PortraitFrameRow", Build);

    int[] frameIndexes = [];

    public required PortraitFrameCellView[] DisplayedFrames { get; init; }
    public Action<int>? SelectFrameAction { get; set; }

    static PortraitFrameRowCellView Build()
    {
        PortraitFrameRowCellView? row = null;
        row = new PortraitFrameRowCellView
        {
            DisplayedFrames = [.. Enumerable.Range(0, FrameCount)
                .Select(place => PortraitFrameCellView.Create(() => row!.OnButtonFrameSelected(place)))],
        };
        _ = new SceneObject("Row", new RectTransform { SizeDelta = new Vector2(0, Height) })
        {
            row, new HorizontalGroup { Spacing = 12, ChildAlignment = Anchor.MiddleCenter, Padding = new Padding(6, 8) },
            row.DisplayedFrames.Select(frame => frame.Object).ToArray(),
        };
        return row;
    }

    public void SetData(int[] frames, int selectedFrame)
    {
        frameIndexes = frames;
        foreach (var (place, view) in DisplayedFrames.Index())
        {
            view.Object.SetActive(place < frames.Length);
            if (place < frames.Length) view.SetPortraitFrameIndex(frames[place], frames[place] == selectedFrame);
        }
    }

    public void OnButtonFrameSelected(int place)
    {
        if (place < frameIndexes.Length) SelectFrameAction?.Invoke(frameIndexes[place]);
    }
}
