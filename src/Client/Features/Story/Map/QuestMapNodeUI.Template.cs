using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class QuestMapNodeUI
{
    const float AboveMarker = 96, PanelWidth = 560, MarkerWidth = 270, MarkerHeight = 190, NameHeight = 44;

    [Template("StoryMap/PF_QuestMapNode")]
    static SceneObject Build()
    {
        var steps = new SceneObject("Steps", new RectTransform())
        {
            new HorizontalGroup { FillsAcross = false, ChildAlignment = Anchor.MiddleCenter },
            new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred },
        };
        var panel = MapNodeSelectedStepPanel.Build(PanelWidth);
        var list = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        steps.Add(list.CanvasGroup);
        steps.Add(list);
        var name = Kit.Text("", FontSizes.Body, bold: true, alignment: Anchor.MiddleCenter);
        name.Look = new TextLook(Outline: 5, OutlineColor: Palette.Night);
        name.Wraps = false;
        name.Object.Place(new Vector2(0.5f), 0, -(MarkerHeight + NameHeight) / 2, MarkerWidth, NameHeight);
        var marker = Kit.Box("Marker", MarkerWidth, MarkerHeight);
        marker.Add(new Image { Color = Color.Clear });
        var names = new RectTransform();
        var panels = new RectTransform();
        return new SceneObject("Node", new RectTransform())
        {
            new QuestMapNodeUI
            {
                SelectedStepPanel = panel, StepList = list, NodeStepParent = steps.Transform, NameLabel = name, Raised = [names, panels],
            },
            marker, steps.StandOn(new Vector2(0.5f), new Vector2(0, AboveMarker)), new SceneObject("Name", names) { name },
            new SceneObject("Panel", panels) { panel.Object.StandOn(new Vector2(0.5f), new Vector2(0, AboveMarker)) },
        };
    }
}
