using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class QuestMapNodeUI
{
    const float AboveMarker = 96, PanelWidth = 560;

    [Template("StoryMap/PF_QuestMapNode")]
    static SceneObject Build()
    {
        var steps = new SceneObject("Steps", new RectTransform()) { new HorizontalGroup { FillsAcross = false, ChildAlignment = Anchor.MiddleCenter }, new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred } };
        var (panel, list) = (MapNodeSelectedStepPanel.Build(PanelWidth), new CanvasGroupController { CanvasGroup = new CanvasGroup() });
        steps.Add(list.CanvasGroup);
        steps.Add(list);
        var node = new QuestMapNodeUI { SelectedStepPanel = panel, StepList = list, NodeStepParent = steps.Transform };
        return new SceneObject("Node", new RectTransform())
        {
            node, steps.StandOn(new Vector2(0.5f), new Vector2(0, AboveMarker)), panel.Object.StandOn(new Vector2(0.5f), new Vector2(0, AboveMarker)),
        };
    }
}
