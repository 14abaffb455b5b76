namespace Ostrevan.Client;

/// <summary>A row of stars, as many of them lit as something is hard.</summary>
public sealed class DifficultyRating : VyrnBehaviour
{
    /// <summary>How many stars the hardest of each has.</summary>
    public const int MostForHeroes = 3, MostForEnemies = 6;

    public VisualTransitioner[] StarColorTransitioners { get; init; } = [];
    public int Difficulty { get; private set; }

    public static DifficultyRating Create(int mostStars)
    {
        var stars = Enumerable.Range(0, mostStars).Select(_ => Kit.Icon("SA_PuzzleBattleUI[star]", 34)).ToArray();
        var rating = new DifficultyRating
        {
            StarColorTransitioners = [.. stars.Select(star => new ColorTransitioner
            {
                Targets = [star],
                Colors = [new(VisualStateFlagType.Normal, Color.White), new(VisualStateFlagType.Disabled, Palette.Cream.WithAlpha(0.25f))],
            })],
        };
        foreach (var (star, transitioner) in stars.Zip(rating.StarColorTransitioners)) star.Object.Add(transitioner);
        Kit.Row(4, [.. stars.Select(star => star.Object)]).Add(rating);
        return rating;
    }

    /// <param name="mostStars">Where not all stars count.</param>
    public void SetData(int difficulty, int mostStars = int.MaxValue)
    {
        Difficulty = Math.Clamp(difficulty, 0, StarColorTransitioners.Length);
        foreach (var (star, transitioner) in StarColorTransitioners.Index())
        {
            transitioner.Object.SetActive(star < mostStars);
            transitioner.DoStateTransition(
                "", star < Difficulty ? VisualStateFlagType.Normal : VisualStateFlagType.Disabled, instant: true);
        }
    }
}
