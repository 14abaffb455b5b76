using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class AdventureNodeUI
{
    const float AboveMarker = 92, Width = 290, Height = 170, NameWidth = 420, NameHeight = 40, FooterAway = 34;

    [Template("PF_AdventureNodeUI")]
    static SceneObject Build()
    {
        var list = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var steps = new SceneObject("Steps", new RectTransform())
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 4, ChildAlignment = Anchor.LowerCenter },
            new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred }, list.CanvasGroup, list,
        };
        var name = Outlined();
        var footer = Outlined();
        var marker = Kit.Box("Marker", Width, Height + NameHeight);
        marker.Add(new Image { Color = Color.Clear });
        name.Object.Place(new Vector2(0.5f), 0, 0, NameWidth, NameHeight);
        footer.Object.Place(new Vector2(0.5f), 0, -FooterAway, NameWidth, NameHeight);
        var names = Kit.Box("Names").Placed(new Vector2(0.5f), new Vector2(0, -Height / 2));
        names.Add(name.Object);
        names.Add(footer.Object);
        return new SceneObject("Node", new RectTransform())
        {
            new AdventureNodeUI { StepList = list, NodeStepParent = steps.Transform, NameLabel = name, FooterLabel = footer,
                Names = (RectTransform)names.Transform },
            marker, names, steps.StandOn(new Vector2(0.5f), new Vector2(0, AboveMarker)),
        };
    }

    static Label Outlined()
    {
        var label = Kit.Text("", FontSizes.Body, bold: true, alignment: Anchor.MiddleCenter);
        label.Look = new TextLook(Outline: 5, OutlineColor: Palette.Night);
        label.Wraps = false;
        return label;
    }
}
