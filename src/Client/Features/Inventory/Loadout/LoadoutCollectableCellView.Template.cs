using System.Numerics;

namespace Ostrevan.Client;

public partial class LoadoutCollectableCellView
{
    /// <summary>Of a picture with words below it.</summary>
    public const float NamedWidth = 190;

    const float NamedHeight = 248, FaceShare = 0.36f, ManaShare = 0.14f;

    /// <summary>For gear: the picture alone.</summary>
    public static LoadoutCollectableCellView CreateForGear(EquipSlotType slot)
    {
        var (button, face) = CreateGearButton();
        var upgrade = CreateUpgradeButton(button, face);
        var cell = new LoadoutCollectableCellView
        {
            PreSetEquipSlot = slot, CollectableButton = button, MoreInfoButton = upgrade, InstantUpgradeRaycastTarget = FindTarget(upgrade),
            Notification = MenuNotificationIcon.OnCorner(face, overhang: 0),
        };
        Assemble(cell, button, face.Within(Vector2.Zero, Vector2.One)).Add(cell);
        return cell;
    }

    /// <summary>For a spell: the picture, and its name below.</summary>
    public static LoadoutCollectableCellView CreateForSpell(int slot) => CreateNamed(slot, NoSlot, null);

    /// <summary>For a minion, with the spell that it brings.</summary>
    public static (LoadoutCollectableCellView Minion, LoadoutCollectableCellView Spell) CreateForMinion(int slot)
    {
        var spell = CreateNamed(NoSlot, NoSlot, null);
        var minion = CreateNamed(NoSlot, slot, spell);
        // The minion's details explain its spell too.
        spell.OnClicked += _ => minion.OnClickedEvent();
        return (minion, spell);
    }

    static LoadoutCollectableCellView CreateNamed(int spellSlot, int minionSlot, LoadoutCollectableCellView? connected)
    {
        var name = Caption();
        var waiting = Caption();
        waiting.Color = Palette.Quiet;
        var (button, face) = CreateButton(waiting);
        var upgrade = CreateUpgradeButton(button, face);
        var cell = new LoadoutCollectableCellView
        {
            SpellEquipSlot = spellSlot, MinionEquipSlot = minionSlot, CollectableButton = button, Name = name,
            EquipSlotIcon = spellSlot == NoSlot ? null : CreateSign(face), MoreInfoButton = upgrade,
            InstantUpgradeRaycastTarget = FindTarget(upgrade), ConnectedDisplay = connected, ConnectedDisplayGroup = connected?.Object,
        };
        face.Within(new(0, FaceShare), Vector2.One).Add(new AspectFitter { Ratio = 1, Mode = AspectMode.FitInParent });
        var picture = new SceneObject("Picture", new RectTransform().Stretch(8, 0, 8, 8)) { face };
        var body = minionSlot == NoSlot
            ? Assemble(cell, button, picture, Below(name, ManaShare), BuildMana(button)) : Assemble(cell, button, picture, Below(name));
        // A slot that is still locked turns pale, but says clearly from when on it is open.
        _ = new SceneObject("Slot", new RectTransform()) { cell, body.Within(Vector2.Zero, Vector2.One), Below(waiting) }
            .Sized(NamedWidth, NamedHeight);
        return cell;

        static SceneObject Below(Label caption, float bottom = 0.03f) =>
            caption.Object.Within(new(0.04f, bottom), new(0.96f, FaceShare - 0.03f));
    }

    static (LoadoutCollectableButton Button, SceneObject Face) CreateButton(Label waiting)
    {
        var background = CollectableFace.Picture(ImageMode.Sliced);
        var button = new LoadoutCollectableButton { Background = background, EquipSlotLabel = waiting, DissolveEffects = [new()] };
        return (button, CollectableFace.Create(button, background));
    }

    /// <summary>Sets are what one compares across slots.</summary>
    static (LoadoutCollectableButton Button, SceneObject Face) CreateGearButton()
    {
        var background = CollectableFace.Picture(ImageMode.Sliced);
        var button = new LoadoutCollectableButton { Background = background, DissolveEffects = [new()] };
        var face = CollectableFace.Create(button, background);
        button.GearSetIcon = CreateSign(face);
        return (button, face);
    }

    /// <summary>In the corner that is free on what is worn.</summary>
    static TWImage CreateSign(SceneObject face)
    {
        var sign = CollectableFace.Picture();
        face.Add(sign.Object.Within(new(0.03f, 0.7f), new(0.31f, 0.98f)));
        return sign;
    }

    /// <summary>What a spell costs, with the element in place of the one on the picture.</summary>
    static SceneObject BuildMana(CollectableButton button)
    {
        button.LabelElement = Kit.Text("", FontSizes.Note, bold: true);
        return button.ElementGroup = new SceneObject("Mana", new RectTransform())
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 4, ChildAlignment = Anchor.MiddleCenter },
            button.IconElement!.Object.Sized(28, 28), button.LabelElement,
        }.Within(new(0, 0.03f), new(1, ManaShare));
    }

    /// <summary>What can be improved says so with a sign, which leads there at once.</summary>
    static VyrnButton CreateUpgradeButton(CollectableButton button, SceneObject face)
    {
        var sign = button.UpgradeableIconFlag!;
        var place = (RectTransform)sign.Transform;
        var min = place.AnchorMin;
        var max = place.AnchorMax;
        var upgrade = new VyrnButton();
        var holder = new SceneObject("Improve", new RectTransform()) { upgrade }.Within(Vector2.Zero, Vector2.One);
        sign.GetComponent<Image>()!.RaycastTarget = true;
        sign.Transform.SetParent(holder.Transform, keepWorldPlacement: false);
        sign.Within(Vector2.Zero, Vector2.One);
        sign.SetActive(true);
        // Keys, too, find a button there only as long as the sign is shown.
        button.UpgradeableIconFlag = new SceneObject("Upgradeable", new RectTransform()) { holder }.Within(min, max);
        button.UpgradeableIconFlag.SetActive(false);
        face.Add(button.UpgradeableIconFlag);
        return upgrade;
    }

    static Image? FindTarget(VyrnButton upgrade) => upgrade.Object.GetComponentInChildren<Image>(includeInactive: true);

    static SceneObject Assemble(LoadoutCollectableCellView cell, LoadoutCollectableButton button, params SceneObject[] content)
    {
        button.Button = new VyrnButton { Clicked = cell.OnClickedEvent };
        var waiting = Kit.Stretched(Kit.Ornament("chosen"));
        var mark = new ActiveTransitioner
        {
            Targets = [waiting], Components = [new(VisualStateFlagType.Normal, false), new(VisualStateFlagType.PersistentSelected, true)],
        };
        var visuals = new SelectableVisualController { Source = button.Button, Targets = [mark] };
        cell.MoreInfoButton!.Clicked = cell.OnMoreInfoEvent;
        var body = Kit.Pressable("Slot", button.Button, "slot", [.. content, waiting.Object]);
        foreach (var part in new Component[] { button, mark, visuals, button.DissolveEffects[0] }) body.Add(part);
        var second = ButtonControllerContextInput.OnCorner(
            (VyrnButton)button.Button, ControllerIconMapper.ControllerButton.North, cell.OnControllerContextualButtonPressed);
        second.Icon!.Object.Transform.SetParent(cell.MoreInfoButton.Transform, keepWorldPlacement: false);
        return body;
    }

    static Label Caption()
    {
        var label = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
        label.MinimumSize = 14;
        return label;
    }
}
