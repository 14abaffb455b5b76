using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows one group of goals after another. Each comes in from the side, and begins at its top.</summary>
sealed class GoalGroupList<T> : VyrnBehaviour
{
    const float Way = 0.06f;

    readonly MenuTransition arrival;
    string? shown;

    public GoalGroupList(Func<ItemRow<T>> createRow)
    {
        List = Kit.List("[GOALS_NONE]", createRow);
        var page = new SceneObject("Group", new RectTransform().Stretch()) { Kit.Stretched(List).Object };
        (var show, _) = SlideAndFadeMenuTransition.AddTo(page, new Vector2(Way, 0));
        show.CanDisableIfNoAlpha = false;
        arrival = show;
        _ = new SceneObject("Goals", new RectTransform()) { this, page }.Growing();
    }

    public ItemList<T> List { get; }

    /// <summary>The group that is shown already stays where it stands.</summary>
    public void Show(string group, IReadOnlyList<T> goals)
    {
        if (shown != null && shown != group)
        {
            List.View.JumpTo(0, viewShare: 0, cellShare: 0);
            arrival.BeginTransition();
        }
        shown = group;
        List.Items = goals;
    }
}
