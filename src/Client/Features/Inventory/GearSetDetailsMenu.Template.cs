using System.Numerics;

namespace Ostrevan.Client;

public partial class GearSetDetailsMenu
{
    const float Width = 940, SlotSize = 124;

    [Template(AssetAddressConstants.Menu_GearSetDetails)]
    static SceneObject Build()
    {
        // No set has an artefact.
        var slots = Enumerable.Range(0, (int)EquipSlotType.Artefact1).Select(_ => TWButtonEquipSlot.Create(size: SlotSize)).ToArray();
        var menu = new GearSetDetailsMenu
        {
            TitleLabel = Kit.Heading(""), EquipSlotButtons = slots,
            GearSetBonuses = [.. GameVariables.Inst.GearSetEffectPieceRequirements.Select(GearSetDetailsBonus.Create)],
        };
        var grid = new GridGroup { CellSize = new Vector2(SlotSize), Spacing = new Vector2(12), ChildAlignment = Anchor.MiddleCenter };
        return Kit.Popup(menu.TitleLabel, menu, Width,
            [new SceneObject("Pieces", new RectTransform()) { grid, slots.Select(slot => slot.Object) },
                .. menu.GearSetBonuses.Select(bonus => bonus.Object)]);
    }

    /// <summary>With some of its pieces on.</summary>
    [Sample]
    static MenuData Sample(Member member)
    {
        const string set = "Royal";
        var pieces = ItemDataManager.GearSets[set].Select(id => DataManager<ItemData>.Get(id)!).Take(4).ToArray();
        var first = Samples.NewId(member);
        foreach (var (at, piece) in pieces.Index())
            member.ApplyChangeSet(ChangeSet.Of(0,
                new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", piece.Id), new ChangeIntSet("Level", 9),
                    new ChangeIntSet("CurrentRarity", at + 1), new ChangeIntSet("Element", at)]) { ResourceId = first + at },
                new ChangeNavigate(member.GetActiveHero()!.ResourceId, new ChangeNavigate(Samples.Loadout(member).ResourceId,
                    new ChangeLongSet(LoadoutResource.EquipSlotTypeToResourceType(piece.Type.AsFirstEquipSlot()), first + at)))));
        return new InitData(set);
    }
}
