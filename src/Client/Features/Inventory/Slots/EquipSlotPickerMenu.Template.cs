namespace Ostrevan.Client;

public sealed partial class EquipSlotPickerMenu
{
    [Template(AssetAddressConstants.Menu_SpellSlotPickerMenu)]
    static SceneObject Build()
    {
        var spells = Enumerable.Range(0, LoadoutResource.UltimateSpellEquipSlot).Select(LoadoutCollectableCellView.CreateForSpell).ToList();
        var news = LoadoutCollectableCellView.CreateForSpell(-1);
        EquipSlotPickerMenu menu = null!;
        var confirm = Kit.CallToAction("[SPELL_SLOT_PICKER_CONFIRM]", () => menu.ButtonConfirmSelection());
        menu = new EquipSlotPickerMenu
        {
            NewItemButton = news, EquipSlotButtons = spells, ConfirmButton = new TWButton { Button = (VyrnButton)confirm },
        };
        confirm.Object.Add(menu.ConfirmButton);
        news.CollectableButton!.Button!.Cursor.ButtonPriority = 0;
        news.CollectableButton.Button.Object.GetComponent<ControlLook>()!.KeepsColors = true;
        return Kit.Popup("[SPELL_SLOT_PICKER_HEADER]", menu, Kit.Row(0, news.Object),
            Kit.Text("[SPELL_SLOT_PICKER_HELP]", alignment: Anchor.MiddleCenter),
            Kit.Row(8, [.. spells.Select(spell => spell.Object)]),
            Kit.Row(Kit.Button("[CANCEL_HEADER]", menu.CloseMenu), confirm));
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData(
        member.NormalSpells[^1].ResourceId, Samples.Loadout(member).GetSpellLoadout(includeUltimate: false), null);
}
