namespace Ostrevan;

/// <summary>What may be worn in a tourney. Plain gear goes with every element, plain spells with none.</summary>
public static class DressCode
{
    /// <returns>The key of a text that names the broken rule; null when the active hero is dressed as the tourney asks.</returns>
    public static string? FindBreach(PvPTourneyData tourney, Member member)
    {
        if (!string.IsNullOrEmpty(tourney.TourneyWeapon) && FindWeapon(member)?.WeaponType.ToString() != tourney.TourneyWeapon)
            return $"[ERROR_TOURNEY_WEAPON_{tourney.TourneyWeapon.ToUpperInvariant()}]";
        var element = (int)tourney.TourneyElement;
        return tourney.TourneyElement == ElementType.None || IsDressedIn(element, member) ? null : $"[ERROR_TOURNEY_ELEMENT_{element:00}]";
    }

    /// <summary>Whether the active hero, who is dressed for a tourney, still would be with it, whatever is asked for there.</summary>
    public static bool IsKeptWith(ICollectable piece, Member member) =>
        (piece.GetBaseData<WeaponData>() is not { Type: GearType.Weapon } weapon || weapon.WeaponType == FindWeapon(member)?.WeaponType)
        && Enumerable.Range(0, (int)ElementType.Count).Where(element => IsDressedIn(element, member))
            .All(element => Fits(piece, element));

    static WeaponData? FindWeapon(Member member) => member.GetActiveHero()!.GetWeapon()?.GetBaseData<WeaponData>();

    static bool IsDressedIn(int element, Member member)
    {
        var loadout = member.GetActiveHero()!.ActiveLoadout!;
        return loadout.GetGearAndSpells(member).Concat(loadout.GetMinions(member).OfType<ICollectable>())
            .Where(worn => worn.GetBaseData<SpellData>() is not { IsUltimateSpell: true }).All(worn => Fits(worn, element));
    }

    static bool Fits(ICollectable worn, int element) => worn.ElementIndex == element || worn.ElementIndex == -1 && !worn.IsSpell();
}
