using System.Globalization;

namespace Ostrevan.Server.Battles;

/// <summary>The battles that go on, by their players. Each is kept on disk as well, until it is left.</summary>
public sealed class BattleStore(string folder, ITextAssets scripts) : IDisposable
{
    /// <summary>A battle that nobody can play must not lock its player out of the game.</summary>
    const int MostJoinsInVain = 3, MostDifferences = 3;

    /// <summary>In seconds.</summary>
    const int Patience = 24 * 60 * 60, MemoryForDifferences = 10 * 60;

    readonly string folder = Directory.CreateDirectory(folder).FullName;
    readonly Dictionary<long, RunningBattle> running = [];

    public RunningBattle? Find(long memberId) => running.GetValueOrDefault(memberId);

    public void Begin(RunningBattle battle)
    {
        End(battle.MemberId);
        running.Add(battle.MemberId, battle);
        battle.Host.Notes.LastMoveDate = Utc.GetDate();
        Keep(battle);
    }

    /// <summary>The battle to which a player comes back; none when there is none, or it cannot go on.</summary>
    /// <param name="settle">Makes up for what the battle and its player's account have missed of each other, and says whether there is still a battle.</param>
    public RunningBattle? Rejoin(long memberId, Func<RunningBattle, bool> settle)
    {
        try
        {
            if (Find(memberId) is { } battle) battle.JoinAgain();
            else if (File.Exists(PathOf(memberId))) running.Add(memberId, battle = RunningBattle.Unpack(new Blob(PathOf(memberId)), scripts));
            else return null;
            var notes = battle.Host.Notes;
            if (settle(battle) && notes.JoinsInVain++ < MostJoinsInVain && notes.Differences < MostDifferences && notes.LastMoveDate + Patience > Utc.GetDate())
            {
                Keep(battle);
                return battle;
            }
            Debug.Log($"The battle of account {memberId} is given up: joined {notes.JoinsInVain} times in vain, {notes.Differences} differences.");
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            Debug.LogError($"The battle of account {memberId} cannot go on: {exception.Message}");
        }
        End(memberId);
        return null;
    }

    /// <summary>The two sides do not agree any more.</summary>
    public void NoteDifference(RunningBattle battle)
    {
        var (notes, now) = (battle.Host.Notes, Utc.GetDate());
        if (notes.DifferencesSince + MemoryForDifferences < now) (notes.Differences, notes.DifferencesSince) = (0, now);
        notes.Differences++;
    }

    /// <summary>A battle that the disk does not take goes on all the same.</summary>
    public void Keep(RunningBattle battle)
    {
        var (blob, path) = (battle.Pack(), PathOf(battle.MemberId));
        try
        {
            File.WriteAllBytes(path + ".new", blob.GetBuffer().AsSpan(0, blob.GetSize()));
            File.Move(path + ".new", path, overwrite: true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Debug.LogError($"The battle of account {battle.MemberId} is not kept: {exception.Message}");
        }
    }

    public void End(long memberId)
    {
        if (running.Remove(memberId, out var battle)) battle.Dispose();
        File.Delete(PathOf(memberId));
    }

    public void Dispose()
    {
        foreach (var battle in running.Values) battle.Dispose();
        running.Clear();
    }

    string PathOf(long memberId) => Path.Combine(folder, memberId.ToString(CultureInfo.InvariantCulture) + ".battle");
}
