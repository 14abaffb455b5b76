namespace Ostrevan;

/// <summary>The player's account: one tree of resources that the server owns, with typed lists and named
/// properties over it. It changes only through the change sets that the server sends.</summary>
[BlobPack]
public partial class Member : IMemberInfo
{
    /// <summary>Whom the game plays has smaller ids.</summary>
    public const int FirstPlayerId = 100_000;

    public Member(bool validateResources) => ValidateResources = validateResources;

    [BlobPack] public long MemberId { get; set; }
    [BlobPack] public RootResource RootResource { get; set; } = null!;
    public int CohortId { get; set; }
    public string? SupportId { get; set; }

    /// <summary>Whether the whole tree is checked after unpacking and after each change set.</summary>
    public bool ValidateResources { get; }

    /// <summary>Whether the platform forbids this user to see what other players wrote.</summary>
    public Func<bool>? IsPlatformUgcBlocked { get; set; }

    public static Member BlobPackCreate(int typeHash) => new(false);

    /// <summary>Attaches a freshly unpacked tree, so that the lists and flag sets can be read.</summary>
    public virtual void PostUnpack(object? sneakyObject)
    {
        RootResource.OnAdd(this, null, recursive: true, null);
        if (ValidateResources)
            RootResource.Validate(null);
        AttachFlagSets();
    }

    // Typed lists over the tree. The views enter and leave them as they are attached and detached.

    public List<HeroResource> Heroes { get; set; } = [];
    public List<ItemResource> Items { get; set; } = [];
    public List<SpellResource> AllSpells { get; set; } = [];
    public List<SpellResource> NormalSpells { get; set; } = [];
    public List<SpellResource> UltimateSpells { get; set; } = [];
    public List<MinionResource> Minions { get; set; } = [];

    /// <summary>Items, spells and minions together.</summary>
    public List<ICollectable> Collectables { get; set; } = [];

    public List<ChestResource> Chests { get; set; } = [];
    public List<BuildingResource> FollowerRetinue { get; set; } = [];
    public List<BonusStatsResource> AllBonusStats { get; set; } = [];
    public List<MissionResource> ChestMissions { get; set; } = [];
    public List<MinionMissionResource> MinionMissions { get; set; } = [];
    public List<TimerResource> Timers { get; set; } = [];
    public List<DailyBattleResource> DailyBattles { get; set; } = [];

    public List<AdventureProgressResource> Adventures { get; set; } = [];
    public List<AdventureEventProgressResource> AdventureEvents { get; set; } = [];
    public List<SeasonProgressResource> Seasons { get; set; } = [];
    public List<QuestProgressResource> SeasonQuestProgress { get; set; } = [];
    public Dictionary<ProfessionType, ProfessionQuestProgressResource> ProfessionQuestProgressResources { get; set; } =
        [];
    public List<DungeonResource> Dungeons { get; set; } = [];
    public List<BattlePassResource> BattlePasses { get; set; } = [];
    public List<TourneyProgressResource> Tourneys { get; set; } = [];
    public List<LiveEventProgressResource> LiveEvents { get; set; } = [];
    public List<HolidayEventProgressResource> HolidayEvents { get; set; } = [];

    /// <summary>The tasks of each context.</summary>
    public Dictionary<string, List<TaskResource>> ActiveGoals { get; set; } = [];

    /// <summary>The task ids that each context has been given.</summary>
    public Dictionary<string, TaskIdGroupResource> TaskIdGroups { get; set; } = [];

    public List<OfferResource> Offers { get; set; } = [];
    public List<DailyDealResource> DailyDeals { get; set; } = [];
    public List<ShopProductResource> ShopProducts { get; set; } = [];
    public List<ShopProductChoiceResource> ShopProductChoices { get; set; } = [];

    public List<MailResource> Mails { get; set; } = [];
    public List<PortraitResource> Portraits { get; set; } = [];
    public List<BlockedMemberResource> BlockedMembers { get; set; } = [];
    public List<PlatformBlockedMemberResource> PlatformBlockedMembers { get; set; } = [];
    public List<PlatformBlockedByMemberResource> PlatformBlockedByMembers { get; set; } = [];
    public List<MemberWeeklyDataResource> WeeklyDatas { get; set; } = [];
    public List<MemberWeeklyRemoteDataResource> WeeklyRemoteDatas { get; set; } = [];
    public List<MemberFourWeeklyDataResource> FourWeeklyDatas { get; set; } = [];
    public List<InterstitialViewedResource> InterstitialQueued { get; set; } = [];
    public List<InterstitialViewedResource> InterstitialViewed { get; set; } = [];
    public List<HotFixResource> FixesApplied { get; set; } = [];

