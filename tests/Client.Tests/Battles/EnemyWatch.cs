namespace Ostrevan.Client.Tests.Battles;

/// <summary>Notes of each enemy in a fight how long it stands, and what it takes of the hero's life.</summary>
sealed class EnemyWatch
{
    readonly List<Note> seen = [];
    PuzzleCharacter? enemy;
    double lastBlow;
    bool isCasting;
    int turns;

    public IReadOnlyList<Note> Seen => seen;

    public void See(BattleGame game)
    {
        if (enemy == null) game.BattleInstance.OnClientActionExecute += action => Hear(action, game);
        Meet(game.EnemyCharacter);
        seen[^1].Turns += game.PlayerCharacter.TurnsTaken - turns;
        turns = game.PlayerCharacter.TurnsTaken;
    }

    void Meet(PuzzleCharacter next)
    {
        if (enemy == next) return;
        enemy = next;
        seen.Add(new Note(enemy.CharacterProgress!.Id));
    }

    void Hear(PuzzleInstanceAction action, BattleGame game)
    {
        Meet(game.EnemyCharacter);
        var hero = game.PlayerCharacter;
        // Between a spell and the blow of a sign it matches gems.
        if (action is BattleActionCastSpell or PuzzleBoardActionSwapGems) isCasting = action is BattleActionCastSpell;
        else if (action is PuzzleBoardActionStartTurn) lastBlow = 0;
        else if (action is BattleActionDealDamage blow && blow.TargetCharacterId == hero.CharacterId)
        {
            lastBlow = (blow.LifePointsBefore - blow.LifePointsAfter) / (double)hero.LifePoints.TotalMax;
            seen[^1].LifeTaken += lastBlow;
            if (isCasting && blow.DamageSource == BattleActionDealDamage.SourceType.Spell)
                seen[^1].Spells.Add(blow.DamageData!.TotalAppliedDamage() / (double)hero.LifePoints.TotalMax);
        }
        // In its own turn an enemy puts a sign away right behind the blow.
        else if (action is BattleActionRemoveStatusEffect { CheckDuration: false } end && end.CharacterId == game.ActiveCharacterId
            && game.ActiveCharacter != hero)
        {
            seen[^1].LifeAnnounced += lastBlow;
            lastBlow = 0;
        }
    }

    public sealed class Note(int id)
    {
        public int Id { get; } = id;
        public int Turns { get; set; }

        /// <summary>A share.</summary>
        public double LifeTaken { get; set; }

        /// <summary>The same of each spell that struck, whether or not something stood before the life.</summary>
        public List<double> Spells { get; } = [];

        /// <summary>The part of it that a sign has told before.</summary>
        public double LifeAnnounced { get; set; }
    }
}
