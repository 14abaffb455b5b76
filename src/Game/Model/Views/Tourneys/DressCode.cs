namespace Ostrevan;

/// <summary>What may be worn in a tourney. Plain gear goes with every element, plain spells with none.</summary>
public static class DressCode
{
    /// <returns>The key of a text that names the broken rule; null when the active hero is dressed as the tourney asks.</returns>
    public static string? FindBreach(PvPTourneyData tourney, Member member)
    {
        var loadout = member.GetActiveHero()!.ActiveLoadout!;
        var weapon = loadout.GetItems(member)[(int)EquipSlotType.Weapon]?.GetBaseData<ItemData>() as WeaponData;
        if (!string.IsNullOrEmpty(tourney.TourneyWeapon) && weapon?.WeaponType.ToString() != tourney.TourneyWeapon)
            return $"[ERROR_TOURNEY_WEAPON_{tourney.TourneyWeapon.ToUpperInvariant()}]";
        var element = (int)tourney.TourneyElement;
        var isDressed = tourney.TourneyElement == ElementType.None || loadout.GetItems(member).All(item => Fits(item?.Element))
            && loadout.GetMinions(member).All(minion => Fits(minion?.ElementIndex))
            && loadout.GetSpellLoadout(false).Where(id => id > 0).All(id => member.GetSpell(id)?.ElementIndex == element);
        return isDressed ? null : $"[ERROR_TOURNEY_ELEMENT_{element:00}]";

        bool Fits(int? worn) => worn is null or -1 || worn == element;
    }
}