    // Changes that the server sends, and whether the account could bear them.

    public event Action<ResourceChange, long, object?>? OnResourceChangeAppliedEvent;
    public event Action<ChangeSet, object?>? OnChangeSetAppliedEvent;

    /// <summary>Applies the changes that are not applied yet, in order. A change that fails leaves the ones before it
    /// in place and ends the walk.</summary>
    /// <param name="capResource">Whether additions stop at the account's caps.</param>
    public virtual void ApplyChangeSet(
        ChangeSet changeSet, RNGoddess? rng = null, object? sneakyObject = null, bool capResource = true)
    {
        var context = new ChangeContext(this, null, RootResource,
            changeSet.Date) { Random = rng, CapResource = capResource, Storage = sneakyObject };
        ChangeSetWalk.Apply(changeSet, RootResource, sneakyObject, change =>
        {
            change.Apply(context);
            OnResourceChangeAppliedEvent?.Invoke(change, changeSet.Date, sneakyObject);
        });
        foreach (var listener in Delegate.EnumerateInvocationList(OnChangeSetAppliedEvent)) Tell(listener, changeSet, sneakyObject);
        if (ValidateResources)
            RootResource.Validate(null);
    }

    /// <summary>The changes have been made, whatever a screen makes of them.</summary>
    static void Tell(Action<ChangeSet, object?> listener, ChangeSet changeSet, object? sneakyObject)
    {
        try
        {
            listener(changeSet, sneakyObject);
        }
        catch (Exception exception)
        {
            Debug.LogException(exception);
        }
    }

    public bool EvaluateChangeSet(ChangeSet changeSet) => EvaluateChanges(changeSet.Changes, changeSet.Date);

    public bool EvaluateChanges(IEnumerable<ResourceChange>? changes, long date) =>
        changes?.All(change => EvaluateChange(change, date)) ?? true;

    public bool EvaluateChange(ResourceChange change, long date) =>
        change.Applied || change.Evaluate(new ChangeContext(this, null, RootResource, date));

    /// <param name="showUpsellShopMenu">The change fails for want of gems or crowns, which the shop sells.</param>
    public bool EvaluateChange(ResourceChange change, long date, out bool showUpsellShopMenu) =>
        EvaluateChanges([change], date, out showUpsellShopMenu);

    /// <param name="canShowUpsellMenu">The changes fail for want of gems or crowns, which the shop sells.</param>
    public bool EvaluateChanges(IReadOnlyList<ResourceChange>? changes, long date, out bool canShowUpsellMenu)
    {
        var canBear = EvaluateChanges(changes, date);
        canShowUpsellMenu = !canBear && !GameVariables.Inst.AreIAPsDisabled()
            && (IsShort(Gems, PremiumCost.InGems(changes!)) || IsShort(Crowns, PremiumCost.InCrowns(changes!)));
        return canBear;
    }

    static bool IsShort(int owned, int cost) => cost > 0 && owned < cost;

    // The account's clock: the device's, moved to the server's time.

    /// <summary>Seconds to add to the device's clock to match the server's.</summary>
    public int ClientClockOffset { get; set; }

    /// <summary>A shift of this account's clock that the server keeps.</summary>
    public int DateOffset => Int(NameHash.DateOffset);

    public int GetDateOffset() => unchecked(DateOffset + ClientClockOffset);

    /// <summary>The account's present, in seconds since 1970. The sum wraps at 32 bits, because offsets of that size
    /// must also mend device clocks that are decades off; without a sign it is good until 2106.</summary>
    public virtual long GetDate() => unchecked((uint)((int)Utc.GetDate() + GetDateOffset()));

    public void SetClientClockOffset(long serverTime) =>
        ClientClockOffset = unchecked(ClientClockOffset + (int)(serverTime - GetDate()));

    // What comes anew every day: login rewards, deals, bounties, challenges.

    public long DailyLoginStreakDate => Long(NameHash.DailyLoginStreakDate);
    public int DailyLoginRewardDayIndex => RootResource.GetInt(NameHash.DailyLoginRewardDayIndex, -1);
    public int DailyLoginRewardWeekIndex => RootResource.GetInt(NameHash.DailyLoginRewardWeekIndex, -1);
    public string DailyLoginRewardCached => Text(NameHash.DailyLoginRewardCached);
    public int DailyDealRefreshCount => Int(NameHash.DailyDealRefreshCount);
    public int DailyBountyPurchaseCount => Int(NameHash.DailyBountyPurchaseCount);

