using System.Numerics;

namespace Ostrevan.Client;

public partial class MetroTileBattleDetails
{
    const float TileHeight = 190, FacesHeight = 120, StepSize = 64, BadgeSize = 96, PanelEdges = 64;

    /// <summary>A picture of the place, on which the player steps through the chapters, and below it those who wait there.</summary>
    /// <param name="width">The list of the enemies gets no wider.</param>
    /// <param name="hasFigure">Shows the enemies as figures.</param>
    public static MetroTileBattleDetails Create(float width, bool hasFigure = false) =>
        Dress(new MetroTileBattleDetails { CharacterPreview = hasFigure ? CreateFigure() : null }, width);

    /// <summary>With room for hats.</summary>
    protected static ConversationCharacterLoader CreateFigure() => ConversationCharacterLoader.Create(fieldOfViewAdjustment: 3);

    /// <param name="more">Below what all battles tell.</param>
    protected static T Dress<T>(T tile, float width, params SceneObject[] more) where T : MetroTileBattleDetails
    {
        var frame = MetroTile.Create(new VyrnToggle(), width, TileHeight);
        var name = Kit.Text("", bold: true);
        var scores = GearScoreRow.Create();
        var (badge, list) = (EnemyDifficultyBadge.Create(BadgeSize), Kit.List(horizontal: true));
        var (chapters, enemies) = (Stepper(), Stepper());
        (tile.MetroTile, tile.DetailsToggle, tile.ChapterSelector, tile.CharacterSelector) = (frame, frame.Toggle, chapters, enemies);
        (tile.CharacterNameText, tile.EnemyDifficultyBadge, tile.PhobiaWarningDisplay) = (new TWText { TargetText = name }, badge,
            PrebattlePhobiaPromptDisplay.Create());
        (tile.HeroGearScoreText, tile.EnemyGearScore, tile.GearScoresGroup) = (scores.HeroGearScoreText, scores.EnemyGearScore, scores);
        tile.CharacterDisplayList = new CharacterList { Scroller = list, MaxWidth = width - PanelEdges };
        frame.ShowPhotographs(BattlePictures.StripShade);
        enemies.OnValueChanged += tile.CycleSetCharacterPreviewIndex;
        frame.Toggle!.ValueChanged = tile.ToggleSetDetailsActive;
        var steps = Kit.Row(12, enemies.ButtonDecrease!, enemies.ButtonIncrease!);
        steps.Add(enemies);
        list.Object.Add(tile.CharacterDisplayList);
        name.Object.Add(tile.CharacterNameText);
        SceneObject[] figure = tile.CharacterPreview is { } enemy ? [enemy.Object.Sized(FacesHeight, FacesHeight)] : [];
        (tile.SummaryGroup, tile.DetailsGroup) = (Face(Kit.Row(24, [badge.Object, .. figure, name.Object.Growing(), steps])),
            Face(Kit.Row(0, list.Object.Sized(height: CharacterListItem.Height), Kit.Spacer())));
        frame.Object.Add(chapters);
        frame.Object.Add(chapters.ButtonDecrease!.Object.Placed(new Vector2(0, 1), new Vector2(14, -14)));
        frame.Object.Add(chapters.ButtonIncrease!.Object.Placed(Vector2.One, new Vector2(-14, -14)));
        var faces = new SceneObject("Enemies",
            new RectTransform()) { tile.SummaryGroup.Object, tile.DetailsGroup.Object }.Sized(height: FacesHeight);
        var panel = Kit.Panel([faces, scores, .. more]);
        panel.Add(tile.PhobiaWarningDisplay.ContentArea);
        Kit.Column(12, frame, panel).Add(tile);
        return tile;
    }

    static CycleValueInt Stepper()
    {
        var steps = new CycleValueInt { CanWrapValue = false };
        (steps.ButtonDecrease, steps.ButtonIncrease) = (Kit.IconButton("SA_MenuIcons[back]", steps.DecrementValue, StepSize),
            Kit.IconButton("SA_MenuIcons[next]", steps.IncrementValue, StepSize));
        return steps;
    }

    static CanvasGroupController Face(SceneObject content)
    {
        var (group, face) = (new CanvasGroup(), new SceneObject("Face", new RectTransform().Stretch()));
        var control = new CanvasGroupController { CanvasGroup = group };
        foreach (var part in (Component[])[group, control]) face.Add(part);
        ((RectTransform)content.Transform).Stretch();
        face.Add(content);
        return control;
    }
}
