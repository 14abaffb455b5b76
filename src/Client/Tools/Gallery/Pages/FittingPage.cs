using Ostrevan.Playground;
using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>What fits itself to its place, to the quality of the picture, to the device, or to who looks.</summary>
sealed class FittingPage : Component
{
    public static SceneObject Build() => Kit.Halves(
        Kit.Panel(
            Kit.Heading("To a place"), Kit.Divider(), BuildClamped(), BuildCopied(), BuildWord(), BuildLonger(), BuildDragged(),
            BuildColored(), Kit.Spacer()),
        Kit.Panel(
            Kit.Heading("To a device"), Kit.Divider(),
            Tell("From half the quality on", new QualityLevelActive { MinimumQualityPercentForObject = 0.5f }),
            Tell("Below half the quality", new QualityLevelActive
            {
                MinimumQualityPercentForObject = 0.5f, ActiveThreshold = QualityLevelActive.ThresholdType.Under,
            }),
            BuildBest(), Tell("Not on phones", new DisplayObjectPerPlatform { Android = false, iOS = false }), BuildDriver(),
            BuildHidden("the workshop", static others => new HideFromBuild { HideSelf = true, ObjectsToShow = others }),
            BuildHidden("those who cheat", static others => new SetActiveWithCheats { HideSelf = true, ObjectsToShow = others }),
            new SceneObject("GalleryWasOpen") { new DontDestroy() },
            BuildCompared(), BuildWayOut(), Kit.Spacer()));

    /// <summary>No wider than it is good for, whatever the window.</summary>
    static SceneObject BuildClamped()
    {
        var most = new LayoutElement { PreferredWidth = 300, IgnoresLayout = true };
        var bar = Kit.Stretched(Kit.Ornament("pill"));
        bar.Object.Add(most);
        bar.Object.Add(new ClampRectTransform { LayoutOptions = most });
        return new SceneObject("Clamped", new RectTransform())
        {
            bar.Object, Kit.Stretched(Kit.Note("300 at most")).Object,
        }.Sized(height: 40);
    }

    static SceneObject BuildCopied()
    {
        Image first = Kit.Icon("SA_ElementTypes[ice]", 60), second = Kit.Icon("SA_ElementTypes[fire]", 20);
        second.Object.Add(new RectTransformCopier
        {
            SourceTransform = first.Rectangle, TargetTransforms = [second.Rectangle], OnlyCopySize = true,
        });
        return Kit.Row(20, first, second, Kit.Note("As large as its neighbour"));
    }

    static SceneObject BuildWord()
    {
        var word = Kit.Text("Never squeezed");
        word.Object.Add(new LayoutElementPreferredMin { UsePreferredWidthAsMin = true });
        word.Object.Add(new NotchedDeviceSafeAreaHack { CheckLeftEdge = true, ModifyPosition = true, NewPosition = new Vector2(60, 0) });
        return Kit.Row(20, word, Kit.Note("and beside the notch"));
    }

    /// <summary>A press on the words is one on the button.</summary>
    static SceneObject BuildLonger()
    {
        var button = Kit.Button("Press the line beside me");
        var line = Kit.Text("This one.");
        line.RaycastTarget = true;
        line.Object.Add(new ChildSelectable { ParentSelectable = button });
        return Kit.Row(20, button, line);
    }

    static SceneObject BuildDragged()
    {
        var drag = new DragEventUtility();
        var gem = Kit.Icon("SA_ElementTypes[light]", 60);
        gem.RaycastTarget = true;
        gem.Object.Add(drag);
        gem.Object.Add(new FittingPage { drag = drag, gem = gem });
        return Kit.Row(20, gem, Kit.Note("Pale while it is dragged"));
    }

    static SceneObject BuildColored()
    {
        var strip = new Image();
        var colors = new ColorTransitioner
        {
            Targets = [strip],
            Colors =
            [
                new(VisualStateFlagType.Normal, Color.White), new(VisualStateFlagType.Normal, Palette.Good, $"{ShopColorScheme.Green}"),
            ],
        };
        var controller = new SelectableVisualController { Targets = [colors] };
        return new SceneObject("Colored", new RectTransform())
        {
            strip, colors, controller,
            new VisualControllerColorScheme { ColorScheme = ShopColorScheme.Green, VisualController = controller },
        }.Sized(height: 30);
    }

    static SceneObject BuildBest()
    {
        var entries = new[] { "Plain", "Fine", "Finest" }
            .Select(static (name, i) => (Note: Kit.Text(name).Object, From: i * 0.4f)).ToArray();
        var row = Kit.Row(10, [Kit.Note("The best that the quality allows:").Object, .. entries.Select(entry => entry.Note)]);
        row.Add(new QualityLevelActiveList
        {
            ActiveObjectList = [.. entries.Select(entry => new QualityLevelActiveList.ActiveObject(entry.Note, entry.From))],
        });
        return row;
    }

    static SceneObject BuildDriver()
    {
        var other = Kit.Text("Drawn by OpenGL ES").Object;
        return Kit.Row(0, Tell("Not drawn by OpenGL ES", new ActivationBasedOnGraphicsAPI { Alternative = other }), other);
    }

    static SceneObject BuildHidden(string whom, Func<SceneObject[], Component> create)
    {
        var instead = Kit.Text($"Something is hidden here from all but {whom}").Object;
        return Kit.Row(0, Tell($"Only for {whom}", create([instead])), instead);
    }

    static SceneObject BuildCompared()
    {
        Image one = Kit.Icon("SA_Hub[tavern]", 70), two = Kit.Icon("SA_Hub[kingdom]", 70);
        var row = Kit.Row(14, Kit.Note("The right button changes them"), one, two);
        row.Add(new DebugRightClickObjectToggle { ObjectOne = one.Object, ObjectTwo = two.Object });
        return row;
    }

    static SceneObject BuildWayOut()
    {
        var way = new LoadScene();
        var button = Kit.Button("To the start of the game", () => way.LoadMainMenu(isPlayground: false));
        button.Object.Add(way);
        return button;
    }

    static SceneObject Tell(string text, Component rule)
    {
        var note = Kit.Text(text);
        note.Object.Add(rule);
        return note;
    }

    DragEventUtility? drag;
    Image? gem;

    protected override void OnUpdate() => gem!.Alpha = drag!.IsDragging ? 0.4f : 1;
}