    public bool IsDailyDealPurchased(int dealIndex, bool isVIP)
    {
        var flag = 1 << GameVariables.GetDailyDealFlagIndex(dealIndex, isVIP);
        return (Int(NameHash.DailyDealPurchasedFlags) & flag) != 0;
    }

    public DailyDealResource? GetDailyDeal(int dealIndex, bool isVIP) =>
        DailyDeals.Find(deal => deal.DealIndex == dealIndex && deal.IsVIPDeal == isVIP);

    public TaskResource? GetDailyBounty(int bountyIndex) =>
        GetTaskByResourceId(RootResource.GetLong(ResourceCache.DailyBountyResourceName(bountyIndex), 0));

    public TaskResource? GetTaskByResourceId(long resourceId) =>
        RootResource.GetResourceByResourceId(resourceId) as TaskResource;

    public DailyBattleResource? GetDailyBattle(int slotIndex, BattleData.Type battleType) =>
        DailyBattles.Find(battle => battle.SlotIndex == slotIndex && battle.BattleType == battleType);

    public bool HasDailyBattles(BattleData.Type battleType)
    {
        for (var slot = 0; slot < GameVariables.Inst.MaxChallengeSlots; slot++)
            if (GetDailyBattle(slot, battleType)?.IsValid() == true)
                return true;
        return false;
    }

    public int GetCompletedChallengeCount(bool uncollectedOnly) => DailyBattles.Count(battle =>
        uncollectedOnly ? battle.State == DailyBattleState.Completed : battle.IsWon);

    public int GetCompletedAndRewardedChallengeCount() =>
        DailyBattles.Count(battle => battle.State == DailyBattleState.RewardCollected);

    // How much the account can hold: a base amount, what followers add, and what was bought.

    public int MaxStoredChests => GetResourceCap(ResourceCapType.Chest);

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

    public int GetBonusDailyTourneyTokens() => Increase(Bard, ResourceCapType.TourneyTokens);
    public int GetTourneyTokenCap() => Variables.PvP.TourneyEnergyCap + GetBonusDailyTourneyTokens();
    public int GetDailyTourneyTokenRegen() => Variables.PvP.TourneyRegenEnergy + GetBonusDailyTourneyTokens();

    /// <summary>With those that have come since the server last counted.</summary>
    public int CountTourneyTokens(TourneyProgressResource progress, long now)
    {
        var times = Math.Max(0, now - progress.LastResetDate) / Variables.PvP.TourneyEnergyRegenTime;
        var tokens = progress.Energy + times * GetDailyTourneyTokenRegen();
        return (int)Math.Max(progress.Energy, Math.Min(tokens, GetTourneyTokenCap()));
    }

    /// <summary>As they are now; none come after the end. Null for whoever has not joined.</summary>
    public int? CountTourneyTokens(PvPTourneyData tourney) => GetTourneyProgress(tourney.TourneyId) is { } progress
        ? CountTourneyTokens(progress, Math.Min(GetDate(), tourney.EndDate - 1)) : null;

    static GameVariables Variables => GameVariables.Inst;

    static int Increase(IIncreaseCapBuilding? building, ResourceCapType capType) =>
        GameVariables.GetFollowerCapIncrease(building, capType);

    /// <returns>The key of a text that tells how to raise the cap; none where the player can do nothing.</returns>
    public string? GetResourceCapIcreaseHelp(ResourceCapType capType) => capType switch
    {
        ResourceCapType.GearType or ResourceCapType.Minion or ResourceCapType.Spell =>
            CapHelp("GUARD", Guard, Guard?.Level < Variables.MaxFollowerLevel) ?? ShelfHelp(capType),
        ResourceCapType.Food => CapHelp("FOOD", Dragon, Dragon?.Level < Variables.MaxFollowerLevel),
        ResourceCapType.Ore => CapHelp("ORE", Dragon, Dragon?.Level < Variables.MaxFollowerLevel),
        ResourceCapType.Coin => CapHelp("COIN", Dragon, Dragon?.CurrentRarity < Variables.MaxFollowerRarity),
        _ => null,
    };

    string? ShelfHelp(ResourceCapType vault) =>
        GameVariables.CanBuildShelves(Guard!) && GameVariables.HasRoomForShelves(GetResourceCap(vault), packs: 1)
            ? "[GUARD_CAPACITY_SHELVES]" : null;

    static string? CapHelp(string name, IBuilding? follower, bool canGrow)
    {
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

    public float GetMissionBonusRewardChance() => (Stablemaster?.Level ?? 0) * 0.01f;
}
