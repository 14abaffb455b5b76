using System.Numerics;

namespace Ostrevan.Client;

public abstract partial class PanelCollectableData
{
    const float PictureSize = 132, ToggleSize = 60, FadeTime = 0.15f;

    /// <summary>Gives a panel its frame and everything that all kinds have.</summary>
    /// <param name="onClose">Of a panel that can be closed by itself.</param>
    /// <param name="information">What the kind shows below its name; it gives way to the steps where there are any.</param>
    protected static T Build<T>(T panel, PanelParts parts, Action? onClose, params SceneObject[] information) where T : PanelCollectableData
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var body = Kit.Panel(
            [panel.BuildHead(parts, onClose), Kit.Divider(), .. information, .. panel.BuildSteps(parts), .. panel.BuildFooter(parts)]);
        body.GetComponent<VerticalGroup>()!.Spacing = 12;
        foreach (var part in (Component[])[panel, group, group.CanvasGroup!, panel.PanelDissolveEffect = new DissolveEffect()])
            body.Add(part);
        panel.ShowTransition =
            new FadeMenuTransition { MenuCanvasController = group, CanDisableIfNoAlpha = true, StartAlpha = -1, Duration = FadeTime };
        panel.HideTransition = new FadeMenuTransition
        {
            MenuCanvasController = group, CanDisableIfNoAlpha = true, StartAlpha = -1, EndAlpha = 0, Duration = FadeTime,
        };
        body.Add(panel.ShowTransition);
        body.Add(panel.HideTransition);
        return panel;
    }

    SceneObject BuildHead(PanelParts parts, Action? onClose)
    {
        var background = Kit.Ornament("slot");
        var element = NewPicture();
        var slot = NewPicture();
        TextName = Kit.Text("", FontSizes.Heading, bold: true);
        TextLevel = Kit.Text("");
        TextType = Kit.Note("");
        IconItem = TWResourceIcon.Create();
        IconItemBackground = new TWImage { Image = background };
        IconElement = new TWImage { Image = element };
        ApplyRarityTint = [TextLevel];
        IconElementGroup = new SceneObject("Element", new RectTransform()) { IconElement, Kit.Stretched(element) }.Sized(34, 34);
        EquippedHeaderGroup = Kit.Note("[IN_USE]", Palette.Good);
        var loadouts = Kit.Note("", Palette.Good);
        LoadoutEquippedSlotIcon = new GearSlotLoadoutIcon { LongLoadoutCountText = loadouts };
        loadouts.Object.Add(LoadoutEquippedSlotIcon);
        EquippedSlotIcon = new GearSlotIcon { SlotIcon = new TWImage { Image = slot } };
        var picture = new SceneObject("Picture",
            new RectTransform()) { IconItemBackground, Kit.Stretched(background), Kit.Stretched(IconItem, 10) };
        UpgradeEffectAreaTransform = (RectTransform)picture.Transform;
        List<SceneObject> corner = [new SceneObject("Slot",
            new RectTransform()) { EquippedSlotIcon, EquippedSlotIcon.SlotIcon!, Kit.Stretched(slot) }.Sized(48, 48)];
        if (parts.HasFlag(PanelParts.Filter)) corner.Add((FilterToggle = NewToggle("SA_MenuIcons[search]", ToggleFilterEvent)).Object);
        if (parts.HasFlag(PanelParts.Lock)) corner.Add((LockToggle = NewToggle("SA_MenuIcons[lock]", ToggleLockedEvent)).Object);
        if (onClose != null) corner.Add((CloseButton = Kit.IconButton("SA_MenuIcons[close]", onClose, ToggleSize)).Object);
        var kind = Kit.Row(10, IconElementGroup, TextType.Object.Sized(flexible: 1));
        var use = Kit.Row(10, EquippedHeaderGroup.Sized(flexible: 1), loadouts.Object.Sized(flexible: 1));
        var texts = Kit.Column(2, TextName, parts.HasFlag(PanelParts.Steps) ? BuildGrowth() : TextLevel.Object, kind, use);
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var row = Kit.Row(18, picture.Sized(PictureSize, PictureSize), texts.Sized(flexible: 1), Kit.Row(10, [.. corner]));
        row.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.UpperLeft;
        return row;
    }

    /// <summary>Where steps are chosen, the level also tells how far it can go before the rarity has to.</summary>
    SceneObject BuildGrowth()
    {
        TextMaxLevel = Kit.Text("");
        TextRarity = Kit.Text("");
        RarityInCaps = false;
        var words = new[] { Kit.Text("[LEVEL_HEADER]"), TextLevel!, Kit.Text("/"), TextMaxLevel, Kit.Text("·"), TextRarity };
        ApplyRarityTint = words;
        var row = Kit.Row(6, [.. words.Select(word => word.Object)]);
        row.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        return row;
    }

    /// <summary>The steps stand below what the panel tells, which shows what they would make of it.</summary>
    SceneObject[] BuildSteps(PanelParts parts)
    {
        if (!parts.HasFlag(PanelParts.Steps)) return [];
        var list = Kit.List(horizontal: true);
        var group = new ToggleGroup();
        UpgradeScroller = list;
        UpgradeToggleGroup = group;
        list.Object.Add(group);
        var frame = CollectableUpgradeEntry.Frame(list);
        ShowBumpers(frame.Transform, frame.Transform);
        return [Kit.Spacer(), frame];
    }

    /// <summary>Tells on the corners what the shoulder buttons of a gamepad go through.</summary>
    protected void ShowBumpers(Component left, Component right)
    {
        BumperControllerIconCalloutLeft = ControllerIcon.OnCorner(left.Object, isLeft: true);
        BumperControllerIconCalloutRight = ControllerIcon.OnCorner(right.Object, isLeft: false);
    }

    SceneObject[] BuildFooter(PanelParts parts)
    {
        List<SceneObject> buttons = [];
        if (parts.HasFlag(PanelParts.SecondaryAction))
            Add(ButtonSecondaryAction = TWButton.On(Kit.Button("[SALVAGE_HEADER]", OnSecondaryActionEvent)));
        if (parts.HasFlag(PanelParts.Upgrade)) Add(ButtonUpgrade = WithArrow(TWButton.On(Kit.Button("[UPGRADE_HEADER]", OnUpgradeEvent))));
        if (parts.HasFlag(PanelParts.Equip))
        {
            Add(ButtonEquip = TWButton.On(Kit.CallToAction(Kind.EquipText, OnEquipEvent)));
            EquipButtonTransition = ButtonEquip.Object.AddComponent(new ScaleThenFadeMenuTransition
            {
                TransformToScale = ButtonEquip.Transform, StartScale = new Vector3(0.92f, 0.92f, 1), ScaleDuration = 0.1f,
            });
        }
        if (buttons.Count == 0) return [];
        EquippedFooterInfo = Kit.Text("", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter);
        EquippedFooterInfo.SetActive(false);
        Footer = Kit.Row([.. buttons]);
        return parts.HasFlag(PanelParts.Floating) ? [EquippedFooterInfo, Footer] : [Kit.Spacer(), EquippedFooterInfo, Footer];

        void Add(TWButton button) => buttons.Add(button.Object);
    }

    /// <summary>A green arrow on the corner tells that it can be paid.</summary>
    static TWButton WithArrow(TWButton button)
    {
        var arrow = button.Icon = Kit.Icon("SA_Gear[notify_better]", 40);
        arrow.Object.Placed(Vector2.One, new Vector2(12, 12)).GetComponent<LayoutElement>()!.IgnoresLayout = true;
        button.Object.Add(arrow.Object);
        var anyState = (VisualStateFlagType)~0;
        var shown = new ActiveTransitioner
        {
            Targets = [arrow], Components = [new(anyState, true, ClientConstants.VisualModes.Upgrade), new(anyState, false)],
        };
        button.Object.Add(shown);
        button.Object.Add(new SelectableVisualController { Source = button.Button, Targets = [shown] });
        return button;
    }

    static VyrnToggle NewToggle(string icon, Action<bool> onChange)
    {
        var mark = new Image { Sprite = Kit.Sprite(icon), KeepsAspect = true, RaycastTarget = false };
        var toggle = new VyrnToggle { ValueChanged = onChange };
        var faint = new Image { Sprite = Kit.Sprite(icon), KeepsAspect = true, RaycastTarget = false, Color = Color.White.WithAlpha(0.3f) };
        Kit.Pressable("Toggle", toggle, "button", Kit.Stretched(faint, 14), Kit.Stretched(mark, 14)).Sized(ToggleSize, ToggleSize);
        toggle.Mark = mark;
        return toggle;
    }

    /// <summary>A row that is never higher than one line.</summary>
    protected static SceneObject Line(params SceneObject[] parts)
    {
        var line = Kit.Row(12, parts).Sized(height: 48);
        line.GetComponent<LayoutElement>()!.FlexibleHeight = 0;
        return line;
    }

    protected static Image NewPicture() => new() { KeepsAspect = true, RaycastTarget = false };
}
