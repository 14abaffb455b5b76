/*
 * Reads what the player owns and what can be done with it: currencies, vaults, chests, VIP days
 * and shop offers. Most amounts are integers looked up in the account's resources, by a fixed hash
 * or by a name built from the arguments. The chest vault depends on VIP, as its places change with
 * IsVIP, and FindOpeningDate decides who gets them. Packs and offers both go through IsAvailable,
 * which asks the product whether this member may buy it at the given date.
 */
namespace Ostrevan;

// Currencies and stock.
public partial class Member
{
    public int Coin => Int(NameHash.Coin);
    public int Gems => Int(NameHash.Gem);
    public int Honor => Int(NameHash.Honor);
    public int Food => Int(NameHash.Food);
    public int Ore => Int(NameHash.Ore);
    public int FluxRare => Int(NameHash.FluxRare);
    public int FluxEpic => Int(NameHash.FluxEpic);
    public int FluxLegendary => Int(NameHash.FluxLegendary);
    public int BountyTokens => Int(NameHash.BountyToken);
    public int AncientCoins => Int(NameHash.AncientCoin);
    public int AncientCoinsDailyCount => Int(NameHash.AncientCoinDaily);
    public int ExtraHeroSlots => Int(NameHash.HeroSlots);
    public int CrownSubscriptionDays => Int(NameHash.CrownSubscriptionDays);
    public int GetNumShardAccessory => Int(NameHash.ShardAccessory);
    public int GetNumShardArmor => Int(NameHash.ShardArmor);
    public int GetNumShardMinions => Int(NameHash.ShardMinion);
    public int GetNumShardSpell => Int(NameHash.ShardSpell);
    public int GetNumShardWeapon => Int(NameHash.ShardWeapon);

    /// <summary>
    /// Which resource pays for this is a game setting, so it is looked up by name at each call.
    /// </summary>
    public int MinionMissionSpeedUpResourceCount =>
        RootResource.GetInt(GameVariables.Inst.MissionCompleteCostResourceType);

    /// <summary>The premium currency of all stores together.</summary>
    public int Crowns =>
        CrownDistribution.GetEligibleCrowns(this).Aggregate(0, (sum, crown) => unchecked(sum + RootResource.GetInt(crown)));

    public int GetNumResources(int resourceHash) => Int(resourceHash);

    /// <summary>
    /// Tiers run from 0 to MaxChestKeyTypes - 1; any other throws instead of reading a resource
    /// that does not exist.
    /// </summary>
    public int GetNumKeys(int keyTier) => keyTier is >= 0 and < Constants.MaxChestKeyTypes
        ? RootResource.GetInt(ResourceCache.GetChestKeyResourceName(keyTier))
        : throw new ArgumentException($"Invalid key rarity index: {keyTier}");

    public int GetNumLootTickets(BattleData.Type battleType) =>
        RootResource.GetInt(ResourceCache.LootTicketResourceName(battleType));

    public int GetNumRelics(int quality, int relicType) =>
        RootResource.GetInt(ResourceCache.RelicResourceName(quality, relicType));

    public int GetNumCrystals(string followerRole) =>
        RootResource.GetInt(ResourceCache.FollowerCrystalResourceName(followerRole));

    public int GetNumGlyphs(string shardBase) => RootResource.GetInt(ResourceCache.GlyphResourceName(shardBase));

    public int GetNumRunes(int runeId, ElementType element) => Int(ResourceCache.GetRuneResourceHash(runeId, element));

    public int GetNumScrolls(int scrollId, ElementType element) =>
        Int(ResourceCache.GetScrollResourceHash(scrollId, element));

    public int GetNumMedals(LiveEventType liveEventType) =>
        RootResource.GetInt(ResourceCache.MedalResourceType(liveEventType));

    /// <summary>
    /// The enum member's name is the resource's name, so renaming a member changes which resource
    /// is read.
    /// </summary>
    public int GetNumConsumables(LiveEventData.ConsumableType consumableType) =>
        RootResource.GetInt(consumableType.ToString());

    public bool HasPotions()
    {
        // Relies on the enum's order: everything from PotionHealth up to Count is taken for a
        // potion, so a consumable of another kind must stand before PotionHealth.
        for (var type = LiveEventData.ConsumableType.PotionHealth; type < LiveEventData.ConsumableType.Count; type++)
            if (GetNumConsumables(type) > 0)
                return true;
        return false;
    }

    // Vaults that hold more than they may, and chests.

    /// <param name="cap">The cap that bounds collectables of this type.</param>
    public int GetNumCollectablesOfType(int resourceHash, out ResourceCapType cap)
    {
        (cap, var count) = resourceHash == NameHash.Item ? (ResourceCapType.GearType, Items.Count)
            : resourceHash == NameHash.Spell ? (ResourceCapType.Spell, NormalSpells.Count)
            : resourceHash == NameHash.Minion ? (ResourceCapType.Minion, Minions.Count)
            : throw new ArgumentException("Unknown collectable type " + ResourceCache.HashType[resourceHash]);
        // The cap is only named here, not compared; callers look up its value with GetResourceCap.
        return count;
    }

