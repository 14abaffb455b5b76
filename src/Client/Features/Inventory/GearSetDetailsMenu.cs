using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The pieces of a gear set, which of them the hero wears, and what several of them give.</summary>
public partial class GearSetDetailsMenu : VyrnMenu
{
    public required Label TitleLabel { get; init; }
    /// <summary>Each stands for the slot of its index. Slots that no set has a piece for have none.</summary>
    public required IReadOnlyList<TWButtonEquipSlot?> EquipSlotButtons { get; init; }
    /// <summary>From the fewest pieces to the most.</summary>
    public required IReadOnlyList<GearSetDetailsBonus> GearSetBonuses { get; init; }

    public override void LoadData(MenuData? menuData)
    {
        var gearSet = menuData!.As<InitData>().GearSet;
        if (string.IsNullOrEmpty(gearSet)) throw new ArgumentException("Gear set is empty!");
        SetGearSet(gearSet);
        base.LoadData(menuData);
    }

    public void SetGearSet(string gearSet)
    {
        var loadout = NetMember!.GetActiveHero()?.ActiveLoadout
            ?? throw new InvalidOperationException("Active hero's Active Loadout is null?!");
        TitleLabel.SetLocalizedText("[N_SET_BONUS_HEADER]", LocalizationCodesUtility.GetGearSetName(gearSet, header: true).Localize());
        var bonuses = loadout.GetGearSetBonuses(NetMember, out var setSlots, includeSpellSets: false, [gearSet])
            .GetValueOrDefault(gearSet, []);
        var pieces = ShowPieces(gearSet, loadout, setSlots.GetValueOrDefault(gearSet, []));
        for (var tier = 0; tier < GearSetBonuses.Count; tier++)
            GearSetBonuses[tier].SetData(gearSet, pieces, tier < bonuses.Count ? bonuses[tier].RarityIndex : 0);
    }

    /// <param name="counting">The same piece in two slots counts once.</param>
    /// <returns>What counts, the rarest first.</returns>
    List<(EquipSlotType Slot, int Rarity)> ShowPieces(string gearSet, LoadoutResource loadout, List<EquipSlotType> counting)
    {
        var worn = Enumerable.Range(0, (int)EquipSlotType.Count)
            .Select(slot => NetMember!.GetItem(loadout.GetEquippedItemResourceId((EquipSlotType)slot))).ToArray();
        var missing = ItemDataManager.GearSets[gearSet].Select(id => DataManager<ItemData>.Get(id)!).ToList();
        List<(EquipSlotType Slot, int Rarity)> pieces = [];
        foreach (var (at, button) in EquipSlotButtons.Index())
        {
            if (button == null) continue;
            var slot = (EquipSlotType)at;
            if (worn[at] is not { } item || item.GetBaseData<ItemData>()!.GearSet != gearSet)
                ShowMissing(button, slot, TakePiece(missing, slot, worn));
            else if (!counting.Contains(slot)) ShowMissing(button, slot, null);
            else
            {
                pieces.Add((slot, item.CurrentRarity));
                button.SetData(slot, item);
                Explain(button, item.GetBaseData<ItemData>()!, item.CurrentRarity, (int)item.Element);
            }
        }
        return [.. pieces.OrderByDescending(piece => piece.Rarity)];
    }

    /// <returns>None when the piece is worn in another slot.</returns>
    static ItemData? TakePiece(List<ItemData> missing, EquipSlotType slot, ItemResource?[] worn)
    {
        if (missing.Find(item => item.Type.AvailableEquipSlots().Contains(slot)) is not { } piece) return null;
        missing.Remove(piece);
        return piece.Type.AvailableEquipSlots().Any(other => worn[(int)other]?.ItemId == piece.Id) ? null : piece;
    }

    void ShowMissing(TWButtonEquipSlot button, EquipSlotType slot, ItemData? piece)
    {
        if (piece == null) button.SetEmpty(slot);
        else button.SetData(slot, piece.Id, -1, -1);
        button.SetVisualTheme("Locked", instant: true);
        button.SetInteratable(piece != null);
        if (piece != null) Explain(button, piece, rarityIndex: 0, element: -1);
    }

    void Explain(TWButtonEquipSlot button, ItemData item, int rarityIndex, int element)
    {
        button.SetInteratable(true);
        button.Button!.Clicked = () => ButtonShowTooltip(button.Transform, item, rarityIndex, element);
    }

    public static void ButtonShowTooltip(Transform place, ItemData item, int rarityIndex, int element)
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Popup) is { } popups)
            popups.BeginPushChildMenu(AssetAddressConstants.Menu_Tooltip,
                new TooltipMenu.InitData(TooltipMenu.PositionOf(place, popups), item, rarityIndex, element, Anchor.MiddleRight));
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == MenuEvent_OnPushComplete && !NetMember!.HasCompletedTutorial(Tutorials.Id.GearSets))
            Send(MenuMessages.CompleteLesson,
                new Tutorials.UpdateData(Tutorials.StepId.Invalid, Tutorials.Id.GearSets, initial: false, mandatory: false));
        return base.OnControllerEvent(message, data);
    }

    public sealed class InitData(string gearSet) : MenuData
    {
        public string GearSet { get; } = gearSet;
    }
}
