using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class SelectCollectableEquipSlotMenu
{
    const float EntrySize = 128, EntrySpacing = 10, PanelPadding = 22;

    static readonly Template<Entry> entryTemplate = new("EquipSlotEntry", BuildEntry);

    [Template(AssetAddressConstants.Menu_EquipSlotFilter)]
    static SceneObject Build()
    {
        var list = Kit.List();
        var panel = new RectTransform { SizeDelta = new Vector2(EntrySize + 2 * PanelPadding, MaxPanelHeight) };
        list.Spacing = EntrySpacing;
        list.Padding = default;
        list.Rectangle!.Stretch(PanelPadding, PanelPadding, PanelPadding, PanelPadding);
        var lifted = new SceneObject("Opener", new RectTransform().Stretch());
        var menu = new SelectCollectableEquipSlotMenu
        {
            EquipAreaPanel = panel, HighlightObjectParent = lifted.Transform, Scroller = list, MenuReplaceType = ReplaceType.PopOver,
            CanSwapHero = false,
        };
        // What the slot is for stays in sight.
        var veil = Kit.Stretched(new Image { Color = Palette.Shade });
        return Kit.Menu(
            menu, veil.Object, lifted, Kit.Outside(menu),
            new SceneObject("Panel", panel) { Kit.Ornament("panel"), list, new CloseOnResize { Close = menu.OnCloseButton } });
    }

    [Sample]
    static MenuData Sample() => new InitData(["Spell0", "Spell1", "Spell2", "Spell3"], null, new(0, 200, 0), null);

    static Entry BuildEntry()
    {
        Entry entry = null!;
        entry = new Entry { Slot = TWButtonEquipSlot.Create(() => entry.Choose?.Invoke(entry.DataIndex), EntrySize) };
        _ = new SceneObject("Entry", new RectTransform { SizeDelta = new Vector2(EntrySize) }) { entry, Kit.Stretched(entry.Slot).Object };
        return entry;
    }
}
