namespace Ostrevan;

/// <summary>An owned minion.</summary>
public class MinionResource : WrappedResource, ICollectableMinion
{
    public int MinionId => GetInt(NameHash.MinionId);
    public int Level => GetInt(NameHash.Level);
    public int CurrentRarity => GetInt(NameHash.CurrentRarity);
    public int Flags => GetInt(NameHash.Flags);
    public int LevelRequirement => GameVariables.Inst.RarityLevelRequirement[CurrentRarity];

    MinionData Data => DataManager<MinionData>.Get(MinionId)!;

    /// <summary>While it runs, the minion rests.</summary>
    public TimerResource? RestTimer => GetResource(NameHash.Timer) as TimerResource;

    public bool IsResting => RestTimer?.IsFinished(Member!.GetDate()) == false;

    /// <summary>Asleep or away, so that it can be sent nowhere.</summary>
    public bool IsBusy => IsResting || Member!.IsMinionOnMission(ResourceId);

    /// <returns>The price of ending the rest now; none when it is over.</returns>
    public ChangeIntRemove? GetSkipRestCost(long date) => RestTimer!.GetSkipCost(date);

    public string GetName() => Data.Name;

    public MinionDataProgress GetProgress() => GetProgress(0);

    public MinionDataProgress GetProgress(int heroLevel) =>
        new MinionDataProgress(MinionId, Level, CurrentRarity, ResourceId, Flags, IsResting) { FoundLevel = FoundLevel }.Beside(heroLevel);

    public MinionDataProgress GetProgressAtLevel(int targetLevel, int targetLevelRarity) =>
        new(MinionId, targetLevel, targetLevelRarity, ResourceId, Flags, IsResting);

    public override string GetMinimalDescription() => DataManager<MinionData>.Get(MinionId)?.FileBase ?? "";

    public override void OnValidate(WrappedResource? parentWrappedResource)
    {
        if (!MinionData.IsInIdRange(MinionId))
            throw new InvalidOperationException("bad Minion id");
    }

    public override void OnAdd(WrappedResource? parentResource)
    {
        Member!.Minions.Add(this);
        Member.Collectables.Add(this);
    }

    public override void OnRemove(WrappedResource? parentResource)
    {
        Member!.Minions.Remove(this);
        Member.Collectables.Remove(this);
    }

    public int RarityIndex => CurrentRarity;
    public int ElementIndex => (int)Data.Element;
    public int CollectableId => MinionId;
    public int ResourceHash => Hash;
    public int ActualLevel => Level;
    public int FoundLevel => GetInt("FoundLevel", Level);

    public int DisplayFlags
    {
        get => Flags;
        set { }
    }

    public string ShardType => ResourceCache.ShardBases.MINION;
    public string EvolutionMaterialType => "Scroll";
    public bool Upgradeable => Data.Upgradeable;
    public bool LimitedAvailability => Data.LimitedAvailability;
    public int RelicType => Data.RelicType;

    public T? GetBaseData<T>() where T : class => DataManager<MinionData>.Get(MinionId) as T;

    public ICollectable? GetSimilarCollectableResource(Member member, long resourceId) => member.GetMinion(resourceId);

    public bool CanBeConsumed(out string errorReason) =>
        CollectableUtility.CanBeConsumed(this, out errorReason, "[CONSUME_ERROR_MINION_BUSY]");

    public bool IsEquippedInAnyLoadout(Member member, out List<(long HeroId, long LoadoutId)> equippedHeroLoadoutIds) =>
        CollectableUtility.IsMinionEquippedInAnyLoadout(ResourceId, member, out equippedHeroLoadoutIds);

    public float GetGearScore(int heroLevel) => GameVariables.Inst.GetMinionGearScore(this, heroLevel);

    public ICollectable CreateLoadoutProgress(int heroLevel) => GetProgress(heroLevel);
}
