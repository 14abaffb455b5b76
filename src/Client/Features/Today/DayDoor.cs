using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A door of a week. What lies behind it is no secret: one decides by it whether to come back.</summary>
public sealed partial class DayDoor : VyrnBehaviour
{
    const float PopSeconds = 0.5f;

    public enum State { Taken, Missed, Today, Next, Later }

    public required Image Frame { get; init; }
    public required Label DayLabel { get; init; }
    public required TWResourceIcon Reward { get; init; }
    public required Label AmountLabel { get; init; }
    public required SceneObject AmountGroup { get; init; }
    public required SceneObject Standing { get; init; }
    public required SceneObject ClaimedIcon { get; init; }
    public required CanvasGroup RewardGroup { get; init; }
    public required GroupEffect Effect { get; init; }
    public required VyrnButton Button { get; init; }

    /// <summary>Of which the player reads below the doors.</summary>
    public required Image ChosenMark { get; init; }

    public State Shown { get; private set; }

    /// <param name="day">From 0.</param>
    public void SetData(int day, State state, bool isClaimed, ResourceChange? reward)
    {
        Shown = state;
        Reward.SetImage(reward);
        var amount = reward?.GetAmount(alwaysPositive: true) ?? 0;
        AmountGroup.SetActive(amount > 1 && state != State.Missed);
        AmountLabel.Text = amount.Localize();
        ClaimedIcon.SetActive(isClaimed);
        DayLabel.SetLocalizedText(
            state switch { State.Today => "[TODAY]", State.Next => "[NEXT_DAY]", State.Missed => "[MISSED]", _ => "[DAY_N]" }, day + 1);
        DayLabel.Object.SetActive(state != State.Taken);
        Dress(state);
    }

    public void ExplainReward() => Reward.ToolTipButton!.ShowTooltip();

    /// <summary>The mark of what was taken falls into its place.</summary>
    public void AnimateClaimedIcon()
    {
        ClaimedIcon.Transform.LocalScale = Vector3.Zero;
        ClaimedIcon.SetActive(true);
        Engine.Tweens.Start(ClaimedIcon.Transform, Tweened.LocalScale, Vector3.One, PopSeconds, new TweenOptions(Ease.BounceOut));
    }
}
