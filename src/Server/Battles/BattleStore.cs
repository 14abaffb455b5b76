namespace Ostrevan.Server.Battles;

/// <summary>The battles that go on, by their players. Each is stored as well, until it is left.</summary>
public sealed class BattleStore(GameDatabase database, ITextAssets scripts) : RecordStore<RunningBattle>(database, "battle"), IDisposable
{
    /// <summary>A battle that nobody can play must not lock its player out of the game.</summary>
    const int MostJoinsInVain = 3, MostDifferences = 3;

    /// <summary>In seconds.</summary>
    const int MemoryForDifferences = 10 * 60;

    readonly Dictionary<long, RunningBattle> running = [];

    public RunningBattle? Find(long memberId) => running.GetValueOrDefault(memberId);

    public void Begin(RunningBattle battle)
    {
        Delete(battle.MemberId);
        running.Add(battle.MemberId, battle);
        Save(battle);
    }

    /// <summary>The battle to which a player comes back; none when there is none, or it cannot go on.</summary>
    /// <param name="settle">Makes up for what the battle and its player's account have missed of each other, and says whether there is
    /// still a battle.</param>
    /// <param name="isGivenUp">There was one that its player may still wait for.</param>
    public RunningBattle? Rejoin(long memberId, Func<RunningBattle, bool> settle, out bool isGivenUp)
    {
        isGivenUp = false;
        try
        {
            if (Find(memberId) is { } battle) battle.JoinAgain();
            else if (Read(memberId) is { } stored) running.Add(memberId, battle = stored);
            else return null;
            var notes = battle.Host.Notes;
            var isThere = settle(battle);
            if (isThere && notes.JoinsInVain++ < MostJoinsInVain && notes.Differences < MostDifferences)
            {
                Save(battle);
                return battle;
            }
            isGivenUp = isThere && !notes.IsOver;
            Debug.Log(
                $"The battle of account {memberId} is given up: joined {notes.JoinsInVain} times in vain, "
                    + $"{notes.Differences} differences.");
        }
        catch (Exception exception) when (exception is not (OutOfMemoryException or DiskException))
        {
            isGivenUp = true;
            Debug.LogError($"The battle of account {memberId} cannot go on: {exception.Message}");
        }
        Delete(memberId);
        return null;
    }

    /// <summary>The two sides do not agree any more.</summary>
    public void NoteDifference(RunningBattle battle)
    {
        var notes = battle.Host.Notes;
        var now = Utc.GetDate();
        if (notes.DifferencesSince + MemoryForDifferences < now) (notes.Differences, notes.DifferencesSince) = (0, now);
        notes.Differences++;
    }

    /// <summary>The battle is over and left, or its player has another one.</summary>
    public override void Delete(long id)
    {
        Drop(id);
        base.Delete(id);
    }

    public void Dispose()
    {
        foreach (var battle in running.Values) battle.Dispose();
        running.Clear();
    }

    protected override long IdOf(RunningBattle record) => record.MemberId;
    protected override Blob Pack(RunningBattle record) => record.Pack();
    protected override RunningBattle Unpack(long id, Blob packed) => RunningBattle.Unpack(packed, scripts);

    /// <summary>The player comes back to the battle as it was before.</summary>
    protected override void OnTakenBack(RunningBattle record) => Drop(record.MemberId);

    void Drop(long memberId)
    {
        if (running.Remove(memberId, out var battle)) battle.Dispose();
    }
}
