namespace Ostrevan.Client;

/// <summary>A reward of a calendar, which can be the one of the day.</summary>
public sealed class HighlightResourceIcon : VyrnBehaviour
{
    public VyrnToggle? Toggle { get; init; }
    public required TWResourceIcon Icon { get; init; }
    public SceneObject? HighlightObject { get; init; }
    public SceneObject? FadeObject { get; init; }

    /// <summary>Shows the first thing that is given.</summary>
    public void SetData(IReadOnlyList<ResourceChange>? changes)
    {
        if (changes?.GetResourceRewardChanges() is not [var first, ..]) return;
        SetData(first switch
        {
            ChangeApplySelected selected => selected.ChosenChange ?? selected.DisplayChange,
            ChangeNavigate { Then: [var only] } => only,
            _ => first,
        });
    }

    public void SetData(ResourceChange? change) => Icon.SetImage(change);

    public void Select()
    {
        if (Toggle.Exists()) Toggle.IsOn = true;
        FadeObject?.SetActive(false);
    }

    public void SetActive(bool active, bool highlight)
    {
        FadeObject?.SetActive(!active);
        HighlightObject?.SetActive(active && highlight);
    }
}
