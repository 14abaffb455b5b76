using System.Numerics;
using static Ostrevan.Client.InventoryMenu;

namespace Ostrevan.Client;

public partial class HeroLoadoutDisplay
{
    public const string GearSetAddress = "Inventory/PF_GearSetBonus", SpellSetAddress = "Inventory/PF_SpellSetBonus";
    const float SlotSize = 112, MostSlotHeight = 128, SpellWidth = LoadoutCollectableCellView.NamedWidth, Spacing = 8, SetHeight = 60,
        SetWidth = 280, Gap = 12;
    const int Side = 5;

    /// <summary>What belongs to one kind alone.</summary>
    public required IReadOnlyList<CanvasGroupController> ModeGroups { get; init; }

    /// <summary>All that changes with the kind.</summary>
    public required SceneObject Table { get; init; }

    [Template(GearSetAddress)]
    static SceneObject BuildGearSet()
    {
        GearSetBonusDisplay cell = null!;
        var button = new VyrnButton { Clicked = () => cell.ButtonShowGearSetDetails() };
        var name = SetName();
        cell = GearSetBonusDisplay.Create(name, new TWButton { Button = button });
        return BuildSet(cell, cell.ButtonComponent!, button, cell.BonusIconsGroup!, name);
    }

    [Template(SpellSetAddress)]
    static SceneObject BuildSpellSet()
    {
        SpellSetBonusDisplay cell = null!;
        var icons = Enumerable.Range(0, LoadoutResource.UltimateSpellEquipSlot).Select(_ => CollectableFace.Picture()).ToArray();
        var button = new VyrnButton { Clicked = () => cell.ButtonShowSpellSetDetails() };
        var name = SetName();
        cell = new SpellSetBonusDisplay
        {
            GearSetNameLabel = name, BonusIcons = icons, ButtonComponent = new TWButton { Button = button },
            BonusIconsGroup = Kit.Row(2, [.. icons.Select(icon => icon.Object.Sized(30, 30))]),
        };
        return BuildSet(cell, cell.ButtonComponent, button, cell.BonusIconsGroup, name);
    }

    static Label SetName()
    {
        var name = Kit.Text("", FontSizes.Note, bold: true);
        name.MinimumSize = 13;
        return name;
    }

