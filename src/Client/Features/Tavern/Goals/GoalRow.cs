using System.Numerics;

namespace Ostrevan.Client;

/// <summary>One goal: how far it is, and what it brings.</summary>
sealed class GoalRow : ItemRow<TaskResource>
{
    const float IconSize = 56, BarHeight = 28, RewardsWidth = 310, ActionWidth = 220, TextHeight = 44;

    readonly TWImage icon = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly Label text = Kit.Text(""), count = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter),
        rewards = Kit.Text("", bold: true);
    readonly ProgressBar bar = ProgressBar.Create("bar_brass");
    readonly Button collect;
    readonly SceneObject check = Kit.Icon("SA_CommonComponents[check]", 44).Object;

    public GoalRow()
    {
        TellAgain = Kit.IconButton("SA_MenuIcons[letter]", () =>
        {
            Item.UpdateAchievement();
            Show(Item);
        }, IconSize);
        check.Add(TellAgain.Object.Placed(new Vector2(1, 0.5f), new Vector2(IconSize + 12, 0)));
        collect = Kit.CallToAction("[BOUNTY_COLLECT]", () => Collect!(Item, rewards.Rectangle!.GetWorldArea()));
        count.Look = new TextLook(Outline: 4, OutlineColor: Palette.Night);
        bar.Object.Add(Kit.Stretched(count).Object);
        text.MinimumSize = 14;
        rewards.Wraps = false;
        var picture = new SceneObject("Icon", new RectTransform()) { icon, icon.Image! }.Sized(IconSize, IconSize);
        Kit.ListRow(
            this, picture, Kit.Column(4, text.Object.Tall(TextHeight), Kit.Row(
                20, bar.Object.Tall(BarHeight).Growing(), rewards.Object.Sized(RewardsWidth))).Growing(),
            Kit.Row(0, collect.Object, check).Sized(ActionWidth));
    }

    public required Func<TaskResource, State?> Describe { get; init; }

    /// <summary>Beside the mark of an achievement, for a platform that has not heard of it.</summary>
    public Button TellAgain { get; }

    /// <summary>With the place that the rewards come from.</summary>
    public required Action<TaskResource, Rect> Collect { get; init; }

    /// <param name="IsFirst">In the list: only one button is green.</param>
    public sealed record State(TaskData Task, bool CanCollect, bool IsFirst, string Text, string Icon, string Rewards);

    protected override void Show(TaskResource goal)
    {
        if (Describe(goal) is not { Task: var task } state) return;
        icon.SetImageAddress(state.Icon);
        TellAgain.Object.SetActive(AchievementManager.Inst?.GetAchievementByInGameID((int)task.AchievementId) is { Achieved: false });
        (text.Text, rewards.Text) = (state.Text, state.Rewards);
        var done = goal.Completed ? task.Amount : Math.Min(goal.Count, task.Amount);
        bar.Initialise(done, task.Amount);
        count.SetLocalizedText("[BOUNTY_PROGRESS_N_N]", done.Localize(), task.Amount.Localize());
        collect.Object.SetActive(state.CanCollect);
        collect.SetCallToAction(state.IsFirst);
        check.SetActive(goal.Collected && !state.CanCollect);
    }
}
