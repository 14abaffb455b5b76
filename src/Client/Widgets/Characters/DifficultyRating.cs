namespace Ostrevan.Client;

/// <summary>A row of stars, as many of them lit as something is hard.</summary>
public sealed class DifficultyRating : VyrnBehaviour
{
    public VisualTransitioner[] StarColorTransitioners { get; init; } = [];
    public int Difficulty { get; private set; }

    public void SetData(int difficulty)
    {
        Difficulty = Math.Clamp(difficulty, 0, StarColorTransitioners.Length);
        foreach (var (star, transitioner) in StarColorTransitioners.Index())
            transitioner.DoStateTransition("", star < Difficulty ? VisualStateFlagType.Normal : VisualStateFlagType.Disabled, instant: true);
    }
}
