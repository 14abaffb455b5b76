using System.Numerics;

namespace Ostrevan.Client;

public partial class GearSetDetailsMenu
{
    const float Width = 940, SlotSize = 124;

    [Template("Inventory/PF_Menu_GearSetDetails")]
    static SceneObject Build()
    {
        // No set has an artefact.
        var slots = Enumerable.Range(0, (int)EquipSlotType.Artefact1).Select(_ => TWButtonEquipSlot.Create(size: SlotSize)).ToArray();
        var menu = new GearSetDetailsMenu
        {
            TitleLabel = Kit.Heading(""), EquipSlotButtons = slots, GearSetBonuses = [.. GameVariables.Inst.GearSetEffectPieceRequirements.Select(GearSetDetailsBonus.Create)],
        };
        var grid = new GridGroup { CellSize = new Vector2(SlotSize), Spacing = new Vector2(12), ChildAlignment = Anchor.MiddleCenter };
        return Kit.Popup(menu.TitleLabel, menu, Width,
            [new SceneObject("Pieces", new RectTransform()) { grid, slots.Select(slot => slot.Object) }, .. menu.GearSetBonuses.Select(bonus => bonus.Object)]);
    }
}
