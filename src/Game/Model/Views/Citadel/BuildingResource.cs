namespace Ostrevan;

/// <summary>A follower's building in the citadel, of any role. The role is the resource type.</summary>
public partial class BuildingResource : WrappedResource, IRarityCapBuilding, ILevelCapBuilding, IAmountCapBuilding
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

    /// <param name="checkHarvesterIsFull">Asks a harvester whether it is full, not whether its timer is over.</param>
    public bool CanCollect(long date, bool checkHarvesterIsFull)
    {
        var isHarvester = GameVariables.IsFollowerHarvester(this);
        if (checkHarvesterIsFull && isHarvester)
            return RemainingCollectionTime < 1;
        var hasTimer = isHarvester || GameVariables.IsFollowerCrafter(this) || GameVariables.IsFollowerTrader(this)
            || GameVariables.IsFollowerPurchaseTrader(this);
        return hasTimer && Timer?.IsFinished(date) == true;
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
}
