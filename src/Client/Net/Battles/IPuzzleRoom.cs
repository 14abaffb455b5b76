namespace Ostrevan.Client;

/// <summary>A room in which a game of gems is played in step with the server.</summary>
public interface IPuzzleRoom<out T> where T : PuzzleInstance
{
    T GetPuzzleInstance();

    /// <summary>Makes an action of the player, here and on the server.</summary>
    void Do_ActionExecute(PuzzleInstanceAction puzzleInstanceAction);
}
