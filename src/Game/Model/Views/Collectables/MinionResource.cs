namespace Ostrevan;

/// <summary>An owned minion.</summary>
public partial class MinionResource : WrappedResource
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

    /// <returns>The price of ending the rest now; none when it is over.</returns>
    public ChangeIntRemove? GetSkipRestCost(long date) => RestTimer!.GetSkipCost(date);

    public string GetName() => Data.Name;

    public MinionDataProgress GetProgress() => GetProgress(0);

    public MinionDataProgress GetProgress(int heroLevel) =>
        new(MinionId, this.GetLevelFor(heroLevel), CurrentRarity, ResourceId, Flags, IsResting) { ActualLevel = Level };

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
}
