namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    /// <summary>The settings of one board: a timed one when <see cref="PlayerMoveTime"/> is above 0, else a turn-based
    /// one when <see cref="BaseMovesPerTurn"/> is 0 or more.</summary>
    [BlobPack]
    public class Data
    {
        [BlobPack] public int BoardWidth;
        [BlobPack] public int BoardHeight;
        [BlobPack] public int BaseMovesPerTurn;
        [BlobPack] public float PlayerMoveTime;
        [BlobPack] public float[]? PlayerSubsequentMoveTimeValues;
        [BlobPack] public int HeroicEffortMatchesNeeded;
        [BlobPack] public int MaxPowerGems;
        [BlobPack] public int MaxSingleManaGems;
    }
}
