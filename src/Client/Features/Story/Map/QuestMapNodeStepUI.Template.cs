using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class QuestMapNodeStepUI
{
    const float Size = 138, IconSize = 76, LevelSize = 50, SignSize = 46;

    [Template("StoryMap/PF_QuestMapNodeStep")]
    static SceneObject Build()
    {
        QuestMapNodeStepUI step = null!;
        var ground = new Image { KeepsAspect = true };
        var button = (VyrnButton)Kit.NewButton();
        button.Clicked = () => step.OnButtonPressed();
        (Image quiet, Image current) = (Kit.Icon("SA_MenuIcons[battle]", IconSize), Kit.Icon("SA_MenuIcons[battle]", IconSize));
        Label title = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter),
            level = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
        title.Wraps = false;
        var levelGroup = new SceneObject("Level",
            new RectTransform()) { Kit.Ornament("pill"), new HorizontalGroup { ChildAlignment = Anchor.MiddleCenter }, level };
        var name = new SceneObject("Title", new RectTransform())
        {
            Kit.Ornament("pill"), new HorizontalGroup { Padding = new Padding(18, 8), ChildAlignment = Anchor.MiddleCenter }, title,
            new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred },
        };
        var focus = Kit.Ornament("focus");
        focus.Enabled = false;
        button.StateChanged += (state, _) => focus.Enabled = state == SelectionState.Selected && Engine.Current.Navigator.IsInUse;
        levelGroup.Place(new Vector2(1, 0), 10, 18, LevelSize, LevelSize);
        var difficulty = EnemyDifficultyBadge.CreateSign(SignSize);
        difficulty.Object.Place(new Vector2(1, 0), 12, 18 + LevelSize, SignSize, SignSize);
        name.StandOn(new Vector2(0.5f, 1), new Vector2(0, 2));
        step = new QuestMapNodeStepUI
        {
            BackgroundImage = new TWImage { Image = ground }, BaseIcon = Show(quiet), ActiveIcon = Show(current), Button = button,
            TitleLabel = title, LevelText = level, EnemyLevelGroup = levelGroup,
            ActiveGroup = Group("Current", current, Kit.Stretched(focus, -8).Object, levelGroup, difficulty.Object, name),
            InactiveGroup = Group("Other", quiet),
            CompleteGroup = Group("Done", Kit.Icon("SA_CommonComponents[check]", 48).Object.Placed(new Vector2(1, 0), new Vector2(2, 12))),
            EnemyDifficulty = difficulty,
        };
        var body = new SceneObject("Step", new RectTransform())
        {
            step, button, step.BackgroundImage, Kit.Stretched(ground), step.InactiveGroup, step.ActiveGroup, step.CompleteGroup,
        };
        return body.Sized(Size, Size);
    }

    static TWResourceIcon Show(Image image)
    {
        var icon = new TWResourceIcon { MainIcon = new TWImage { Image = image } };
        image.Object.Add(icon.MainIcon);
        image.Object.Add(icon);
        return icon;
    }

    static SceneObject Group(string name, SceneObject icon, params SceneObject[] more) =>
        new(name, new RectTransform().Stretch()) { icon.Placed(new Vector2(0.5f), new Vector2(0, 6)), more };
}
