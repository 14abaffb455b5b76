using System.Text;

namespace Ostrevan;

/// <summary>Applies its changes to the account's progress in a season, which is created when it is missing.</summary>
public class ChangeNavigateSeasonProgress : ChangeNavigateOrCreate, INavigateChange
{
    [BlobPack] public int SeasonId = -1;

    /// <summary>The id for the pass of a new record; below 1 for none.</summary>
    [BlobPack] public long BattlePassResourceId;

    public ChangeNavigateSeasonProgress() { }

    public ChangeNavigateSeasonProgress(int seasonId, ResourceChange then) : this(seasonId, [then]) { }

    public ChangeNavigateSeasonProgress(int seasonId, ResourceChange[]? then) => (SeasonId, Then) = (seasonId, then);

    public ChangeNavigateSeasonProgress(string seasonId, Queue<Token> tokens, RecipeParser parser)
        : this(int.Parse(seasonId, Invariant), parser.ExpectResourceChangeArray(tokens)) =>
        ResourceId = parser.SoftExpectLogPart(tokens, parser.ExpectLong);

    ResourceChange[]? INavigateChange.Then
    {
        get => Then;
        set => Then = value;
    }

    protected override string RecordType => "SeasonProgress";

    protected override string KeyText => string.Create(Invariant, $"\"{SeasonId}\", ");

    public bool SameDestination(ResourceChange? otherChange) =>
        otherChange is ChangeNavigateSeasonProgress other && other.SeasonId == SeasonId;

    public override void Apply(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, RNGoddess? rng, long date,
        bool capResource, object? sneakyObject)
    {
        if (SeasonId < 0)
            throw new InvalidOperationException(string.Create(Invariant, $"Invalid SeasonId: {SeasonId}"));
        ResourceId = FindRecord(parentWrappedResource)?.ResourceId ?? ResourceId;
        base.Apply(member, kingdom, parentWrappedResource, rng, date, capResource, sneakyObject);
    }

    /// <summary>A season that the player has not joined needs to exist and seasons to be unlocked.</summary>
    public override bool Evaluate(
        Member? member, Kingdom? kingdom, WrappedResource parentWrappedResource, long date) =>
        FindRecord(parentWrappedResource) is { } season
            ? base.Evaluate(member, kingdom, season, date)
            : member?.HasUnlockedSeasons() == true && SeasonDataManager.Get(SeasonId) != null;

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"SeasonId\":{SeasonId}");
        return true;
    }

    protected override WrappedResource? FindRecord(WrappedResource parent) =>
        parent.ResourceFields.OfType<SeasonProgressResource>().FirstOrDefault(season => season.SeasonId == SeasonId);

    protected override WrappedResource CreateRecord(WrappedResource parent, long date, object? sneakyObject)
    {
        var data = SeasonDataManager.Get(SeasonId)
            ?? throw new KeyNotFoundException($"No season has the id {SeasonId}.");
        var energy = GameVariables.Inst.Season.BattlesEnergyPerSeasonPassLevel.FirstOrDefault();

        var season = base.CreateRecord(parent, date, sneakyObject);
        season.CreateIntField(NameHash.SeasonId, SeasonId).SneakySave(sneakyObject);
        season.CreateIntField(NameHash.Active, 1).SneakySave(sneakyObject);
        season.CreateIntField(NameHash.Energy, energy).SneakySave(sneakyObject);
        season.CreateLongField(NameHash.JoinDate, date).SneakySave(sneakyObject);
        season.CreateLongField(NameHash.LastResetDate, GameVariables.GetLastDailyReset(date)).SneakySave(sneakyObject);
        season.CreateStringField(NameHash.FileBase, data.FileBase).SneakySave(sneakyObject);

        var pass = season.CreateChild(BattlePassHash, BattlePassResourceId, sneakyObject);
        BattlePassResourceId = pass.ResourceId;
        pass.CreateIntField(NameHash.BattlePassType, (int)BattlePassType.Free).SneakySave(sneakyObject);
        return season;
    }

    protected override void Announce(WrappedResource record, Member? member, Kingdom? kingdom, WrappedResource parent)
    {
        base.Announce(record, member, kingdom, parent);
        record.GetResource(BattlePassHash)!.OnAdd(member, kingdom, false, record);
    }

    static int BattlePassHash => ResourceCache.TypeHash["BattlePass"];
}
