using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A goal of the battle: how well it was met, and what that adds or takes.</summary>
public sealed class PuzzleGoalRewardCellView : VyrnScrollListCellView
{
    const float Height = 60;

    public static Template<PuzzleGoalRewardCellView> Template { get; } = new("PuzzleGoalReward", () =>
    {
        var icon = new Image { KeepsAspect = true, RaycastTarget = false };
        var reward = Kit.Text("", bold: true, alignment: Anchor.MiddleRight);
        var mover = new RectTransform().Stretch();
        var cell = new PuzzleGoalRewardCellView
        {
            Icon = new TWImage { Image = icon }, GoalLabel = Kit.Text(""), RewardLabel = reward, AnimTransform = mover,
            ThemeController = new ThemedVisualTransitioner(),
        };
        var color = new ColorTransitioner
        {
            Targets = [reward],
            Colors =
            [
                new(VisualStateFlagType.Normal, Palette.Good, "success_positive"),
                new(VisualStateFlagType.Normal, Palette.Bad, "success_negative"), new(VisualStateFlagType.Normal, Palette.Quiet, "failed"),
            ],
        };
        cell.ThemeController.Targets.Add(color);
        var picture = new SceneObject("Icon", new RectTransform()) { icon }.Sized(40, 40);
        picture.SetActive(false);
        var line = new SceneObject("Line", mover)
        {
            Kit.Ornament("row"),
            new HorizontalGroup { FillsAcross = false, Padding = new Padding(16, 4), Spacing = 14, ChildAlignment = Anchor.MiddleLeft },
            picture, cell.GoalLabel.Object.Growing(), reward.Object,
        };
        _ = new SceneObject("PuzzleGoalReward",
            new RectTransform { SizeDelta = new Vector2(0, Height) }) { cell, cell.Icon, color, cell.ThemeController, line };
        return cell;
    });

    public required TWImage Icon { get; init; }
    public required Label GoalLabel { get; init; }
    public required Label RewardLabel { get; init; }
    public required ThemedVisualTransitioner ThemeController { get; init; }
    public required RectTransform AnimTransform { get; init; }

    public void SetData(PuzzleGoalReward goal)
    {
        Icon.SetImageAddress(AssetAddressUtility.GetPuzzleGoalIcon(goal.GoalType, failed: goal.Reward == 0));
        var isShare = goal.GoalType is PuzzleGoal.LifeRemaining or PuzzleGoal.ArmorRemaining or PuzzleGoal.ResistanceRemaining;
        var name = LocalizationManager.GetText($"[PUZZLEGOAL_{goal.GoalType.ToString().ToUpperInvariant()}]");
        GoalLabel.SetLocalizedText("[N:_N]", name, isShare ? "[PERCENT_N%]".Localize(goal.Score) : goal.Score.Localize());
        RewardLabel.Text = GetText(goal.Reward);
        ThemeController.SetVisualTheme(
            goal.Reward switch { > 0 => "success_positive", 0 => "failed", _ => "success_negative" }, instant: false);
    }

    /// <param name="reward">In per cent.</param>
    public static string GetText(int reward) => (reward >= 0 ? "[+PERCENT_N%]" : "[PERCENT_N%]").Localize(reward.Localize());
}
