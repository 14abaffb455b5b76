using static Ostrevan.Client.VaultFilter;

namespace Ostrevan.Client;

public partial class VaultFilterMenu
{
    const float ChipHeight = 58;
    const int WordsPerRow = 3, PicturesPerRow = 6;

    [Template(AssetAddressConstants.Menu_VaultFilter)]
    static SceneObject BuildPlain() => Build(VaultMode.Count);

    [Template(AssetAddressConstants.Menu_VaultFilterGear)]
    static SceneObject BuildGear() => Build(VaultMode.Gear);

    [Template(AssetAddressConstants.Menu_VaultFilterSpell)]
    static SceneObject BuildSpell() => Build(VaultMode.Spell);

    [Template(AssetAddressConstants.Menu_VaultFilterMinion)]
    static SceneObject BuildMinion() => Build(VaultMode.Minion);

    [Sample]
    static MenuData Sample() => new InitData(new VaultFilter(), null, null);

    static SceneObject Build(VaultMode kind)
    {
        var menu = new VaultFilterMenu { SortOrderToggles = new VyrnToggle?[Orders.Length] };
        var group = new ToggleGroup();
        var sorting = Orders.Take(kind == VaultMode.Minion ? Orders.Length : PicturesPerRow)
            .Select(order => menu.SortOrderToggles[(int)order.Order] = Chip(order.Name, Palette.Cream, group)).ToArray();
        var plain = HasPlainOnes(kind) ? Chip(ElementType.None.Localize(), Palette.Cream) : null;
        menu.ElementToggles =
            [plain, .. Enumerable.Range(0, (int)ElementType.Count).Select(element => IconChip(AssetAddressUtility.MasteryIcon(element)))];
        menu.RarityToggles = [.. Enumerable.Range(0, (int)RarityType.Count)
            .Select(rarity => Chip(((RarityType)rarity).Localize(), ColorPaletteManager.GetColorForRarity(rarity)))];
        menu.UpgradableToggle = (VyrnToggle)Kit.CheckBox("[FILTER_UPGRADABLE]");
        List<SceneObject> switches = [menu.UpgradableToggle.Object.Sized(flexible: 1)], parts = [Kit.Note("[FILTER_ORDER_HEADER]"),
            .. Rows(sorting), Kit.Note(kind == VaultMode.Gear ? "[FILTER_GEAR_HEADER]" : "[FILTER_SHOW_HEADER]")];
        parts[0].Add(group);
        if (kind == VaultMode.Gear)
        {
            menu.EquipSlotToggles = [.. Enumerable.Range(0, (int)EquipSlotType.Count).Select(slot => (EquipSlotType)slot)
                .DistinctBy(slot => slot.AsGearType()).Select(SlotChip)];
            parts.AddRange(Rows(menu.EquipSlotToggles, PicturesPerRow));
        }
        parts.Add(Line([.. menu.ElementToggles.OfType<VyrnToggle>()]));
        plain?.Object.Sized(flexible: 2);
        parts.AddRange(Rows(menu.RarityToggles));
        if (kind == VaultMode.Minion)
            switches.Add((menu.AvailableToggle = (VyrnToggle)Kit.CheckBox("[FILTER_AVAILABLE]")).Object.Sized(flexible: 1));
        if (kind == VaultMode.Spell)
            switches.Add(
                (menu.OtherClassSpellsToggle = (VyrnToggle)Kit.CheckBox(
                    "[FILTER_OTHER_CLASSES]", menu.ToggleOtherClasses)).Object.Sized(flexible: 1));
        parts.Add(Kit.Row(12, [.. switches]));
        if (kind != VaultMode.Count)
        {
            menu.SearchFilterInputField = Kit.InputField(placeholder: "[FILTER_SEARCH]");
            menu.SearchFilterInputField.ValueChanged = menu.InputSetSearchFilter;
            parts.Add(menu.SearchFilterInputField.Object);
        }
        menu.InitialSelection = sorting[0].Rectangle;
        menu.MenuReplaceType = ReplaceType.PopOver;
        return BesideList(menu, Kit.Panel([Kit.Heading("[FILTER_HEADER]"), Kit.Divider(), .. parts, Kit.Spacer()]));
    }

    /// <summary>The list follows every change, and is seen doing so.</summary>
    static SceneObject BesideList(VaultFilterMenu menu, SceneObject panel)
    {
        panel.GetComponent<VerticalGroup>()!.Spacing = 11;
        panel.AddClose(menu);
        var table = Kit.Halves(panel.Half(), new SceneObject("List", new RectTransform()).Half());
        table.Add(new ScreenFrame { Menu = menu });
        return Kit.Menu(menu, Kit.Outside(menu), table);
    }

    static IEnumerable<SceneObject> Rows(VyrnToggle[] chips, int perRow = WordsPerRow) => chips.Chunk(perRow).Select(Line);
    static SceneObject Line(VyrnToggle[] chips) => Kit.Row(10, [.. chips.Select(chip => chip.Object.Sized(flexible: 1))]);

    /// <summary>A word that lies on parchment while it is chosen.</summary>
    static VyrnToggle Chip(string text, Color color, ToggleGroup? group = null)
    {
        var toggle = (VyrnToggle)Kit.NewToggle();
        var mark = Kit.Ornament("parchment");
        var label = Kit.Text(text, FontSizes.Note + 1, Color.White, bold: true, Anchor.MiddleCenter);
        toggle.Mark = mark;
        toggle.Group = group;
        label.Wraps = false;
        label.MinimumSize = 14;
        var ink = new ColorTransitioner
        {
            Targets = [label], Colors = [new(VisualStateFlagType.Normal, color), new(VisualStateFlagType.PersistentSelected, Palette.Ink)],
            IsColorOverride = true,
        };
        var chip = Kit.Pressable("Chip", toggle, "button", Kit.Stretched(mark, 3).Object, Kit.Stretched(label, 8).Object);
        chip.Add(ink);
        chip.Add(new SelectableVisualController { Source = toggle, Targets = [ink] });
        chip.Sized(width: 1, height: ChipHeight);
        return toggle;
    }

    /// <summary>A picture that is faint while it is not chosen.</summary>
    static VyrnToggle IconChip(string icon)
    {
        var toggle = (VyrnToggle)Kit.NewToggle();
        var mark = Kit.Ornament("parchment");
        toggle.Mark = mark;
        Kit.Pressable("Chip", toggle, "button", Kit.Stretched(mark, 3).Object, Kit.Stretched(Picture(icon), 10).Object)
            .Sized(width: 1, height: ChipHeight);
        return toggle;
    }

    static VyrnToggle SlotChip(EquipSlotType slot)
    {
        var chip = IconChip(AssetAddressUtility.GearSlotIcon(slot));
        chip.Object.Add(new SceneObject("Slot", new RectTransform()) { new GearSlotIcon { PresetEquipSlot = slot } });
        return chip;
    }

    static Image Picture(string icon) => new() { Sprite = Kit.Sprite(icon), KeepsAspect = true, RaycastTarget = false };
}
