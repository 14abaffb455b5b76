using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Neighbours show alternating halves of one pattern.</summary>
public sealed class SimpleListItemCheckered : SimpleListItem
{
    public required RectTransform CheckeredPatternTransform { get; init; }
    public TWImage? BackgroundIcon { get; set; }

    public void SetData(ResourceChange? change, string? backgroundAddress)
    {
        if (backgroundAddress != null) BackgroundIcon?.SetImageAddress(backgroundAddress);
        SetData(change);
    }

    public override void SetData(ResourceChange? change, bool setSubLabelActive = false, bool useSmallBackgrounds = false,
        Member? member = null, string? overrideSpriteName = null)
    {
        base.SetData(change, setSubLabelActive, useSmallBackgrounds, member, overrideSpriteName);
        var isUpper = CellIndex % 2 == 0;
        CheckeredPatternTransform.AnchorMin = new Vector2(0, isUpper ? 0.5f : 0);
        CheckeredPatternTransform.AnchorMax = new Vector2(1, isUpper ? 1 : 0.5f);
    }
}
