namespace Ostrevan.Client;

public partial class ProgressBar
{
    /// <param name="fill">The picture of the filled part.</param>
    /// <param name="isTold">Whether value and maximum stand on it.</param>
    public static ProgressBar Create(string fill, float width = 0, float height = 30, bool isTold = false) =>
        Dress(new ProgressBar(), fill, width, height, isTold);

    /// <inheritdoc cref="Create(string, float, float, bool)"/>
    protected static T Dress<T>(T bar, string fill, float width, float height, bool isTold = false) where T : ProgressBar
    {
        bar.FillMethod = FillType.HorizontalAnchor;
        bar.ImageProgress = Kit.Ornament(fill);
        var place = Kit.Bar(bar.ImageProgress).Sized(width, height);
        place.Add(bar);
        if (isTold) place.Add((bar.TextValue = CreateText()).Object);
        return bar;
    }

    /// <summary>To be read on the fill as well as beside it.</summary>
    protected static Label CreateText(string words = "")
    {
        var text = Kit.Text(words, FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
        text.Look = new TextLook(Outline: 4, OutlineColor: Palette.Night);
        text.Wraps = false;
        ((RectTransform)text.Transform).Stretch(8, 0, 8, 0);
        return text;
    }
}
