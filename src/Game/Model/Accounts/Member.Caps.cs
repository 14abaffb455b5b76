/*
 * Works out how much the account can hold by adding a base from the game variables, a raise from
 * the follower in charge of that resource and, for some kinds, bought capacity or VIP slots.
 * GetResourceCap picks the method for a kind, and nothing is cached, so a cap follows a change of
 * building or purchase on the next read. The same follower slots also decide the help text for
 * raising a cap, the rarity of drops and the mission bonus chance.
 */
namespace Ostrevan;

// How much the account can hold: a base amount, what followers add, and what was bought.
public partial class Member
{
    public int MaxStoredChests => GetResourceCap(ResourceCapType.Chest);

    /// <summary>
    /// Gems have no real limit, so code that adds to the returned cap can overflow. The vault kinds
    /// give the ceiling of the bought capacity itself, while the slot caps below add the amount
    /// already bought. A kind without an arm here throws.
    /// </summary>
    public int GetResourceCap(ResourceCapType capType) => capType switch
    {
        ResourceCapType.Chest => GetChestSlotCap(),
        ResourceCapType.Coin => GetCoinCap(),
        ResourceCapType.Food => GetFoodCap(),
        ResourceCapType.GearType => GetGearTypeSlotCap(),
        ResourceCapType.Ore => GetOreCap(),
        ResourceCapType.Minion => GetMinionSlotCap(),
        ResourceCapType.Spell => GetSpellSlotCap(),
        ResourceCapType.TourneyTokens => GetTourneyTokenCap(),
        ResourceCapType.Gem => int.MaxValue,
        ResourceCapType.VaultCapacityGearType or ResourceCapType.VaultCapacitySpell
            or ResourceCapType.VaultCapacityMinion => GameVariables.Inst.GetVaultCapacityMaxCap(capType),
        _ => throw new NotSupportedException($"No associated cap for '{capType}'!"),
    };

    public int GetChestSlotCap() => Variables.BaseChestSlotCap + Increase(Guard, ResourceCapType.Chest)
        + (IsVIP ? Variables.VIPChestSlots : 0);

    public int GetCoinCap() => Variables.BaseCoinCap + Increase(Dragon, ResourceCapType.Coin);
    public int GetFoodCap() => Variables.BaseFoodCap + Increase(Dragon, ResourceCapType.Food);
    public int GetOreCap() => Variables.BaseOreCap + Increase(Dragon, ResourceCapType.Ore);

    public int GetGearTypeSlotCap() => Variables.BaseInventorySlotCap + Increase(Guard, ResourceCapType.GearType)
        + Int(NameHash.VaultCapacityGearType);

    public int GetSpellSlotCap() => Variables.BaseSpellSlotCap + Increase(Guard, ResourceCapType.Spell)
        + Int(NameHash.VaultCapacitySpell);

    public int GetMinionSlotCap() => Variables.BaseMinionSlotCap + Increase(Guard, ResourceCapType.Minion)
        + Int(NameHash.VaultCapacityMinion);

    /// <summary>
    /// The Bard's raise counts twice, once in the token cap and once in the daily regeneration: a
    /// raise of 2 lifts both by 2.
    /// </summary>
    public int GetBonusDailyTourneyTokens() => Increase(Bard, ResourceCapType.TourneyTokens);
    public int GetTourneyTokenCap() => Variables.PvP.TourneyEnergyCap + GetBonusDailyTourneyTokens();
    public int GetDailyTourneyTokenRegen() => Variables.PvP.TourneyRegenEnergy + GetBonusDailyTourneyTokens();

    static GameVariables Variables => GameVariables.Inst;

    static int Increase(IIncreaseCapBuilding? building, ResourceCapType capType) =>
        GameVariables.GetFollowerCapIncrease(building, capType);

    /// <returns>The key of a text that tells how to raise the cap; none where the player can do nothing.</returns>
    public string? GetResourceCapIcreaseHelp(ResourceCapType capType) => capType switch
    {
        ResourceCapType.GearType or ResourceCapType.Minion or ResourceCapType.Spell =>
            CapHelp("GUARD", Guard, Guard?.Level < Variables.MaxFollowerLevel),
        ResourceCapType.Food => CapHelp("FOOD", Dragon, Dragon?.Level < Variables.MaxFollowerLevel),
        ResourceCapType.Ore => CapHelp("ORE", Dragon, Dragon?.Level < Variables.MaxFollowerLevel),
        ResourceCapType.Coin => CapHelp("COIN", Dragon, Dragon?.CurrentRarity < Variables.MaxFollowerRarity),
        _ => null,
    };

    static string? CapHelp(string name, IBuilding? follower, bool canGrow)
    {
        // This test has to come first. With an empty slot the callers' comparison, such as
        // Guard?.Level < max, is false, so a missing follower would otherwise look fully grown and
        // get no text. For "GUARD" the key is "[GUARD_CAPACITY_INCREASE_LOCKED]".
        if (follower == null)
            return $"[{name}_CAPACITY_INCREASE_LOCKED]";
        return canGrow ? $"[{name}_CAPACITY_INCREASE]" : null;
    }

    /// <summary>The best rarity that a follower of the account can bring.</summary>
    public RarityType GeRarityDropCap(RarityDropCapType capType) => capType switch
    {
        RarityDropCapType.Minion => Stablemaster?.RarityCap ?? RarityType.Common,
        RarityDropCapType.Spell => Mage?.RarityCap ?? RarityType.Common,
        _ => throw new NotSupportedException($"No associated rarity drop cap for '{capType}'!"),
    };

    /// <summary>
    /// One percent for each level: level 7 gives 0.07, and an empty slot gives 0.
    /// </summary>
    public float GetMissionBonusRewardChance() => (Stablemaster?.Level ?? 0) * 0.01f;
}
