using System.Numerics;
using static Ostrevan.Client.ControllerIconMapper;

namespace Ostrevan.Client;

/// <summary>One of the resources to choose from, and how much of it is taken.</summary>
public sealed class ChooseResourceItem : VyrnBehaviour, IPointerEnter, IPointerExit
{
    const float PictureSize = 130, ButtonSize = 52, CalloutSize = 36, HelpSize = 56, NameHeight = 34;

    public static readonly Vector2 Size = new(256, 266);

    public required int Hash { get; init; }
    public required Button PictureButton { get; init; }
    public required Button ButtonIncrement { get; init; }
    public required Button ButtonDecrement { get; init; }
    public required CanvasGroup Look { get; init; }
    public required Label ResourceAmountLabel { get; init; }
    /// <summary>What the account will own.</summary>
    public required Label QuantityOwnedLabel { get; init; }

    /// <summary>The buttons of a gamepad that do what those beside them do. They are seen while it points here.</summary>
    public required SceneObject[] Callouts { get; init; }

    /// <summary>Whether the player points at it.</summary>
    public bool IsHighlighted { get; private set; }

    /// <param name="addMany">What a press on the picture does. The buttons go one by one, and on while they are held.</param>
    /// <param name="add">Is told whether the button is held.</param>
    /// <param name="remove">Likewise.</param>
    public static ChooseResourceItem Create(int hash, Action addMany, Action<bool> add, Action<bool> remove)
    {
        var picture = TWResourceIcon.Create();
        picture.SetBaseResourceIcon(hash);
        var name = Kit.Note(LocalizationCodesUtility.GetResourceName(hash), Palette.Cream);
        name.Alignment = Anchor.MiddleCenter;
        var press = Kit.NewButton();
        press.Clicked = addMany;
        VyrnButton more = CreateStep("plus", add), less = CreateStep("minus", remove);
        var item = new ChooseResourceItem
        {
            Hash = hash, PictureButton = press, Look = new CanvasGroup(), ButtonIncrement = more, ButtonDecrement = less,
            Callouts =
                [CreateCallout(less, ControllerButton.LeftBumper, side: 0), CreateCallout(more, ControllerButton.RightBumper, side: 1)],
            ResourceAmountLabel = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter), QuantityOwnedLabel = Kit.Note(""),
        };
        item.QuantityOwnedLabel.Alignment = Anchor.MiddleCenter;
        var frame = Kit.Pressable("Picture", press, "slot", Kit.Stretched(CreateBackground(hash)).Object, Kit.Stretched(picture, 12).Object)
            .Sized(PictureSize, PictureSize);
        frame.Add(CreateHelp(hash).Placed(new Vector2(1, 1), new Vector2(22, 0)));
        var place = Kit.Column(4,
            Kit.Row(frame), name.Object.Sized(height: NameHeight),
            item.QuantityOwnedLabel, Kit.Row(8, item.ButtonDecrement, item.ResourceAmountLabel.Object.Sized(70), item.ButtonIncrement));
        place.Add(item);
        place.Add(item.Look);
        return item;
    }

    static VyrnButton CreateStep(string icon, Action<bool> step)
    {
        VyrnButton button = null!;
        button = (VyrnButton)Kit.IconButton($"SA_MenuIcons[{icon}]", () => step(button.IsRepeating), ButtonSize);
        button.RepeatOnClickWhileHeld = true;
        return button;
    }

    /// <param name="side">0 for the left, 1 for the right.</param>
    static SceneObject CreateCallout(VyrnButton step, ControllerButton button, int side)
    {
        var callout = ControllerIcon.Create(button, CalloutSize).Object;
        callout.Placed(new Vector2(side, 0.5f), new Vector2((2 * side - 1) * CalloutSize, 0)).SetActive(false);
        step.Object.Add(callout);
        return callout;
    }

    /// <summary>In the colour of its rarity.</summary>
    static Image CreateBackground(int hash) => new()
    {
        Sprite = Kit.Sprite(AssetAddressUtility.ResourceBackground(RewardUtility.GetResourceRarityColorIndex(hash), small: true)),
        Mode = ImageMode.Sliced, RaycastTarget = false,
    };

    static SceneObject CreateHelp(int hash)
    {
        var help = new ResourceToolTipButton { Hash = hash };
        help.Button = (VyrnButton)Kit.IconButton("SA_MenuIcons[book]", help.ShowTooltip, HelpSize);
        help.Button.Object.Add(help);
        return help.Button.Object;
    }

    public void OnPointerEnter(PointerData pointer) => Highlight(isOn: true);
    public void OnPointerExit(PointerData pointer) => Highlight(isOn: false);

    void Highlight(bool isOn)
    {
        IsHighlighted = isOn;
        foreach (var callout in Callouts) callout.SetActive(isOn);
    }

    /// <param name="most">Of this resource.</param>
    /// <param name="hasRoom">Whether more of any may be taken.</param>
    /// <param name="isSpent">It goes, and does not come.</param>
    public void Show(int owned, int used, int most, bool hasRoom, bool isSpent)
    {
        var isOpen = (owned > 0 || !isSpent) && (hasRoom || used > 0);
        // What is chosen keeps its colours when no more can be taken.
        PictureButton.Interactable = isOpen;
        ButtonIncrement.Interactable = hasRoom && used < most;
        ButtonDecrement.Interactable = used > 0;
        Look.Alpha = isOpen ? 1 : 0.45f;
        ResourceAmountLabel.SetLocalizedText("[X_N]", used);
        QuantityOwnedLabel.SetLocalizedText(used == 0 ? "[OWNED_N]" : "[OWNED_THEN_N]", (isSpent ? owned - used : owned + used).Localize());
        QuantityOwnedLabel.Color = used == 0
            ? Palette.Quiet : ColorPaletteManager.GetColor(isSpent ? "Resource_CannotAfford" : "Shop_Text_Green");
    }
}
