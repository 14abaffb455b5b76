/*
 * Splits one value over up to four segments, each drawn by one or more pictures. OnCreated gathers
 * the segments that have pictures, and SetValue turns the value into a share of the whole and has
 * ShowSegments fill the pictures. The effects at the end of the fill are then moved to the one
 * segment in which the share falls. Until OnCreated has run there are no segments, and SetValue
 * does nothing.
 */
using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A bar of several segments that fill one after the other. A segment may have several pictures.</summary>
public sealed class MultipartProgressBar : ProgressBar
{
    public IReadOnlyList<Image> Segment1Images { get; init; } = [];
    public IReadOnlyList<Image> Segment2Images { get; init; } = [];
    public IReadOnlyList<Image> Segment3Images { get; init; } = [];
    public IReadOnlyList<Image> Segment4Images { get; init; } = [];
    /// <summary>One for each picture of a segment; it follows the end of the fill while that moves.</summary>
    public IReadOnlyList<SceneObject> EndOfBarEffects { get; init; } = [];

    public IReadOnlyList<Image>[] ProgressBarImages { get; private set; } = [];
    public float SegmentAmount { get; private set; } = 1;

    protected override void OnCreated()
    {
        // Segments without pictures are dropped, so three filled lists give three equal parts of a
        // third each.
        ProgressBarImages = [
            .. new[] { Segment1Images, Segment2Images, Segment3Images, Segment4Images }.Where(segment => segment.Count > 0)];
        if (ProgressBarImages.Length > 0) SegmentAmount = 1f / ProgressBarImages.Length;
    }

    public override void SetValue(float value, bool updating, Action<float, float>? onValueUpdate)
    {
        if (ProgressBarImages.Length == 0) return;
        Take(value, updating);
        if (FillMethod == FillType.FillImage)
            ShowSegments(ReverseValue ? 1 - ShareOf(value, MaxValue) : ShareOf(value, MaxValue), updating);
        // The listener gets the value as it came in, not the mirrored share.
        onValueUpdate?.Invoke(value, MaxValue);
    }

    void ShowSegments(float share, bool updating)
    {
        var color = ProgressGradient?.At(share) ?? Color.White;
        // With four segments a share of 0.6 falls in index 2; the limit keeps a full share of 1 in
        // the last segment instead of one past it.
        var current = Math.Min((int)(share / SegmentAmount), ProgressBarImages.Length - 1);
        for (var i = 0; i < ProgressBarImages.Length; i++)
        {
            // For 0.6 of four segments this is (0.6 - 0.5) / 0.25 = 0.4. Segments before the
            // current one are full and those after it empty, or the other way round with
            // ReverseValue.
            var amount = i == current ? (share - SegmentAmount * current) / SegmentAmount : i < current != ReverseValue ? 1 : 0;
            foreach (var image in ProgressBarImages[i])
            {
                image.FillAmount = amount;
                if (UpdateColourWithProgress) image.Color = color;
            }
        }
        var images = ProgressBarImages[current];
        // Effects and pictures are paired by index, and whichever list is longer has its rest left
        // alone.
        for (var i = 0; i < Math.Min(images.Count, EndOfBarEffects.Count); i++) PlaceEffect(EndOfBarEffects[i], images[i], updating);
    }

    static void PlaceEffect(SceneObject effect, Image image, bool updating)
    {
        // Particles still in the air are removed before the effect is switched off.
        if (!updating) foreach (var particles in effect.GetComponentsInChildren<ParticleSystem>(includeInactive: true)) particles.Clear();
        effect.SetActive(updating);
        if (image.FillMethod == Tabletop.FillMethod.Radial) return;
        var area = image.Rectangle!.Rect;
        var share = image.FillsFromEnd ? 1 - image.FillAmount : image.FillAmount;
        // An area from -50 with a width of 100 and a fill of 0.25 puts the effect at -25, or at 25
        // when filled from the end. The position is local, so effect and picture need the same
        // parent space.
        effect.Transform.LocalPosition = image.Transform.LocalPosition + (image.FillMethod == Tabletop.FillMethod.Horizontal
            ? new Vector3(area.X + area.Width * share, 0, 0)
            : new Vector3(0, area.Y + area.Height * share, 0));
    }
}
