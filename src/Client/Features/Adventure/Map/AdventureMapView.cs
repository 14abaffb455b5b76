using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What lies over a map of stops: the place where it is dragged, the markers, and the sheet that tells of the chosen
/// stop.</summary>
public sealed class AdventureMapView
{
    public required SceneObject Area { get; init; }
    public required InputHandlerMap MapInputReceiver { get; init; }
    public required Transform NodeParent { get; init; }
    /// <summary>Of all places, over the steps, which would cover them.</summary>
    public required Transform NameParent { get; init; }
    public required AdventureNodeActivatedPanel ActivatedPanel { get; init; }
    /// <summary>Tells that the player has to choose.</summary>
    public required SceneObject ForkNote { get; init; }
    /// <summary>One for each way.</summary>
    public required AdventureNodeUIArrow[] ForkArrows { get; init; }
    public required CanvasGroupController LoadingFader { get; init; }

    const int MostWays = 3;

    public static AdventureMapView Create()
    {
        AdventureNodeUIArrow[] arrows = [.. Enumerable.Range(0, MostWays).Select(_ => AdventureNodeUIArrow.Create())];
        var input = new InputHandlerMap();
        var nodes = new SceneObject("Nodes", new RectTransform().Stretch());
        var panel = AdventureNodeActivatedPanel.Create();
        var fork = Kit.Parchment(
            Kit.Text("[ADVENTURE_FORK]", FontSizes.Body, Palette.QuietInk, alignment: Anchor.MiddleCenter).Object,
            Kit.Column(8, [.. arrows.Select(arrow => arrow.Object)]));
        var names = new SceneObject("Names", new RectTransform().Stretch()) { new CanvasGroup { BlocksRaycasts = false } };
        panel.Object.SetActive(false);
        fork.SetActive(false);
        fork.Add(new ContentFitter { Height = FitMode.Preferred });
        return new AdventureMapView
        {
            Area = new SceneObject("Map", new RectTransform().Stretch())
            {
                new Image { Color = Color.Clear }, input, new MapTapArea(input, () => panel.Node?.SetModeStepList()), nodes, names,
            },
            MapInputReceiver = input, NodeParent = nodes.Transform, NameParent = names.Transform,
            ActivatedPanel = panel, ForkNote = fork, ForkArrows = arrows,
            LoadingFader = MapCover.Build(),
        };
    }
}