    static SceneObject BuildSet(Component cell, TWButton face, VyrnButton button, SceneObject icons, Label name)
    {
        var body = Kit.Pressable("Set", button, "slot", new SceneObject("Line", new RectTransform().Stretch(14, 4, 14, 4))
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 10, ChildAlignment = Anchor.MiddleLeft }, name.Object.Growing(), icons,
        });
        body.Add(cell);
        body.Add(face);
        return body.Sized(SetWidth, SetHeight);
    }

    /// <param name="list">Knows more about what the slots hold.</param>
    /// <param name="loadouts">Stands above the hero.</param>
    public static HeroLoadoutDisplay Create(InventoryCollectableList list, LoadoutSelection loadouts)
    {
        HeroLoadoutDisplay display = null!;
        var gear = Enumerable.Range(0, (int)EquipSlotType.Count)
            .Select(slot => LoadoutCollectableCellView.CreateForGear((EquipSlotType)slot)).ToList();
        var spells = Enumerable.Range(0, LoadoutResource.SpellCount).Select(LoadoutCollectableCellView.CreateForSpell).ToList();
        var minions = Enumerable.Range(0, ResourceCache.MaxEquippedMinions).Select(LoadoutCollectableCellView.CreateForMinion).ToList();
        var score = Kit.Text("", FontSizes.Body, Palette.Brass, bold: true);
        var gemName = Kit.Note("");
        var gem = TWResourceIcon.Create(34);
        var sets = Kit.List(horizontal: true);
        sets.Padding = default;
        // Room for the frame of the selected one.
        sets.Object.GetComponent<ClipMask>()!.Padding = new Padding(-12);
        var spellSets = new RectTransform();
        var gemButton = new VyrnButton { Clicked = () => display.ButtonShowUltimateGemDetails(gem.Transform) };
        var gemGroup = Kit.Pressable("Gem", gemButton, "button", new SceneObject("Line", new RectTransform().Stretch(12, 4, 12, 4))
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 8, ChildAlignment = Anchor.MiddleCenter }, gem, gemName,
        }).Sized(SpellWidth, 48);
        var groups = new[]
        {
            Group("Gear", BuildGear(gear), sets.Object.Tall(SetHeight)),
            Group("Spells", BuildSpells(spells, gemGroup), new SceneObject("Sets",
                spellSets) { new HorizontalGroup { Spacing = Spacing, ChildAlignment = Anchor.MiddleLeft } }.Tall(SetHeight)),
            Group("Minions", BuildMinions(minions), Kit.Box("Foot").Tall(SetHeight)),
        };
        var preview = CharacterPreviewController.Create();
        var stats = CharacterStatsTile.Create();
        var numbers = (VyrnToggle)Kit.NewToggle();
        var toggles = new ToggleGroup();
        VyrnToggle[] modes =
        [
            Mode("[GEAR_VAULT]", () => display.ToggleOnGearDisplay()), Mode("[SPELL_VAULT]", () => display.ToggleOnSpellDisplay()),
            Mode("[MINION_VAULT]", () => display.ToggleOnMinionDisplay()),
        ];
        var hero = Layer("Hero", [preview.Object, .. groups.Select(group => group.Object)]);
        var sheet = Layer("Numbers", stats.Object);
        PlaceHero(preview, hasSets: false);
        display = new HeroLoadoutDisplay
        {
            LoadoutButtons = [.. gear, .. spells, .. minions.Select(pair => pair.Minion)], ModeToggles = modes,
            ModeToggleNotifications = [.. modes.Select(mode => MenuNotificationIcon.OnCorner(mode))],
            HeroPreview = preview, GearScoreLabel = score, ShowStatsToggle = numbers, StatsMetroTile = stats, ConnectedVaultList = list,
            HeroPreviewTransition = Fade(hero), StatsDisplayTransition = Fade(sheet), SetScrollGroup = sets, SetScroller = sets,
            SpellSetBonusDisplayParent = spellSets, UltimateGemIcon = gem, UltimateGemLabel = gemName,
            UltimateGemGroup = gemGroup, ModeGroups = groups,
            Table = new SceneObject("Table", new RectTransform()) { hero, sheet }.Growing(),
        };
        numbers.ValueChanged = isOn => display.ToggleStatsHeroPreview(isOn);
        var worth = Kit.Pressable("Worth", numbers, "button", new SceneObject("Line", new RectTransform().Stretch(16, 4, 16, 4))
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 10, ChildAlignment = Anchor.MiddleCenter },
            Kit.Icon("SA_MenuIcons[shield]", 34), score,
        }).Sized(170, 60);
        var head = Kit.Row(Spacing, [.. modes.Select(mode => mode.Object)]);
        head.Tall(64).Add(toggles);
        _ = new SceneObject("Loadout", new RectTransform())
        {
            display, new VerticalGroup { Spacing = 12 }, head, Kit.Row(12, loadouts.Object.Sized(flexible: 1), worth).Tall(68),
            display.Table,
        };
        return display;

        VyrnToggle Mode(string name, Action onChosen)
        {
            var mode = Kit.Tab(name, new VyrnToggle { Group = toggles });
            mode.SwitchedOn = onChosen;
            return mode;
        }
    }

    /// <summary>He stands above the slots at his feet, which sets below them lift.</summary>
    static void PlaceHero(CharacterPreviewController preview, bool hasSets) =>
        preview.Rectangle!.Stretch(bottom: SlotSize - 40 + (hasSets ? SetHeight + Gap : 0));

    /// <summary>Round the hero: five slots at each side, and five at his feet.</summary>
    static SceneObject BuildGear(List<LoadoutCollectableCellView> slots) => new SceneObject("Slots", new RectTransform())
    {
        new VerticalGroup { Spacing = Spacing },
        Sides(Column(slots[..Side]), Column(slots[Side..(2 * Side)])),
        new SceneObject("Feet", new RectTransform())
        {
            new HorizontalGroup { Spacing = Spacing }, slots[(2 * Side)..].Select(slot => slot.Object.Sized(1).Growing()),
        }.Tall(SlotSize),
    }.Growing();

    /// <summary>In a high window they stand further from each other.</summary>
    static SceneObject Column(List<LoadoutCollectableCellView> slots)
    {
        foreach (var slot in slots)
            slot.Object.Add(new LayoutElement { LayoutPriority = 2, MinHeight = 1, PreferredHeight = MostSlotHeight, FlexibleHeight = 0 });
        return new SceneObject("Column", new RectTransform())
        {
            new VerticalGroup { Spacing = Spacing / 2 },
            slots.SelectMany((slot, i) => (SceneObject[])(i == 0 ? [slot.Object] : [Kit.Spacer(), slot.Object])),
        }.Sized(SlotSize, flexible: 0);
    }

    static SceneObject BuildSpells(List<LoadoutCollectableCellView> slots, SceneObject gem) => Sides(
        Tiles(slots[0], slots[1]), Tiles(slots[2], slots[3]), Kit.Column(Spacing, gem, slots[4].Object));

    static SceneObject BuildMinions(List<(LoadoutCollectableCellView Minion, LoadoutCollectableCellView Spell)> minions) =>
        Sides(Tiles(minions[0].Minion, minions[0].Spell), Tiles(minions[1].Minion, minions[1].Spell));

    static SceneObject Tiles(params LoadoutCollectableCellView[] tiles) => new SceneObject("Column", new RectTransform())
    {
        new VerticalGroup { Spacing = Spacing, ChildAlignment = Anchor.UpperCenter },
        tiles.Select(tile => tile.Object),
    }.Sized(SpellWidth, flexible: 0);

    /// <param name="middle">At the hero's feet.</param>
    static SceneObject Sides(SceneObject left, SceneObject right, SceneObject? middle = null) => new SceneObject("Sides",
        new RectTransform())
    {
        new HorizontalGroup { Spacing = Spacing }, left,
        new SceneObject("Middle", new RectTransform())
        {
            new VerticalGroup { ChildAlignment = Anchor.LowerCenter, FillsAcross = false }, middle == null ? [] : new[] { middle },
        }.Growing(), right,
    }.Growing();

    static CanvasGroupController Group(string name, params SceneObject[] parts)
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup { Alpha = 0, BlocksRaycasts = false, Interactable = false } };
        _ = new SceneObject(name, new RectTransform().Stretch()) { group, group.CanvasGroup, new VerticalGroup { Spacing = Gap }, parts };
        return group;
    }

    static SceneObject Layer(string name, params SceneObject[] parts)
    {
        foreach (var part in parts) ((RectTransform)part.Transform).Stretch();
        return new SceneObject(name, new RectTransform().Stretch()) { parts };
    }

    static FadeMenuTransition Fade(SceneObject layer)
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var fade = new FadeMenuTransition { MenuCanvasController = group, Duration = 0.15f, CanDisableIfNoAlpha = true };
        foreach (var part in new Component[] { group.CanvasGroup, group, fade }) layer.Add(part);
        return fade;
    }
}
