using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class AdventureNodeStepDataPanel
{
    const float Size = 124, IconSize = 68, ScoreIconSize = 24;

    [Template("PF_AdventureNodeStepUI")]
    static SceneObject Build()
    {
        AdventureNodeStepDataPanel panel = null!;
        var ground = new Image { KeepsAspect = true };
        var picture = Kit.Icon("SA_MenuIcons[battle]", IconSize);
        var button = new VyrnButton { Clicked = () => panel.OnButtonPressed() };
        Label title = Kit.Text("", FontSizes.Note, bold: true), cost = Kit.Text("", FontSizes.Note, bold: true),
            score = Kit.Text("", FontSizes.Note, bold: true);
        title.Wraps = false;
        cost.Wraps = false;
        score.Wraps = false;
        var scores = Kit.Row(4, Kit.Icon("SA_MenuIcons[battle]", ScoreIconSize), score);
        var tag = new SceneObject("Tag", new RectTransform())
        {
            Kit.Ornament("pill"), new HorizontalGroup { Padding = new Padding(18, 8), Spacing = 20, ChildAlignment = Anchor.MiddleCenter },
            title, scores, cost, new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred },
        };
        // Above the step it would cover the name of the place behind.
        ((RectTransform)tag.Placed(new Vector2(0.5f, 0), new Vector2(0, 6)).Transform).Pivot = new Vector2(0.5f, 1);
        var focus = Kit.Ornament("focus");
        focus.Enabled = false;
        button.StateChanged += (state, _) =>
        {
            focus.Enabled = state == SelectionState.Selected && Engine.Current.Navigator.IsInUse;
            if (focus.Enabled) panel.onFocused?.Invoke();
        };
        var icon = new TWResourceIcon { MainIcon = new TWImage { Image = picture } };
        picture.Object.Add(icon.MainIcon);
        picture.Object.Add(icon);
        panel = new AdventureNodeStepDataPanel
        {
            BackgroundImage = new TWImage { Image = ground }, Icon = icon, Button = button, TitleLabel = title, CostLabel = cost,
            ActiveGroup = tag, ScoreGroup = scores,
            EnemyGearScore = new EnemyGearScoreDisplay { ScoreText = score, DifficultyBackground = score },
            CompleteGroup = Kit.Icon("SA_CommonComponents[check]", 46).Object.Placed(new Vector2(1, 0), new Vector2(2, 12)),
            PreviewIcon = Kit.Icon("SA_MenuIcons[search]", 40).Object.Placed(new Vector2(1, 0), new Vector2(2, 12)),
        };
        var body = new SceneObject("Step", new RectTransform())
        {
            panel, button, panel.BackgroundImage, panel.EnemyGearScore, Kit.Stretched(ground),
            picture.Object.Placed(new Vector2(0.5f), new Vector2(0, 6)),
            Kit.Stretched(focus, -8), panel.ActiveGroup, panel.CompleteGroup, panel.PreviewIcon,
        };
        return body.Sized(Size, Size);
    }
}