    /// <param name="addErrorParameters">Whether the error also leads to the first vault that is too full.</param>
    public bool AreVaultsOverflowing(out string error, bool addErrorParameters)
    {
        (string Name, string DeepLink)[] vaults =
        [
            .. Overflowing(Items.Count, ResourceCapType.GearType, "GEAR_", DeepLinkConstants.InventoryGear),
            .. Overflowing(NormalSpells.Count, ResourceCapType.Spell, "SPELL_", DeepLinkConstants.InventorySpells),
            .. Overflowing(Minions.Count, ResourceCapType.Minion, "MINION_", DeepLinkConstants.InventoryMinions),
        ];
        // The out value must be set on every path; an empty one goes with the false result.
        error = "";
        if (vaults.Length == 0)
            return false;

        // The names are joined in the array's order and each ends in an underscore, so spells
        // alone give "[ERROR_SPELL_VAULT_OVERFLOW]".
        error = $"[ERROR_{string.Concat(vaults.Select(vault => vault.Name))}VAULT_OVERFLOW]";
        // The plain error is wrapped as the message of a parameter string, so callers that compare
        // or show the bare key must pass false.
        if (addErrorParameters)
            error = new MessageUtility.ParameterizedMessageVariables { Message = error, DeepLink = vaults[0].DeepLink }
                .ConvertToParameterString();
        return true;
    }

    (string, string)[] Overflowing(int count, ResourceCapType cap, string name, string deepLink) =>
        count > GetResourceCap(cap) ? [(name, deepLink)] : [];

    public bool CanStartBattle(out string error, bool addErrorParameters)
    {
        // Also sets the error to empty when no vault overflows, which the successful return below
        // relies on.
        if (AreVaultsOverflowing(out error, addErrorParameters))
            return false;
        // A missing loadout gives null, and null > 0 is false, so it ends in the same error as an
        // empty weapon slot.
        if (ActiveLoadout?.GetEquippedItemResourceId(EquipSlotType.Weapon) > 0)
            return true;
        error = "[ERROR_NO_WEAPON_EQUIPPED]";
        return false;
    }

    public bool CanOpenChest(out string error)
    {
        error = "";
        return true;
    }

    /// <summary>
    /// The mission is read only after it was found; a locked chest without one cannot be opened
    /// yet.
    /// </summary>
    public bool HasAvailableChestToOpen(long date) => Chests.Exists(chest => chest.IsUnlocked
        || (TryGetChestMission(chest.ResourceId, out var mission) && mission.IsTimerFinished(date)));

    /// <returns>The first chest without a place in the vault that no minion is opening.</returns>
    public ChestResource? GetOverflowChest() => Chests.Count <= MaxStoredChests
        ? null
        : Chests.Except(GetStoredChests()).FirstOrDefault(chest => !TryGetChestMission(chest.ResourceId, out _));

    /// <summary>The chest vault's places, with those that VIP opens.</summary>
    public int ChestPlaces => MaxStoredChests + (IsVIP ? 0 : Variables.VIPChestSlots);

    /// <summary>Those that have a place in the vault. Of too many, the first ones to open have it. What a minion is opening in a place
    /// for VIPs stays there when VIP has ended.</summary>
    public IEnumerable<ChestResource> GetStoredChests()
    {
        // Sorted by opening date, then cut to all places, VIP ones included. With 4 stored chests
        // allowed, 2 VIP slots and no VIP, ChestPlaces is 6: the chests at 0 to 3 stay in any
        // case, those at 4 and 5 only if a minion is opening them. OrderBy is stable, so chests
        // with equal dates keep their order in Chests.
        var stored = Chests.OrderBy(FindOpeningDate).Take(ChestPlaces)
            .Where((chest, place) => place < MaxStoredChests || TryGetChestMission(chest.ResourceId, out _)).ToHashSet();
        // Filters Chests instead of returning the sorted ones, so callers see the account's own
        // order. The set is fixed at the call, but Chests is read only when the result is
        // enumerated.
        return Chests.Where(stored.Contains);
    }

    /// <summary>
    /// Unlocked chests sort first with 0, those being opened by their end date, and untouched ones
    /// last. A mission found here must have a timer.
    /// </summary>
    long FindOpeningDate(ChestResource chest) => chest.IsUnlocked ? 0
        : TryGetChestMission(chest.ResourceId, out var mission) ? mission.Timer!.EndDate : long.MaxValue;

    /// <summary>
    /// Counts missions, so chests that are already unlocked without one are left out.
    /// </summary>
    public int GetNumCompletedChestMissions(long date) => ChestMissions.Count(mission => mission.IsTimerFinished(date));

    // Days of VIP membership, bought in advance and used up one by one.

