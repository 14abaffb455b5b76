/*
 * Runs nested changes on the progress record of one season and sets up that record with its battle
 * pass when the player has none. Apply checks the season id and then leaves the choice between
 * finding and creating to ChangeNavigateOrCreate. CreateRecord fills the season and adds the pass
 * as its child; Announce reports both. The ids of the records are written back into the change.
 */
using System.Text;

namespace Ostrevan;

/// <summary>Applies its changes to the account's progress in a season, which is created when it is missing.</summary>
public class ChangeNavigateSeasonProgress : ChangeNavigateOrCreate, INavigateChange
{
    /// <summary>
    /// -1 means not set. Apply refuses negative values, while 0 is accepted as a season.
    /// </summary>
    [BlobPack] public int SeasonId = -1;

    /// <summary>The id for the pass of a new record; below 1 for none.</summary>
    [BlobPack] public long BattlePassResourceId;

    public ChangeNavigateSeasonProgress() { }

    public ChangeNavigateSeasonProgress(int seasonId, params ResourceChange[]? then) => (SeasonId, Then) = (seasonId, then);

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

    public override void Apply(ChangeContext context)
    {
        if (SeasonId < 0)
            throw new InvalidOperationException(string.Create(Invariant, $"Invalid SeasonId: {SeasonId}"));
        // An existing record's id replaces the one that came with the change. If there is no
        // record, the given id stays and is used for the new one.
        ResourceId = FindRecord(context.Parent)?.ResourceId ?? ResourceId;
        base.Apply(context);
    }

    /// <summary>A season that the player has not joined needs to exist and seasons to be unlocked.</summary>
    public override bool Evaluate(ChangeContext context) =>
        FindRecord(context.Parent) is { } season
            ? base.Evaluate(context.At(season))
            : context.Member?.HasUnlockedSeasons() == true && SeasonDataManager.Get(SeasonId) != null;

    public override bool StringifyJsonInner(StringBuilder stringBuilder)
    {
        stringBuilder.Append(Invariant, $",\"SeasonId\":{SeasonId}");
        return true;
    }

    public override WrappedResource? FindRecord(WrappedResource parent) =>
        parent.ResourceFields.OfType<SeasonProgressResource>().FirstOrDefault(season => season.SeasonId == SeasonId);

    protected override WrappedResource CreateRecord(ChangeContext context)
    {
        // Looked up before anything is created, so an unknown season throws without leaving a
        // half-filled record under the parent.
        var data = SeasonDataManager.Get(SeasonId)
            ?? throw new KeyNotFoundException($"No season has the id {SeasonId}.");
        // The first entry belongs to the start of the pass; an empty list gives 0.
        var energy = GameVariables.Inst.Season.BattlesEnergyPerSeasonPassLevel.FirstOrDefault();

        var season = base.CreateRecord(context);
        season.CreateIntField(NameHash.SeasonId, SeasonId).SneakySave(context.Storage);
        // ChangeNavigate looks for Active at 1 when it resolves "%ActiveSeason%", so the new
        // season can be reached that way at once.
        season.CreateIntField(NameHash.Active, 1).SneakySave(context.Storage);
        season.CreateIntField(NameHash.Energy, energy).SneakySave(context.Storage);
        season.CreateLongField(NameHash.JoinDate, context.Date).SneakySave(context.Storage);
        season.CreateLongField(NameHash.LastResetDate, GameVariables.GetLastDailyReset(context.Date)).SneakySave(context.Storage);
        season.CreateStringField(NameHash.FileBase, data.FileBase).SneakySave(context.Storage);

        // The pass hangs below the season, not below the account, so it can only be created once
        // the season exists.
        var pass = season.CreateChild(BattlePassHash, BattlePassResourceId, context.Storage);
        // Keeps the id that the pass really has, also when none was given.
        BattlePassResourceId = pass.ResourceId;
        pass.CreateIntField(NameHash.BattlePassType, (int)BattlePassType.Free).SneakySave(context.Storage);
        return season;
    }

    protected override void Announce(WrappedResource record, ChangeContext context)
    {
        base.Announce(record, context);
        // The season is announced without recursion, so its pass needs a call of its own, with the
        // season as parent. The lookup relies on CreateRecord having added the pass.
        record.GetResource(BattlePassHash)!.OnAdd(context.Member, context.Kingdom, recursive: false, record);
    }

    static int BattlePassHash => ResourceCache.TypeHash["BattlePass"];
}
