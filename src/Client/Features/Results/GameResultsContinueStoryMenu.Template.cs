using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class GameResultsContinueStoryMenu
{
    const float PreviewHeight = 190, TileHeight = 118;

    [Template("PuzzleGame/PF_Menu_GameResults_ContinueStory")]
    static SceneObject Build()
    {
        GameResultsContinueStoryMenu menu = null!;
        var go = Kit.CallToAction("[CONTINUE]", () => menu.OnButtonContinueStory());
        var (place, face) = (new Image { RaycastTarget = false }, Kit.Icon("SA_MenuIcons[battle]", PreviewHeight - 40));
        var enemy = new CharacterListItem
        {
            CharacterImage = new TWImage { Image = face }, NameLabel = Kit.Text("", FontSizes.Heading, bold: true), JobTitleLabel = Kit.Note("", Palette.Light), LevelLabel = Kit.Note(""),
        };
        Label score = Kit.Text("", bold: true), difficulty = Kit.Text("", bold: true);
        var gear = AnchorGearButton.Create(() => menu.OnButtonReviewGear());
        menu = new GameResultsContinueStoryMenu
        {
            MenuReplaceType = ReplaceType.PopOver, ContinueTextLabel = go.Object.GetComponentInChildren<Label>(includeInactive: true)!,
            ContinueSubTextLabel = Kit.Text("", alignment: Anchor.MiddleCenter), NextBattleTestLabel = Kit.Heading("[NEXT_BATTLE]"),
            EnvironmentBackground = new TWImage { Image = place }, EnemyPortrait = enemy,
            EnemyGearScoreDisplay = new EnemyGearScoreDisplay { ScoreText = score, DifficultyText = difficulty },
            NextBattleGroup = new SceneObject("NextBattle", new RectTransform()), AnchorGearButton = gear, AnchorHeroButton = BuildHero(() => menu.ButtonReturnToAnchor()),
        };
        menu.StoryHandler = new StoryHandler { ParentMenu = menu, CanProgressStoryFromMenu = false };
        foreach (var part in (Component[])[
            Kit.Ornament("slot"), new HorizontalGroup { FillsAcross = false, Padding = new Padding(24, 16), Spacing = 24, ChildAlignment = Anchor.MiddleCenter },
            menu.EnvironmentBackground, menu.EnemyGearScoreDisplay, enemy, enemy.CharacterImage]) menu.NextBattleGroup.Add(part);
        var picture = new SceneObject("Place", new RectTransform().Stretch(6, 6, 6, 6)) { place, new LayoutElement { IgnoresLayout = true } };
        picture.SetActive(false);
        foreach (var part in (SceneObject[])[
            picture, face, Left(enemy.NameLabel, enemy.JobTitleLabel, enemy.LevelLabel).Growing(), Left(Kit.Note("[GEAR_SCORE]"), score, difficulty)]) menu.NextBattleGroup.Add(part);
        var panel = ResultFrame.Build(
            menu.NextBattleTestLabel, menu.ContinueSubTextLabel, menu.NextBattleGroup.Sized(height: PreviewHeight),
            Kit.Row(18, menu.AnchorHeroButton, gear.Object.Growing()), Kit.Row(Kit.Button("[HOME]", () => menu.OnButtonHome()), go));
        panel.Add(menu.StoryHandler);
        return Kit.Menu(menu, panel);
    }

    static SceneObject Left(params SceneObject[] lines)
    {
        var column = Kit.Column(4, lines);
        column.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        return column;
    }

    static AnchorHeroButton BuildHero(Action onClick)
    {
        var (portrait, button) = (new Image { KeepsAspect = true, RaycastTarget = false }, (VyrnButton)Kit.NewButton());
        button.Clicked = onClick;
        var tile = Kit.Pressable("Hero", button, "slot", new SceneObject("Portrait", new RectTransform().Stretch(8, 8, 8, 8)) { portrait }).Sized(TileHeight, TileHeight);
        var hero = new AnchorHeroButton { HeroImage = new TWImage { Image = portrait }, Button = button, NotificationIcon = MenuNotificationIcon.OnCorner(tile) };
        tile.Add(hero.HeroImage);
        tile.Add(hero);
        return hero;
    }
}
