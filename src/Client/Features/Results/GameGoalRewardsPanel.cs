using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What the goals of a battle have added to its score, the best first.</summary>
public sealed class GameGoalRewardsPanel : TransitionPanel, IListSource
{
    const float SlideSeconds = 0.2f, SecondsBetween = 0.1f;

    static readonly (Vector2, Vector2) place = (Vector2.Zero, Vector2.One);

    public required CanvasGroup CanvasGroup { get; init; }
    public required ListView Scroller { get; init; }
    public PuzzleGoalReward[] GoalRewards { get; private set; } = [];
    public bool HasGoals => GoalRewards.Length > 0;

    public static GameGoalRewardsPanel Create()
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var (show, hide) = Fade(group);
        var panel = new GameGoalRewardsPanel
        {
            CanvasGroup = group.CanvasGroup, Scroller = Kit.List(), ShowTransition = show, HideTransition = hide,
        };
        panel.Scroller.Spacing = 4;
        ((RectTransform)panel.Scroller.Transform).Stretch();
        _ = new SceneObject("Goals",
            new RectTransform()) { group, group.CanvasGroup, show, hide, panel, panel.Scroller.Object };
        return panel;
    }

    public void LoadData(IEnumerable<PuzzleGoalReward> goalRewards)
    {
        GoalRewards = [.. goalRewards.OrderBy(goal => goal.Reward == 0).ThenByDescending(goal => goal.Reward)
            .ThenBy(goal => goal.GoalType)];
        Scroller.Source = this;
    }

    public TaskHandle AnimateIn() => Engine.Tasks.Start(AnimateInAsync(), under: Object);

    IEnumerator<Wait> AnimateInAsync()
    {
        CanvasGroup.BlocksRaycasts = false;
        SetActive(true);
        // The list has its rows once it has been active for a frame.
        yield return Wait.NextFrame;
        Tween[] slides = [.. Scroller.ActiveCells.OfType<PuzzleGoalRewardCellView>().Select(SlideIn)];
        foreach (var slide in slides) yield return Wait.For(slide);
        CanvasGroup.BlocksRaycasts = true;
    }

    Tween SlideIn(PuzzleGoalRewardCellView cell, int index)
    {
        cell.AnimTransform.AnchorMin = new Vector2(1, 0);
        cell.AnimTransform.AnchorMax = new Vector2(2, 1);
        return Engine.Tweens.Start(
            cell.AnimTransform, Tweened.Anchors, place, SlideSeconds, new TweenOptions(Ease.SineOut, SecondsBetween * index));
    }

    public int GetNumberOfCells(ListView list) => GoalRewards.Length;
    public float GetCellViewSize(ListView list, int dataIndex) =>
        PuzzleGoalRewardCellView.Template.PrototypeComponent.Rectangle!.SizeDelta.Y;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var cell = list.TakeCell(PuzzleGoalRewardCellView.Template);
        cell.SetData(GoalRewards[dataIndex]);
        return cell;
    }
}
