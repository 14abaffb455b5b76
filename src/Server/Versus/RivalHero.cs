namespace Ostrevan.Server.Versus;

/// <summary>Heroes as they come to duels when nobody plays them: in gear that the contest allows, and with two minions whose spells they
/// cast in place of their own.</summary>
static class RivalHero
{
    /// <summary>They strike in every turn, where players need skulls. So their weapons do a little less.</summary>
    const float WeaponShare = 0.9f;

    /// <param name="luck">Draws the minions, and what the gear gives.</param>
    public static MinionDataProgress[] Arm(CharacterDataProgress hero, PvPTourneyData contest, int luck)
    {
        var finds = FoundGear.CreateLuck(luck);
        hero.Items = Array.ConvertAll(hero.Items!, item => item == null ? null : Fit(item, contest, finds));
        var minions = ChooseMinions(hero, contest.TourneyElement, luck);
        hero.Spells = Array.ConvertAll(minions, minion => minion.MinionSpellDataProgress);
        hero.AIScriptFileBase = GameVariables.Inst.PvP.VersusAIScript;
        hero.GearSetBonuses = null;
        hero.CalculateStats(addSpellSetBonuses: false);
        var stats = HeroResource.AddDuelBonus(hero.CurrentStats!, minions);
        hero.CurrentStats = new CharacterStats(stats) { Damage = MathUtility.Round(stats.Damage * WeaponShare) };
        return minions;
    }

    static ItemDataProgress Fit(ItemDataProgress item, PvPTourneyData contest, RNGoddess finds)
    {
        var id = item.BaseItemData!.Type == GearType.Weapon ? FindWeapon(contest.TourneyWeapon) ?? item.ItemId : item.ItemId;
        var element = contest.TourneyElement == ElementType.None ? (ElementType)item.ItemElement : contest.TourneyElement;
        return FoundGear.Create(id, item.Level, element, (RarityType)item.CurrentRarity, finds);
    }

    static int? FindWeapon(string? kind) => Enum.TryParse<WeaponType>(kind, out var type)
        ? DataManager<ItemData>.Inst!.AllData!.OfType<WeaponData>().FirstOrDefault(weapon => weapon.WeaponType == type)?.Id : null;

    /// <summary>One that strikes, and one that lives on gems of another colour, as far as there are such.</summary>
    static MinionDataProgress[] ChooseMinions(CharacterDataProgress hero, ElementType rule, int luck)
    {
        ElementType[] elements = rule == ElementType.None ? [hero.ElementAffinity, hero.SecondaryElementAffinity] : [rule];
        var known = DataManager<MinionData>.Inst!.AllData!.Where(minion => elements.Contains(minion.Element)).ToArray();
        var first = Take(known, Strikes);
        var second = Take(Array.FindAll(known, minion => minion != first), minion => minion.Element != first.Element);
        return Array.ConvertAll([first, second], minion => new MinionDataProgress(
            minion.Id, hero.Level, GameVariables.Inst.GetRarityForLevel(hero.Level), resourceId: 0, flags: 0, isResting: false));

        MinionData Take(MinionData[] choice, Predicate<MinionData> isWanted)
        {
            if (Array.FindAll(choice, isWanted) is { Length: > 0 } wanted) choice = wanted;
            return choice[luck % choice.Length];
        }
    }

    static bool Strikes(MinionData minion) => DataManager<SpellData>.Get(minion.SpellId)!.ScalingDamageMultiplier >= 1;
}
