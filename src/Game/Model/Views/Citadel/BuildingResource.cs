namespace Ostrevan;

/// <summary>A follower's building in the citadel, of any role. The role is the resource type.</summary>
public class BuildingResource
    : WrappedResource, IRarityCapBuilding, ILevelCapBuilding, IAmountCapBuilding, IGuardBuilding, IDragonBuilding, IBardBuilding,
        ICitadelBuilding, IMerchantBuilding, ISeneschalBuilding, IGearCrafterBuilding, IResourceCrafterBuilding,
        IDoubleChanceBuilding, IFaeBuilding
{
    public int Level => GetInt(NameHash.Level);
    public int CurrentRarity => GetInt(NameHash.CurrentRarity);
    public int Flags => GetInt(NameHash.Flags);
    public string FileBase => Type;

    /// <summary>The citadel itself grows by other means than its followers.</summary>
    bool IsCitadel => Hash == NameHash.Citadel;

    public int UpgradeLevelCap => IsCitadel ? Level : GameVariables.Inst.MaxFollowerLevel;
    public int UpgradeRarityCap => IsCitadel ? CurrentRarity : GameVariables.Inst.MaxFollowerRarity;
    public int LevelCap => GameVariables.GetFollowerLevelCap(this);
    public RarityType RarityCap => (RarityType)GameVariables.GetFollowerRarityCap(this, CurrentRarity);
    public int AmountCap => GameVariables.GetFollowerAmountCap(this, CurrentRarity);

    /// <summary>Makes or brings things that take their time. The others have no timer, and must not be asked for it.</summary>
    public bool HasWork => GameVariables.IsFollowerHarvester(this) || GameVariables.IsFollowerCrafter(this)
        || GameVariables.IsFollowerTrader(this) || GameVariables.IsFollowerPurchaseTrader(this);

    /// <summary>Whoever is fully grown may still take them for their work.</summary>
    public bool NeedsCrystals => Level < UpgradeLevelCap || Array.IndexOf(Constants.Followers.PaidInCrystals, Hash) >= 0;

    /// <summary>What is being made has been begun on the old terms. Whoever gathers only rests.</summary>
    public bool HasTimeToGrow => GameVariables.IsFollowerHarvester(this) || !HasWork || Timer == null;

    public bool IsNew() => (Flags & (int)FollowerFlags.Seen) == 0;

    public bool CanUpgrade(Member member, long date, GameVariables? gameVariables = null)
    {
        if (Level >= UpgradeLevelCap)
            return false;
        gameVariables ??= GameVariables.Inst;
        var canLevelUp = Level < gameVariables.FollowerMaxLevelPerRarity[CurrentRarity];
        var cost = canLevelUp
            ? gameVariables.GetFollowerUpgradeCost(this, Level + 1, CurrentRarity)
            : gameVariables.GetFollowerUpgradeCost(this, Level, CurrentRarity + 1);
        return member.EvaluateChanges(cost, date);
    }

    /// <param name="checkHarvesterIsFull">Asks a harvester whether it is full, too.</param>
    public bool CanCollect(long date, bool checkHarvesterIsFull)
    {
        // Whoever gathers for an hour only is full when the rest is over, or a moment before.
        if (checkHarvesterIsFull && GameVariables.IsFollowerHarvester(this))
            return RemainingCollectionTime < 1 && RemainingTime < 1;
        return HasWork && Timer?.IsFinished(date) == true;
    }

    /// <summary>A building outside the account that answers for another level and rarity.</summary>
    public static BuildingResource CreateTargetResourceState(
        Member member, string followerRole, int targetLevel, int targetRarity)
    {
        var node = new Resource(ResourceCache.TypeHash[followerRole]) { ResourceId = -1 };
        var building = new BuildingResource { Resource = node, Member = member };
        building.CreateIntField(NameHash.Level, targetLevel);
        building.CreateIntField(NameHash.CurrentRarity, targetRarity);
        return building;
    }

    public override void OnAdd(WrappedResource? parentResource)
    {
        var slot = Member.GetVariableFieldInfoByHash(Hash);
        if (slot.GetValue(Member) != null || Member!.FollowerRetinue.Exists(building => building.Hash == Hash))
            throw new InvalidOperationException("Member already has a " + Type);
        slot.SetValue(Member, this);
        Member.FollowerRetinue.Add(this);
    }

    public override void OnRemove(WrappedResource? parentResource)
    {
        Member.GetVariableFieldInfoByHash(Hash).SetValue(Member, null);
        Member!.FollowerRetinue.Remove(this);
    }

    // What the building adds to the account's caps and to the stats of its heroes.

    public int TimesCraftedGearSlots => GetInt(NameHash.TimesCraftedGearSlots);
    public int TimesCraftedSpellSlots => GetInt(NameHash.TimesCraftedSpellSlots);
    public int TimesCraftedMinionSlots => GetInt(NameHash.TimesCraftedMinionSlots);
    public long Experience => GetLong(NameHash.Experience);

    public int IncreaseInventorySlotCap => Increase(ResourceCapType.GearType);
    public int IncreaseChestSlotCap => Increase(ResourceCapType.Chest);
    public int IncreaseCoinCap => Increase(ResourceCapType.Coin);
    public int IncreaseFoodCap => Increase(ResourceCapType.Food);
    public int IncreaseOreCap => Increase(ResourceCapType.Ore);

    int Increase(ResourceCapType capType) => GameVariables.GetFollowerCapIncrease(this, capType);

    public int GetResourceCap(ResourceCapType resourceCap) => Member!.GetResourceCap(resourceCap);

    public CharacterStats? StaticBonusStats => GameVariables.GetFollowerStaticBonusStats(this);
    public CharacterStats? DynamicBonusStats => GameVariables.GetFollowerDynamicBonusStats(this);
    public float DynamicBonusStatsMultiplier => GameVariables.GetFollowerDynamicBonusStatsMultiplier(this);

    public void GetBonusStats(List<CharacterStats> list, CharacterStats stats)
    {
        list.AddBonus(stats, StaticBonusStats, 1);
        list.AddBonus(stats, DynamicBonusStats, DynamicBonusStatsMultiplier);
    }

    public int GetSpentSkillPoints(CitadelSkillGroup skillGroup, int skillIndex) =>
        skillIndex is >= 0 and < Constants.CitadelSkillsPerGroup ? GetInt($"{skillGroup}{skillIndex}") : 0;

    public void GetCitadelBonusStats(List<CharacterStats> list, CharacterStats stats)
    {
        for (var group = CitadelSkillGroup.OffenseSkill; group < CitadelSkillGroup.Count; group++)
            for (var skill = 0; skill < Constants.CitadelSkillsPerGroup; skill++)
                if (GetSpentSkillPoints(group, skill) is > 0 and var points)
                    list.AddBonus(
                        stats, GameVariables.Inst.CitadelStatBonusesPerSkillPoint[(int)group][skill].Stats, points);
    }

    // Resources that gather from the last collection on, until the building is full.

    long CollectDate => GetLong(NameHash.CollectDate);

    public int TotalCollectionTime => GameVariables.GetFollowerHarvestDuration(this, CurrentRarity);
    public long EndCollectionDate => CollectDate + TotalCollectionTime;
    public long ElapsedCollectionTime => Math.Min(Member!.GetDate() - CollectDate, TotalCollectionTime);
    public long RemainingCollectionTime => Math.Max(0, EndCollectionDate - Member!.GetDate());
    public List<int> ResourceHashes => GameVariables.GetFollowerHarvesterResourceHashes(Hash);

    /// <summary>At the moment of a collection this is the full harvest: no elapsed time counts as all of it.</summary>
    public ResourceChange[] CurrentResources =>
        GameVariables.GetFollowerHarvestResources(this, ElapsedCollectionTime);

    public ResourceChange[] TotalResources => GameVariables.GetFollowerHarvestResources(this, -1);

    // Crafting, trading and the shop.

    public TimerResource? Timer => GetResource(NameHash.Timer) as TimerResource;

    public long RemainingTime => Timer is { } timer
        ? Math.Max(0, timer.EndDate - Math.Max(Member!.GetDate(), timer.StartDate))
        : -1;

    public int CraftDuration => GameVariables.GetFollowerCraftingDuration(Hash, CurrentRarity);
    public float DoubleChance => GameVariables.Inst.FollowerCraftResourceDoubleChancePerLevel * Level;
    public string ResourceChangeString => GetString(NameHash.ResourceChanges);

    public ResourceRecipe GetCraftingCostRecipe() =>
        GameVariables.GetFollowerCraftingCostRecipe(Hash, Level, CurrentRarity);

    public GameVariables.RecipeLevelRequirement[] GetCraftRecipeLevelsAndNames() =>
        GameVariables.GetFollowerCraftingRecipeLevelRequirements(Type);

    public GameVariables.RecipeLevelRequirement[] GetTradeRecipeLevelsAndNames() =>
        GameVariables.GetFollowerTradeRecipeLevelRequirements(Type);

    public string[] GetRecipeIds() => GameVariables.Inst.FollowerRecipeIds[Type];

    /// <param name="parser">Callers keep one, because it is costly to build.</param>
    public ResourceChange[] GetResourceChangeList(RecipeParser? parser) =>
        StoredChanges.Read(ResourceChangeString, parser);

    public void SplitRecipeCostRewards(
        ResourceRecipe recipe, out ResourceChange[] costs, out ResourceChange[] rewards, bool clone)
    {
        var changes = clone ? recipe.CloneResourceChanges() : recipe.Changes;
        costs = changes.GetResourceCostChanges();
        rewards = changes.GetResourceRewardChanges();
    }

    public float StatusEffectApplicationChance =>
        GameVariables.GetFollowerBonusStatusEffectApplicationChance(this);

    public WeightedData<StatusEffectApplicationData>[] StatusEffects =>
        GameVariables.Inst.FollowerBonusStatusEffects[Type];

    public StatusEffectApplicationData GetRandomStatusEffectApplication(RNGoddess rng) =>
        GameVariables.GetRandomFollowerBonusStatusEffect(this, rng);
}
