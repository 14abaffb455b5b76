using System.Numerics;

namespace Ostrevan.Client;

public partial class MetroTileBattleDetails
{
    const float TileHeight = 190, FacesHeight = 120, StepSize = 64, BadgeSize = 96, PanelEdges = 64, ScoresWidth = 420;

    /// <summary>A picture of the place, on which the player steps through the chapters, and below it those who wait there.</summary>
    /// <param name="width">The list of the enemies gets no wider.</param>
    public static MetroTileBattleDetails Create(float width) => Dress(new MetroTileBattleDetails(), width);

    /// <summary>For a stage on which the enemies stand themselves: the plate before them, which a press turns to all who may come. The
    /// figure and what the battle is called have their own places there.</summary>
    /// <param name="width">Up to here it shows them side by side.</param>
    public static MetroTileBattleDetails CreatePlate(float width)
    {
        var toggle = new VyrnToggle();
        var chosen = Kit.Ornament("chosen");
        var tile = new MetroTileBattleDetails
        {
            CharacterPreview = CreateFigure(), DetailsToggle = toggle,
            MetroTile = new MetroTile
            {
                TitleText = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true), SubTitleText = Kit.Text("", color: Palette.Ink),
            },
        };
        (toggle.Mark, toggle.ValueChanged) = (chosen, tile.ToggleSetDetailsActive);
        var faces = CreateFaces(tile, width - PanelEdges, [], CreateScores(tile).Sized(ScoresWidth, flexible: 0));
        ((RectTransform)faces.Transform).Stretch(PanelEdges / 2, 14, PanelEdges / 2, 14);
        var question = tile.PhobiaWarningDisplay!.ContentArea;
        GrowUpwards(question);
        Kit.Pressable("Enemies", toggle, "panel", faces, Kit.Stretched(chosen).Object, question).Add(tile);
        return tile;
    }

    /// <summary>The plate is too low for all that is asked.</summary>
    static void GrowUpwards(SceneObject question)
    {
        var place = (RectTransform)question.Transform;
        place.AnchorMax = Vector2.UnitX;
        place.Pivot = new Vector2(0.5f, 0);
        question.Add(new ContentFitter { Height = FitMode.Preferred });
    }

    /// <summary>With room for hats.</summary>
    protected static ConversationCharacterLoader CreateFigure() => ConversationCharacterLoader.Create(fieldOfViewAdjustment: 3);

    /// <param name="more">Below what all battles tell.</param>
    protected static T Dress<T>(T tile, float width, params SceneObject[] more) where T : MetroTileBattleDetails
    {
        var frame = MetroTile.Create(new VyrnToggle(), width, TileHeight);
        var chapters = Stepper();
        tile.MetroTile = frame;
        tile.DetailsToggle = frame.Toggle;
        tile.ChapterSelector = chapters;
        frame.ShowPhotographs(BattlePictures.StripShade);
        frame.Toggle!.ValueChanged = tile.ToggleSetDetailsActive;
        frame.Object.Add(chapters);
        frame.Object.Add(chapters.ButtonDecrease!.Object.Placed(new Vector2(0, 1), new Vector2(14, -14)));
        frame.Object.Add(chapters.ButtonIncrease!.Object.Placed(Vector2.One, new Vector2(-14, -14)));
        SceneObject[] figure = tile.CharacterPreview is { } enemy ? [enemy.Object.Sized(FacesHeight, FacesHeight)] : [];
        var panel = Kit.Panel([CreateFaces(tile, width - PanelEdges, figure), CreateScores(tile), .. more]);
        panel.Add(tile.PhobiaWarningDisplay!.ContentArea);
        Kit.Column(12, frame, panel).Add(tile);
        return tile;
    }

    static SceneObject CreateScores(MetroTileBattleDetails tile)
    {
        var scores = GearScoreRow.Create();
        tile.HeroGearScoreText = scores.HeroGearScoreText;
        tile.EnemyGearScore = scores.EnemyGearScore;
        tile.GearScoresGroup = scores;
        return scores.Object;
    }

    /// <summary>The enemy whose turn it is to be looked at, and behind it all who may come.</summary>
    /// <param name="figure">Stands before its name.</param>
    /// <param name="more">Behind it.</param>
    static SceneObject CreateFaces(MetroTileBattleDetails tile, float listWidth, SceneObject[] figure, params SceneObject[] more)
    {
        var name = Kit.Text("", bold: true);
        var rank = Kit.Note("", Palette.Light);
        var list = Kit.List(horizontal: true);
        var enemies = Stepper();
        var badge = EnemyDifficultyBadge.Create(BadgeSize, rank);
        (tile.CharacterSelector, tile.CharacterNameText, tile.EnemyDifficultyBadge, tile.PhobiaWarningDisplay) =
            (enemies, new TWText { TargetText = name }, badge, PrebattlePhobiaPromptDisplay.Create());
        tile.CharacterDisplayList = new CharacterList { Scroller = list, MaxWidth = listWidth };
        enemies.OnValueChanged += tile.CycleSetCharacterPreviewIndex;
        var steps = Kit.Row(12, enemies.ButtonDecrease!, enemies.ButtonIncrease!);
        steps.Add(enemies);
        list.Object.Add(tile.CharacterDisplayList);
        name.Object.Add(tile.CharacterNameText);
        var all = Kit.Row(0, list.Object.Sized(height: CharacterListItem.Height));
        all.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        tile.SummaryGroup = Face(Kit.Row(24, [badge.Object, .. figure, Kit.Column(0, name, rank).Growing(), .. more, steps]));
        tile.DetailsGroup = Face(all);
        return new SceneObject("Enemies",
            new RectTransform()) { tile.SummaryGroup.Object, tile.DetailsGroup.Object }.Sized(height: FacesHeight);
    }

    static CycleValueInt Stepper()
    {
        var steps = new CycleValueInt { CanWrapValue = false };
        steps.ButtonDecrease = Kit.IconButton("SA_MenuIcons[back]", steps.DecrementValue, StepSize);
        steps.ButtonIncrease = Kit.IconButton("SA_MenuIcons[next]", steps.IncrementValue, StepSize);
        return steps;
    }

    static CanvasGroupController Face(SceneObject content)
    {
        var group = new CanvasGroup();
        var face = new SceneObject("Face", new RectTransform().Stretch());
        var control = new CanvasGroupController { CanvasGroup = group };
        foreach (var part in (Component[])[group, control]) face.Add(part);
        ((RectTransform)content.Transform).Stretch();
        face.Add(content);
        return control;
    }
}
