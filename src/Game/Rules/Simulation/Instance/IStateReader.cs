namespace Ostrevan;

/// <summary>Takes the values that <see cref="BattleState"/> reads, one after the other.</summary>
interface IStateReader
{
    /// <param name="name">May come several times in a row, once for each of several values.</param>
    void Read(string owner, string name, int value);

    /// <summary>Gems come row by row, the highest first.</summary>
    void Read(int row, PuzzleGemData? gem);

    void Read(string owner, StatusEffectTracker effect);
}
