namespace Ostrevan.Client;

/// <summary>The slots of the active loadout, to see only what fits one of them.</summary>
public sealed partial class CollectableVaultEquipSlotFilterMenu : VyrnMenu
{
    Action<int>? onCloseFilter;

    /// <summary>Each stands for the slot of its index.</summary>
    public required TWButtonEquipSlot?[] EquipSlotButtons { get; init; }
    public required VyrnButton AnySlotButton { get; init; }
    public required bool IsSpellSlotFilter { get; init; }
    /// <summary>Below 0 until the player has chosen; Count for any slot.</summary>
    public int ChosenIndex { get; private set; } = -1;

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        onCloseFilter = data.OnClose;
        AnySlotButton.Object.SetActive(data.ShowAnyOption);
        AnySlotButton.Clicked = () => SetEquipSlot((int)EquipSlotType.Count);
        var hero = NetMember!.GetActiveHero()!;
        foreach (var (slot, button) in EquipSlotButtons.Index())
        {
            if (button?.Button is not { } pressed) continue;
            pressed.Clicked = () => SetEquipSlot(slot);
            if (IsSpellSlotFilter) FillSpell(button, slot, hero);
            else
                button.SetData((EquipSlotType)slot, NetMember!.GetItem(hero.ActiveLoadout!.GetEquippedItemResourceId((EquipSlotType)slot)));
        }
        base.LoadData(menuData);
    }

    void FillSpell(TWButtonEquipSlot button, int slot, HeroResource hero)
    {
        var spell = NetMember!.GetSpell(hero.ActiveLoadout!.GetSpellAtEquipSlotIndex(slot));
        button.SetData(slot, spell?.GetBaseData<SpellData>().IconAddress() ?? "", spell?.ElementIndex ?? -1);
        button.SetSpellSlotLock(slot, hero.Level, isEmpty: spell == null);
    }

    public void SetEquipSlot(int equipSlotIndex)
    {
        ChosenIndex = equipSlotIndex;
        CloseMenu();
    }

    public override void CloseMenu()
    {
        onCloseFilter?.Invoke(ChosenIndex);
        onCloseFilter = null;
        base.CloseMenu();
    }

    /// <param name="showAnyOption">Offers all slots at once.</param>
    /// <param name="onClose">Gets <see cref="ChosenIndex"/>.</param>
    public sealed class InitData(bool showAnyOption, Action<int>? onClose) : MenuData
    {
        public bool ShowAnyOption { get; } = showAnyOption;
        public Action<int>? OnClose { get; } = onClose;
    }
}
