/*
 * Sums up stats for heroes from their gear and from sources that belong to the account.
 * ApplyAccountStatModifiers gathers the given stats and each source's bonus in one list and adds
 * them up at the end; GetKingdomBonusStats fills the same list with the title bonuses.
 */
namespace Ostrevan;

// What the account adds to the stats of its heroes.
public partial class Member
{
    public BonusStatsResource? GoalsBonusStats =>
        RootResource.GetResource(NameHash.GoalsBonusStats) as BonusStatsResource;

    public CharacterStats GetActiveHeroStats(bool ignoreSpells) => GetActiveHero()
        ?.GetCharacterDataProgress(this, false, ignoreSpells, false, true).CurrentStats ?? new CharacterStats();

    public TotalCharacterAttributes GetActiveHeroAttributes()
    {
        // Without an active hero the level is 0; slots without gear give null, which OfType drops.
        var heroLevel = GetActiveHero()?.Level ?? 0;
        return TotalCharacterAttributes.Add([.. Enumerable.Range(0, (int)EquipSlotType.Count)
            .Select(slot => GetActiveLoadoutGear((EquipSlotType)slot)?.BuildAttributes(heroLevel))
            .OfType<CharacterAttributes>()]);
    }

    /// <summary>The stats with every bonus of the account. All bonuses are shares of the given stats.</summary>
    public CharacterStats ApplyAccountStatModifiers(CharacterStats characterStats, bool pvpStats)
    {
        // Each source appends to this list but reckons from characterStats, so bonuses do not
        // compound: 10% and 20% of 1000 give 1300, not 1320.
        List<CharacterStats> stats = [characterStats];
        // The bard counts only in versus, the other sources in both modes.
        if (pvpStats)
            Bard?.GetBonusStats(stats, characterStats);
        Merchant?.GetBonusStats(stats, characterStats);
        Citadel?.GetCitadelBonusStats(stats, characterStats);
        GoalsBonusStats?.GetBonusStats(stats, characterStats);
        GetKingdomBonusStats(stats, characterStats);
        return CharacterStats.Add([.. stats])!;
    }

    /// <summary>Adds what the player's titles in the kingdom give.</summary>
    public void GetKingdomBonusStats(List<CharacterStats> list, CharacterStats stats)
    {
        AddTitleBonus(Ostrevan.KingdomFlags.MasterOfCoin, Variables.KingdomTitleMasterOfCoinStatBonus);
        AddTitleBonus(Ostrevan.KingdomFlags.MasterOfArms, Variables.KingdomTitleMasterOfArmsStatBonus);
        AddTitleBonus(Ostrevan.KingdomFlags.MasterOfCrests, Variables.KingdomTitleMasterOfCrestsStatBonus);

        void AddTitleBonus(KingdomFlags title, CharacterStats? bonus)
        {
            // Each title is checked by itself, so a player with two titles gets both bonuses.
            if (IsKingdomFlagSet(title))
                list.AddBonus(stats, bonus, 1);
        }
    }
}
