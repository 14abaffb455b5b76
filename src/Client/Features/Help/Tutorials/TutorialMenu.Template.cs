using System.Numerics;

namespace Ostrevan.Client;

public partial class TutorialMenu
{
    const float FadeAlpha = 0.5f, TextWidth = 520;

    readonly LessonVeil fade = new() { Color = Palette.Shade.WithAlpha(FadeAlpha) };
    readonly RectTransform interactionObjectParent = new RectTransform().Stretch();
    readonly LiftedParts explained = new();
    readonly RectTransform messageBox = new(), arrow = new() { Pivot = new Vector2(0.5f, 0), SizeDelta = new Vector2(64, 56) };
    readonly Localize text = new();
    readonly SceneObject inputBlocker;

    /// <summary>Where reading is enough, a press anywhere leads on.</summary>
    readonly Label goOn = Kit.Text("[CONTINUE]", FontSizes.Note, Palette.QuietInk, alignment: Anchor.MiddleRight);

    /// <summary>On the lower edge. In the middle a gamepad's pointer would hide a part of the text.</summary>
    readonly RectTransform pointerPlace =
        new() { AnchorMin = Vector2.UnitX, AnchorMax = Vector2.UnitX, AnchoredPosition = new Vector2(-230, 10), SizeDelta = default };

    TutorialMenu() => inputBlocker = TapToGoOn(new Image { Color = Color.Clear });

    /// <summary>Over the dark lies what is explained, then what can be used, and over that the text.</summary>
    [Template(Address)]
    static SceneObject Build()
    {
        var menu = new TutorialMenu { MenuReplaceType = ReplaceType.PopOver };
        var label = Kit.Text("", color: Palette.Ink, alignment: Anchor.MiddleCenter);
        label.Object.Add(menu.text);
        return Kit.Menu(
            menu, menu.TapToGoOn(menu.fade), new SceneObject("Highlighted", new RectTransform().Stretch()) { menu.explained },
            menu.inputBlocker, new SceneObject("Interaction", menu.interactionObjectParent),
            new SceneObject("Arrow", menu.arrow)
            {
                new SceneObject("Picture", new RectTransform { LocalAngles = new Vector3(0, 0, 180), SizeDelta = new Vector2(64, 56) })
                {
                    new Image { Sprite = Kit.Sprite("SA_PuzzleBattleUI[spell_end_03a]"), RaycastTarget = false },
                },
            },
            new SceneObject("Message", menu.messageBox)
            {
                Kit.Ornament("parchment"), new VerticalGroup { Padding = new Padding(34, 24) },
                new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred }, label.Object.Sized(TextWidth), menu.goOn,
                new SceneObject("Pointer", menu.pointerPlace) { new LayoutElement { IgnoresLayout = true } },
            });
    }

    [Sample]
    static MenuData Sample() => new HighlightTutorialData(Tutorials.StepId.Bounties1, [], Vector3.Zero) { FadeEnabled = true };

    /// <summary>Fills the screen.</summary>
    SceneObject TapToGoOn(Graphic ground)
    {
        var button = new VyrnButton { Clicked = () => OnControllerEvent(ControllerEvent_Okay, null) };
        button.Cursor.OverrideDPadSnapRectTransform = pointerPlace;
        return new SceneObject("TapToGoOn", new RectTransform().Stretch()) { ground, button };
    }
}
