namespace Ostrevan.Client;

/// <summary>One frame to choose, with its name.</summary>
public sealed class PortraitFrameCellView : VyrnBehaviour
{
    const float FrameSize = 116, Width = 220;

    public required PortraitFrame PortraitFrame { get; init; }
    public required Label PortraitFrameName { get; init; }
    /// <summary>Shown on the frame in use.</summary>
    public required Image Mark { get; init; }

    public static PortraitFrameCellView Create(Action onPressed)
    {
        var button = Kit.NewButton();
        button.Clicked = onPressed;
        var frame = Kit.Icon("SA_MenuIcons[star]", FrameSize);
        var name = Kit.Note("");
        var mark = Kit.Stretched(Kit.Ornament("chosen"));
        name.Alignment = Anchor.MiddleCenter;
        name.Wraps = false;
        name.Shrinks = true;
        var view = new PortraitFrameCellView
        {
            PortraitFrame = new PortraitFrame { FrameImage = new TWImage { Image = frame } }, PortraitFrameName = name, Mark = mark,
        };
        var content = Kit.Column(6, frame.Object, name.Object);
        ((RectTransform)content.Transform).Stretch(8, 8, 8, 8);
        var body = Kit.Pressable("Frame", button, "row", content, mark.Object).Sized(width: Width);
        foreach (var part in new Component[] { view, view.PortraitFrame, view.PortraitFrame.FrameImage }) body.Add(part);
        return view;
    }

    public void SetPortraitFrameIndex(int index, bool selected)
    {
        PortraitFrame.SetFrame(index);
        PortraitFrameName.SetLocalizedText($"[PORTRAITFRAMESOWNED_{index:00}_NAME_SHORT]");
        Mark.Enabled = selected;
    }
}
