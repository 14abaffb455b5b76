namespace Ostrevan;

public abstract partial class PuzzleBoard
{
    public enum MoveDirections
    {
        Down = 0,
        Left = 1,
        Up = 2,
        Right = 3,
        DownLeft = 4,
        DownRight = 5,
        UpLeft = 6,
        UpRight = 7,
        Count = 8,
        CardinalDirectionCount = 4,
    }

    public enum MatchDirections
    {
        None = 0,
        Horizontal = 1,
        Vertical = 2,
        Both = 3,
    }

    public enum SwapCode
    {
        Valid = 0,
        Invalid = 1,
        Locked = 2,
        Error = 3,
    }

    /// <summary>The step of each <see cref="MoveDirections"/>.</summary>
    public static readonly Point[] MoveDirectionsArray =
        [new(0, -1), new(-1, 0), new(0, 1), new(1, 0), new(-1, -1), new(1, -1), new(-1, 1), new(1, 1)];

    /// <summary><see cref="MoveDirections.Count"/> for a diagonal one.</summary>
    public static MoveDirections GetOppositeDirection(MoveDirections direction)
    {
        switch (direction)
        {
            case MoveDirections.Down: return MoveDirections.Up;
            case MoveDirections.Up: return MoveDirections.Down;
            case MoveDirections.Left: return MoveDirections.Right;
            case MoveDirections.Right: return MoveDirections.Left;
            default:
                Debug.LogError($"Opposite Direction for {direction} does not exist");
                return MoveDirections.Count;
        }
    }
}
