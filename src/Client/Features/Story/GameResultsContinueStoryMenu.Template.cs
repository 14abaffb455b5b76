using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class GameResultsContinueStoryMenu
{
    const float PreviewHeight = 190, TileHeight = 118, BadgeSize = 60, ContinueWidth = 300, SignSize = 40,
        ScoreWidth = 190, ScoreHeight = 130;

    [Template(AssetAddressConstants.Menu_GameResults_ContinueStory)]
    static SceneObject Build()
    {
        GameResultsContinueStoryMenu menu = null!;
        var go = BuildContinue(() => menu.OnButtonContinueStory());
        var place = new Image { RaycastTarget = false };
        var face = new Image { KeepsAspect = true, RaycastTarget = false };
        var rank = Kit.Text("", color: Palette.Light, bold: true);
        var badge = EnemyDifficultyBadge.Create(BadgeSize, rank);
        Label score = Kit.Text("", bold: true), difficulty = Kit.Text("", bold: true);
        var gear = AnchorGearButton.Create(() => menu.OnButtonReviewGear());
        ControllerIcon.Mark(gear.Object, ControllerIconMapper.ControllerButton.West);
        menu = new GameResultsContinueStoryMenu
        {
            MenuReplaceType = ReplaceType.PopOver, InitialSelection = go.Rectangle, ContinueButton = go,
            ContinueTextLabel = go.Object.GetComponentInChildren<Label>(includeInactive: true)!,
            ContinueSubTextLabel = Kit.Text("", alignment: Anchor.MiddleCenter), NextBattleTestLabel = Kit.Heading("[NEXT_BATTLE]"),
            EnvironmentBackground = new TWImage { Image = place }, EnemyPortrait = new TWImage { Image = face },
            EnemyName = Kit.Text("", FontSizes.Heading, bold: true), EnemyDifficultyBadge = badge,
            EnemyGearScoreDisplay = new EnemyGearScoreDisplay
            {
                ScoreText = score, DifficultyText = difficulty, ToolTipAnchorPoint = Anchor.LowerRight,
            },
            NextBattleGroup = new SceneObject("NextBattle", new RectTransform()), AnchorGearButton = gear,
            AnchorHeroButton = AnchorHeroButton.Create(TileHeight, () => menu.ButtonReturnToAnchor()),
        };
        // The place behind it may be as light as the letters.
        menu.EnemyName.Look = rank.Look = new TextLook(Outline: 5, OutlineColor: Palette.Night);
        menu.Offer.Changed = menu.RefreshGearScore;
        menu.StoryHandler = new StoryHandler { ParentMenu = menu, CanProgressStoryFromMenu = false };
        foreach (var part in (Component[])[
            Kit.Ornament("slot"),
            new HorizontalGroup { FillsAcross = false, Padding = new Padding(24, 16), Spacing = 24, ChildAlignment = Anchor.MiddleCenter },
            menu.EnvironmentBackground, menu.EnemyGearScoreDisplay, menu.EnemyPortrait]) menu.NextBattleGroup.Add(part);
        var picture = new SceneObject("Place",
            new RectTransform().Stretch(6, 6, 6, 6)) { place, new LayoutElement { IgnoresLayout = true } };
        picture.SetActive(false);
        var enemy = new SceneObject("Enemy", new RectTransform()) { Kit.Stretched(face), badge.Object.Placed(Vector2.Zero) }.Sized(
            PreviewHeight - 40, PreviewHeight - 40);
        foreach (var part in (SceneObject[])[
            picture, enemy, Left(menu.EnemyName, rank).Growing(),
            BuildScore(menu.EnemyGearScoreDisplay, score, difficulty)]) menu.NextBattleGroup.Add(part);
        var panel = ResultFrame.Build(
            menu.NextBattleTestLabel, menu.ContinueSubTextLabel, menu.Missed.Row, menu.Offer.Build(go),
            menu.NextBattleGroup.Sized(height: PreviewHeight),
            Kit.Row(18, menu.AnchorHeroButton, gear.Object.Growing()), Kit.Row(Kit.Button("[HOME]", () => menu.OnButtonHome()), go));
        panel.Add(menu.StoryHandler);
        return Kit.Menu(menu, panel);
    }

    /// <summary>Its sign tells what comes next.</summary>
    static VyrnButton BuildContinue(Action onClick)
    {
        var button = (VyrnButton)Kit.CallToAction("[CONTINUE]", onClick);
        var sign = Kit.Icon("SA_MenuIcons[next]", SignSize);
        var signs = new SpriteTransitioner
        {
            Targets = [sign], Sprites =
            [
                new(VisualStateFlagType.None, Kit.Sprite("SA_MenuIcons[next]")), Sign(ChapterPartQuestData.StepType.Battle, "battle"),
                Sign(ChapterPartQuestData.StepType.Conversation, "chat"), Sign(ChapterPartQuestData.StepType.Reward, "gift"),
                Sign(ChapterPartQuestData.StepType.BattleStoryCacheMiniDungeon, "chest"),
                Sign(ChapterPartQuestData.StepType.BattleStoryCacheDungeon, "chest"),
            ],
        };
        foreach (var part in (Component[])[signs, new SelectableVisualController { Source = button, Targets = [signs] }])
            button.Object.Add(part);
        button.Object.Sized(ContinueWidth).Add(sign.Object.Placed(new Vector2(0, 0.5f), new Vector2(22, 0)));
        return button;

        static VisualThemeData<Sprite?> Sign(ChapterPartQuestData.StepType step, string icon) =>
            new(VisualStateFlagType.None, Kit.Sprite($"SA_MenuIcons[{icon}]"), $"{step}");
    }

    static SceneObject BuildScore(EnemyGearScoreDisplay display, Label score, Label difficulty)
    {
        var column = Left(Kit.Note("[GEAR_SCORE]"), score, difficulty);
        ((RectTransform)column.Transform).Stretch(18, 10, 18, 10);
        return Kit.Pressable("Score", new VyrnButton { Clicked = display.OnInfoButton }, "button", column).Sized(ScoreWidth, ScoreHeight);
    }

    static SceneObject Left(params SceneObject[] lines)
    {
        var column = Kit.Column(4, lines);
        column.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        return column;
    }
}
