using System.Globalization;

namespace Ostrevan.Server.Battles;

/// <summary>How hard the battles are: plays each many times with heroes of its level, and some far too weak.</summary>
public static class StoryReport
{
    const string Columns = "{0,-8} {1,5} {2,7} {3,7} {4,7} {5,9}  {6}";

    public static void Write(TextWriter output, ITextAssets scripts, int battlesEach)
    {
        output.WriteLine(Columns, "battle", "level", "won", "weaker", "turns", "life left", "against");
        foreach (var battle in DataManager<BattleData>.Inst!.AllData!)
        {
            var level = battle.PlayerFacingLevel;
            var fair = Play(battle.Id, level, scripts, battlesEach);
            var weak = Play(battle.Id, Math.Max(1, level - 10), scripts, battlesEach / 4);
            output.WriteLine(
                string.Format(
                    CultureInfo.InvariantCulture, Columns, battle.Id, level, Percent(fair, run => run.IsVictory ? 1 : 0),
                    level > 10 ? Percent(weak, run => run.IsVictory ? 1 : 0) : "", fair.Average(run => run.Turns).ToString("0.0", CultureInfo.InvariantCulture),
                    Percent(fair, run => run.LifeLeft), string.Join(", ", battle.GetAllEnemyIds().Select(NameOf))));
        }
    }

    static BattleOutcome[] Play(int battleId, int heroLevel, ITextAssets scripts, int count)
    {
        var outcomes = new BattleOutcome[count];
        Parallel.For(
            0, count, i =>
            {
                // Every profession has its share.
                using var battle = new PlayedBattle(new BattleSetup(battleId, i % 9, heroLevel, (uint)i + 1), scripts);
                battle.PlayToEnd(new AutoPlayer(battle.Game, (uint)i + 1));
                var life = battle.Game.PlayerCharacter.LifePoints;
                outcomes[i] = new BattleOutcome(
                    battle.IsVictory == true, battle.Game.TurnCount, (float)life.Current / life.TotalMax);
            });
        return outcomes;
    }

    static string Percent(BattleOutcome[] outcomes, Func<BattleOutcome, float> valueOf) =>
        outcomes.Average(valueOf).ToString("0 %", CultureInfo.InvariantCulture);

    static string NameOf(int characterId) => DataManager<CharacterData>.Get(characterId)!.FileBase!;

    readonly record struct BattleOutcome(bool IsVictory, int Turns, float LifeLeft);
}
