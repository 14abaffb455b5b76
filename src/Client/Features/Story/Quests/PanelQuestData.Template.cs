using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class PanelQuestData
{
    const float Width = 720, PictureHeight = 220, ListHeight = 190;

    /// <summary>Comes in from the right edge of what it stands on.</summary>
    /// <param name="onStart">The button that goes on with the quest.</param>
    public static PanelQuestData Create(Action onStart)
    {
        PanelQuestData panel = null!;
        var place = new RectTransform { Pivot = new Vector2(1, 0.5f), SizeDelta = new Vector2(Width, 0) };
        var (scene, enemy) = (new Image { RaycastTarget = false }, new Image { KeepsAspect = true, RaycastTarget = false });
        var enemies = Kit.List(horizontal: true);
        var details = Kit.CheckBox("[SHOW_DETAILS]", isOn => panel.ToggleMode(isOn));
        panel = new PanelQuestData
        {
            TextQuestName = Kit.Heading(""), TextChapterNumber = Kit.Note("", Palette.Light),
            StartButton = TWButton.On(Kit.CallToAction("[QUEST_START_HEADER]", onStart)),
            DetailsButton = details, DetailsButtonLabel = details.Object.GetComponentsInChildren<Label>(includeInactive: true)[0],
            QuestRewardsLockedGroup = Kit.Note("[QUEST_REWARDS_LATER]").Object,
            CharacterPortrait = new TWImage { Image = enemy }, SceneImage = new TWImage { Image = scene },
            QuestProgressBar = QuestProgressBar.Create(), ResourceList = ResourceList.Create(ListHeight),
            EnemyList = new CharacterList { Scroller = enemies, MaxWidth = Width - 60 }, GearScoreGroup = GearScoreRow.Create(),
            RewardsGroup = new SceneObject("Rewards", new RectTransform()),
            EnemyDetailsGroup = new SceneObject("Enemies", new RectTransform()),
            SlideOnTransition = Slide(1, 0), SlideOffTransition = Slide(0, 1),
        };
        enemies.Object.Add(panel.EnemyList);
        Fill(panel.RewardsGroup, panel.ResourceList.Object, panel.QuestRewardsLockedGroup);
        Fill(panel.EnemyDetailsGroup, enemies.Object.Sized(height: CharacterListItem.Height));
        var picture = new SceneObject("Picture", new RectTransform())
        {
            panel.SceneImage, panel.CharacterPortrait, Kit.Stretched(scene),
            new SceneObject("Enemy", new RectTransform().Stretch(20, 0, 20, 0)) { enemy },
        }.Sized(height: PictureHeight);
        var body = Kit.Panel(
            panel.TextChapterNumber, panel.TextQuestName, picture, panel.QuestProgressBar, panel.GearScoreGroup,
            panel.RewardsGroup, panel.EnemyDetailsGroup,
            Kit.Row(panel.DetailsButton.Object.Sized(300), panel.StartButton.Object.Growing()));
        body.Add(new ContentFitter { Height = FitMode.Preferred });
        ((RectTransform)body.Transform).SizeDelta = new Vector2(Width, 0);
        (place.AnchorMin, place.AnchorMax) = (new Vector2(1, 0.5f), new Vector2(1, 0.5f));
        _ = new SceneObject("PanelQuestData", place) { panel, panel.SlideOnTransition, panel.SlideOffTransition, body };
        return panel;

        // Outside it stands one width of the screen further right.
        SlideMenuTransition Slide(float from, float to) => new()
        {
            TransformToSlide = place, SlideTransitionCurve = Curve.EaseOut,
            AnchorMinStart = new Vector2(1 + from, 0.5f), AnchorMaxStart = new Vector2(1 + from, 0.5f),
            AnchorMinEnd = new Vector2(1 + to, 0.5f), AnchorMaxEnd = new Vector2(1 + to, 0.5f),
        };
    }

    static void Fill(SceneObject group, params SceneObject[] parts)
    {
        group.Add(new VerticalGroup { Spacing = 6 });
        foreach (var part in parts) group.Add(part);
    }
}
