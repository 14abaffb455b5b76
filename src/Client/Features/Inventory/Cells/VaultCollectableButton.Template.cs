using System.Numerics;

namespace Ostrevan.Client;

public partial class VaultCollectableButton
{
    const float Edge = 8, ChosenInset = 5, ChosenSize = 60, CalloutSize = 40, Overhang = 12,
        PictureSize = VaultRowCellView.RowHeight - 2 * Edge;

    /// <summary>The picture alone.</summary>
    public static VaultCollectableButton CreateTile(Action onClick)
    {
        var background = CollectableFace.Picture(ImageMode.Sliced);
        var worn = SlotMark("worn");
        var elsewhere = SlotMark("worn_elsewhere");
        var held = LoadoutMark(elsewhere);
        var button = new VaultCollectableButton
        {
            SelectedIndicator = ChosenMark(ChosenSign().Placed(new Vector2(0.5f))), EquippedSlotIcon = worn,
            AlternateEquippedSlotIcon = elsewhere, LoadoutEquippedSlotIcon = held, Background = background, DissolveEffects = [new()],
        };
        var face = CollectableFace.Create(button, background, held.Object, elsewhere.Object, worn.Object);
        Dress(button, onClick, face.Within(Vector2.Zero, Vector2.One), calloutCorner: Vector2.One);
        return button;
    }

    /// <summary>The picture, with words beside it.</summary>
    /// <param name="name">And whatever else stands above the other words.</param>
    /// <param name="action">At the far end: what can be done, besides pressing the whole.</param>
    public static VaultCollectableButton CreateRow(Action onClick, SceneObject name, SceneObject? action = null)
    {
        var background = CollectableFace.Picture(ImageMode.Sliced);
        var worn = SlotMark("worn");
        var elsewhere = SlotMark("worn_elsewhere");
        var held = LoadoutMark(elsewhere);
        var kind = Line(Kit.Note(""));
        var element = Line(Kit.Note(""));
        var value = Line(Kit.Text("", FontSizes.Note, bold: true));
        var stat = Line(Kit.Note(""));
        var score = CollectableFace.Picture();
        var set = CollectableFace.Picture();
        var profession = CollectableFace.Picture();
        var button = new VaultCollectableButton
        {
            SelectedIndicator = ChosenMark(SignOnPicture()), EquippedSlotIcon = worn,
            AlternateEquippedSlotIcon = elsewhere, LoadoutEquippedSlotIcon = held,
            LoadoutCountDisplay = Line(Kit.Note("[IN_USE]", Palette.Good)).Object, Background = background,
            BackgroundMode = BackgroundType.List, EquipSlotLabel = kind, PlainTextPanels = [kind.Object],
            LabelElement = element, ColoredTextPanels = [element.Object], GearScoreIcon = score, GearScoreLabel = value,
            GearStatNameLabel = stat, GearStatGroup = Kit.Row(6, score.Object.Sized(28, 28), value, stat),
            GearSetIcon = set, GearSetGroup = set.Object.Sized(30, 30), ProfessionIcon = profession,
            ProfessionGroup = profession.Object.Sized(30, 30), DissolveEffects = [new()],
        };
        var texts = new SceneObject("Texts", new RectTransform())
        {
            new VerticalGroup { ChildAlignment = Anchor.MiddleLeft, Spacing = 2 }, name,
            Words("About", kind, element, button.LoadoutCountDisplay),
            Words("Worth", button.GearStatGroup, set.Object, profession.Object),
        };
        var face = CollectableFace.Create(button, background, held.Object, elsewhere.Object, worn.Object);
        var line = new SceneObject("Line", new RectTransform().Stretch(Edge, Edge, Edge + 4, Edge))
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 14, ChildAlignment = Anchor.MiddleLeft },
            face.Sized(PictureSize, PictureSize), texts.Growing(),
        };
        if (action != null) line.Add(action);
        Dress(button, onClick, line, calloutCorner: Vector2.UnitX);
        return button;
    }

    static SceneObject Words(string name, params SceneObject[] words) => new(name, new RectTransform())
    {
        new HorizontalGroup { FillsAcross = false, Spacing = 10, ChildAlignment = Anchor.MiddleLeft }, words,
    };

    static void Dress(VaultCollectableButton button, Action onClick, SceneObject content, Vector2 calloutCorner)
    {
        button.Button = new VyrnButton { Clicked = onClick };
        var body = Kit.Pressable("Collectable", button.Button, "slot", content, button.SelectedIndicator);
        body.Add(button);
        foreach (var effect in button.DissolveEffects) body.Add(effect);
        button.SelectedIndicator.SetActive(false);
        var callout = button.ControllerIconCallout = ControllerIcon.Create(ControllerIconMapper.ControllerButton.Confirm, CalloutSize);
        callout.Object.Placed(calloutCorner, (calloutCorner - new Vector2(0.5f)) * Overhang).SetActive(false);
        body.Add(callout.Object);
    }

    static SceneObject ChosenSign() => Kit.Icon("SA_CommonComponents[check]", ChosenSize);

    /// <summary>There it covers no word, nor the sign of a set behind them.</summary>
    static SceneObject SignOnPicture() =>
        ChosenSign().Placed(new Vector2(0, 0.5f), new Vector2(Edge - ChosenInset + (PictureSize - ChosenSize) / 2, 0));

    /// <summary>Unlike the frame that shows where keys are.</summary>
    static SceneObject ChosenMark(SceneObject sign) => new SceneObject("Chosen",
        new RectTransform().Stretch(ChosenInset, ChosenInset, ChosenInset, ChosenInset))
    {
        Kit.Ornament("wash"), sign,
    };

    /// <summary>The slot that it is worn in, on a round of green, or of brass for another loadout.</summary>
    static GearSlotIcon SlotMark(string round)
    {
        var icon = new GearSlotIcon { SlotIcon = CollectableFace.Picture() };
        _ = new SceneObject("Worn", new RectTransform())
        {
            icon, new Image { Sprite = Kit.Sprite($"SA_Gear[{round}]"), RaycastTarget = false },
            icon.SlotIcon.Object.Within(new(0.2f, 0.2f), new(0.8f, 0.8f)),
        }.Within(new(0.02f, 0.7f), new(0.3f, 0.98f));
        icon.Object.SetActive(false);
        return icon;
    }

    /// <summary>That some loadout holds it, on a round of brass. The slot lies over it where that is the one in use.</summary>
    static GearSlotLoadoutIcon LoadoutMark(GearSlotIcon slot)
    {
        var count = CollectableFace.Mark(Anchor.MiddleLeft);
        var mark = new GearSlotLoadoutIcon { SlotIcon = slot, LoadoutCount = count };
        _ = new SceneObject("Loadouts", new RectTransform())
        {
            mark, new SceneObject("Round",
                new RectTransform()) { new Image { Sprite = Kit.Sprite("SA_Gear[in_loadout]"), RaycastTarget = false } }
                .Within(Vector2.Zero, new(0.5f, 1)),
            count.Object.Within(new(0.53f, 0), Vector2.One),
        }.Within(new(0.02f, 0.7f), new(0.58f, 0.98f));
        mark.Object.SetActive(false);
        return mark;
    }

    static Label Line(Label label)
    {
        label.Wraps = false;
        label.MinimumSize = 14;
        return label;
    }
}
