using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class PanelQuestData
{
    const float CardWidth = 720, CardHeight = 620, ListHeight = 190, StartHeight = 84, Gap = 16;

    /// <summary>Fills what it stands on, and comes in from the right: whoever waits, and a card beside them. In an upright window it lies
    /// at their feet. Below stands what the hero brings along.</summary>
    /// <param name="onStart">The button that goes on with the quest.</param>
    public static PanelQuestData Create(Action onStart)
    {
        PanelQuestData panel = null!;
        var place = new RectTransform().Stretch();
        var enemies = Kit.List(horizontal: true);
        var rewards = ResourceList.Create(ListHeight);
        var scores = GearScoreRow.Create();
        Label chapter = Kit.Text("", FontSizes.Note, Palette.QuietInk, alignment: Anchor.MiddleCenter),
            other = Kit.Text("[SHOW_DETAILS]", bold: true, alignment: Anchor.MiddleCenter);
        var details = new VyrnToggle { ValueChanged = isOn => panel.ToggleMode(isOn) };
        var later = Kit.Note("[QUEST_REWARDS_LATER]", Palette.QuietInk).Object;
        var go = Kit.CallToAction("[QUEST_START_HEADER]", onStart);
        other.Wraps = false;
        scores.Object.Add(Kit.Ornament("pill"));
        scores.Object.GetComponent<HorizontalGroup>()!.Padding = new Padding(16, 0);
        panel = new PanelQuestData
        {
            TextQuestName = Kit.Heading("", Palette.Ink), TextChapterNumber = chapter, StartButton = TWButton.On(go),
            DetailsButton = details, DetailsButtonLabel = other, QuestRewardsLockedGroup = later,
            CharacterPreview = ConversationCharacterLoader.Create(fieldOfViewAdjustment: 3),
            QuestProgressBar = QuestProgressBar.Create(), ResourceList = rewards,
            EnemyList = new CharacterList { Scroller = enemies, MaxWidth = CardWidth - 100 }, GearScoreGroup = scores,
            RewardsGroup = Kit.Column(6, rewards, later),
            EnemyDetailsGroup = new SceneObject("Enemies", new RectTransform())
            {
                Kit.Ornament("panel"), new VerticalGroup { Padding = new Padding(20, 16) },
                enemies.Object.Sized(height: CharacterListItem.Height),
            },
            SlideOnTransition = Slide(1, 0), SlideOffTransition = Slide(0, 1),
            Equipment = HeaderLoadoutItems.Create(() => panel.Object.GetComponentInParent<VyrnMenu>()!),
        };
        enemies.Object.Add(panel.EnemyList);
        panel.Card = Kit.Parchment(
            chapter, panel.TextQuestName, panel.QuestProgressBar, scores, panel.RewardsGroup, panel.EnemyDetailsGroup,
            Kit.Row(
                Kit.Pressable("Details", details, "button", Kit.Stretched(other, 14)).Sized(310),
                go.Object.Tall(StartHeight).Growing()));
        panel.Card.Add(new ContentFitter { Height = FitMode.Preferred });
        _ = new SceneObject("PanelQuestData", place)
        {
            panel, panel.SlideOnTransition, panel.SlideOffTransition, panel.CharacterPreview.Object, panel.Card,
            panel.Equipment.Object, new TableLayout(panel.Arrange),
        };
        return panel;

        // Outside it stands one width of the screen further right.
        SlideMenuTransition Slide(float from, float to) => new()
        {
            TransformToSlide = place, SlideTransitionCurve = Curve.EaseOut,
            AnchorMinStart = new Vector2(from, 0), AnchorMaxStart = new Vector2(1 + from, 1),
            AnchorMinEnd = new Vector2(to, 0), AnchorMaxEnd = new Vector2(1 + to, 1),
        };
    }

    void Arrange(bool isNarrow)
    {
        var edge = TableLayout.Edge;
        var top = SystemBarLook.GetBottom(isNarrow) + Gap;
        var width = TableLayout.Width - 2 * edge;
        var foot = edge + HubTile.WideHeight + Gap;
        var height = TableLayout.Height - foot - top;
        var stage = isNarrow ? new Vector2(width, height - CardHeight - Gap) : new Vector2(width - CardWidth - Gap, height);
        var figure = MathF.Min(stage.X, stage.Y);
        var equipment = MathF.Min(stage.X, HeaderLoadoutItems.Width);
        CharacterPreview.Object.Place(
            Vector2.Zero, edge + (stage.X - figure) / 2, foot + (isNarrow ? CardHeight + Gap : 0), figure, figure);
        Equipment.Object.Place(Vector2.Zero, edge + (stage.X - equipment) / 2, edge, equipment, HubTile.WideHeight);
        Card.Place(Vector2.UnitX, -edge, isNarrow ? foot : edge, isNarrow ? width : CardWidth, CardHeight);
    }
}