    public bool ShowVIPBadge => RootResource.GetInt(NameHash.ShowVipBadge, 1) == 1;
    public int CurrentVIPDay => Int(NameHash.VipDay);
    public int PaidForVIPDays => Int(NameHash.VipTotalDays);
    public bool InVIPGracePeriod => Flag(NameHash.VipGracePeriod);
    /// <summary>
    /// The default of -1 means nothing collected yet, since the first day is day 0.
    /// </summary>
    public int VIPRewardsCollectedDay => RootResource.GetInt(NameHash.VipRewardsCollectedDay, -1);
    public int VIPExperience => Int(NameHash.VipExperience);

    /// <summary>
    /// The paid days are 0 to PaidForVIPDays - 1, so reaching PaidForVIPDays ends the membership
    /// unless the grace period holds it open.
    /// </summary>
    public bool IsVIP => CurrentVIPDay < PaidForVIPDays || InVIPGracePeriod;
    public int VIPLevel => GameVariables.Inst.GetVIPLevel(VIPExperience);
    /// <summary>
    /// Shown one higher than the level used in reckoning: level 0 is rank 1.
    /// </summary>
    public int VIPDisplayRank => VIPLevel + 1;
    public int VIPDaysRemaining => PaidForVIPDays - CurrentVIPDay;

    /// <summary>So many more can be paid for now.</summary>
    public int VIPDaysForSale => Math.Max(0, GameVariables.Inst.MaxVIPDays - VIPDaysRemaining);

    public int VIPCollectionDaysAvailable
    {
        get
        {
            // On day 5, collected up to day 3, days 4 and 5 are open, which makes 2.
            var days = CurrentVIPDay - VIPRewardsCollectedDay;
            // When the current day equals the days paid for, it is not itself a paid day and is
            // taken off: on day 5 of 5 only day 4 is left, which makes 1.
            return CurrentVIPDay == PaidForVIPDays ? days - 1 : days;
        }
    }

    // The offers and packs that the shop shows now.

    public MerchantVaultProgressResource? MerchantVault =>
        RootResource.GetResource(NameHash.MerchantVaultProgress) as MerchantVaultProgressResource;

    /// <summary>
    /// Needs both the account's flag and the vault's own unlock; an account without the vault
    /// resource gives false.
    /// </summary>
    public bool IsVaultForSale => IsAccountFlagSet(AccountFlag.MerchantVaultUnlocked) && MerchantVault is { IsUnlocked: true };

    /// <summary>The raw setting: -1 while the player has not been asked.</summary>
    public int GetShowLootBoxValue => RootResource.GetInt(NameHash.ShowLootBoxes, -1);

    /// <summary>
    /// Only 1 shows them, so a player who has not been asked is treated like one who refused.
    /// </summary>
    public bool ShowLootBoxes => GetShowLootBoxValue == 1;

    /// <summary>The last pack of the list that the player can buy now.</summary>
    public ShopProductData? GetActiveChapterPack(long date) => GetLastActivePack(Variables.ChapterPackGuids, date);

    /// <inheritdoc cref="GetActiveChapterPack"/>
    public ShopProductData? GetActiveStarterPack(long date) =>
        GetLastActivePack(Variables.StarterPacks.Select((_, i) => GameVariables.GetStarterPackGuid(i, out var _)), date);

    /// <summary>
    /// Walks the list from its end and stops at the first pack that can be bought, so later entries
    /// take precedence. A null guid, or one that GetProductByGuid does not find, is passed over,
    /// and null comes back when no pack is left.
    /// </summary>
    ShopProductData? GetLastActivePack(IEnumerable<string?> guids, long date) => guids.Reverse()
        .Select(guid => guid != null && GetProductByGuid(guid) != null ? ShopProductDataManager.GetByGuid(guid) : null)
        .FirstOrDefault(product => product != null && IsAvailable(product, date));

    /// <summary>
    /// Any restriction rules the product out. The answer depends on the member and the date, so it
    /// should be asked anew each time and not be kept.
    /// </summary>
    bool IsAvailable(ShopProductData product, long date) =>
        product.IsPurchaseRestricted(this, date) == ShopProductData.RestrictedStatus.None;

    /// <summary>
    /// Puts the name in the capitals that the other overload expects. The invariant form keeps the
    /// result the same in every language setting, such as Turkish, where i has another capital.
    /// </summary>
    public List<OfferResource> GetActiveOffers(long date, PlatformType clientPlatform) =>
        GetActiveOffers(date, clientPlatform.ToString().ToUpperInvariant());

    /// <param name="clientPlatform">The platform's name in capitals.</param>
    public List<OfferResource> GetActiveOffers(long date, string clientPlatform) => Offers.FindAll(offer =>
        offer.IsActive(date)
        && offer.RemainingPurchases > 0
        && offer.IsAvailableOnPlatform(clientPlatform)
        && offer.IsOfUse
        && ShopProductDataManager.GetByGuid(offer.ProductGuid) is { } product
        && product.IsValid
        // The hero may have outgrown it since.
        && IsAvailable(product, date)
        && !(product.IsIAP && Variables.AreIAPsDisabled()));
}
