namespace Ostrevan.Client.Tests.Battles;

/// <summary>Notes of each enemy in a fight how long it stands, and what it takes of the hero's life.</summary>
sealed class EnemyWatch
{
    readonly List<Note> seen = [];
    PuzzleCharacter? enemy;
    int life, turns;

    public IReadOnlyList<Note> Seen => seen;

    public void See(BattleGame game)
    {
        var hero = game.PlayerCharacter;
        if (enemy != game.EnemyCharacter)
        {
            enemy = game.EnemyCharacter;
            seen.Add(new Note(enemy.CharacterProgress!.Id));
        }
        seen[^1].Turns += hero.TurnsTaken - turns;
        // What the hero gets back in between was taken all the same.
        seen[^1].LifeTaken += Math.Max(0, life - hero.LifePoints.Current) / (double)hero.LifePoints.TotalMax;
        life = hero.LifePoints.Current;
        turns = hero.TurnsTaken;
    }

    public sealed class Note(int id)
    {
        public int Id { get; } = id;
        public int Turns { get; set; }

        /// <summary>A share.</summary>
        public double LifeTaken { get; set; }
    }
}
