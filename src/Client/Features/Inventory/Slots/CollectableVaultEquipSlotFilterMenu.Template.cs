using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class CollectableVaultEquipSlotFilterMenu
{
    const float SlotSize = 132, Spacing = 14;
    const int SlotsPerRow = 5;

    [Template(AssetAddressConstants.Menu_GearVaultEquipSlotFilter)]
    static SceneObject BuildForGear() => Build((int)EquipSlotType.Count, isSpellSlotFilter: false);

    [Template(AssetAddressConstants.Menu_SpellVaultEquipSlotFilter)]
    static SceneObject BuildForSpells() => Build(LoadoutResource.UltimateSpellEquipSlot, isSpellSlotFilter: true);

    [Sample]
    static MenuData Sample() => new InitData(showAnyOption: true, null);

    static SceneObject Build(int slots, bool isSpellSlotFilter)
    {
        var any = (VyrnButton)Kit.Button("[ANY_EQUIP_SLOT]");
        var menu = new CollectableVaultEquipSlotFilterMenu
        {
            EquipSlotButtons = [.. Enumerable.Range(0, slots).Select(_ => TWButtonEquipSlot.Create(size: SlotSize))], AnySlotButton = any,
            IsSpellSlotFilter = isSpellSlotFilter,
        };
        var grid = new GridGroup { CellSize = new Vector2(SlotSize), Spacing = new Vector2(Spacing), ChildAlignment = Anchor.MiddleCenter };
        return Kit.Popup("[CHOOSE_EQUIP_SLOT]", menu, SlotsPerRow * (SlotSize + Spacing) + 90,
            new SceneObject("Slots", new RectTransform()) { grid, menu.EquipSlotButtons.Select(button => button!.Object) }, any.Object);
    }
}
