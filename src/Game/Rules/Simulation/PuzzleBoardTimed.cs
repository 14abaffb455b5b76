namespace Ostrevan;

public partial class PuzzleBoardTimed
{
    /// <summary>How later moves of a turn extend its time.</summary>
    public enum TimerType
    {
        Mechanical = 0,
        Exponential = 1,
    }
}
