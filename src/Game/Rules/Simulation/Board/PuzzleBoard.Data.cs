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

        public Data()
        {
        }

        public Data(Data otherBoard) => HelperExtensions.CopyTo(otherBoard, this);

        /// <summary>The class of the board that plays by these settings; none when they fit no board.</summary>
        public Type? GetPuzzleBoardType()
        {
            if (PlayerMoveTime > 0) return typeof(PuzzleBoardTimed);
            return BaseMovesPerTurn < 0 ? null : typeof(PuzzleBoardTurnBased);
        }
    }
}
