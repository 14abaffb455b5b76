namespace Ostrevan;

/// <summary>The bonus for reaching one goal of a battle.</summary>
[BlobPack]
public class PuzzleGoalReward
{
    [BlobPack] public PuzzleGoal GoalType;
    [BlobPack] public int Score;
    [BlobPack] public int Reward;

    public PuzzleGoalReward()
    {
    }

    public PuzzleGoalReward(PuzzleGoal type, int score, int reward)
    {
        GoalType = type;
        Score = score;
        Reward = reward;
    }
}
