using Ostrevan.Adventure;
using Ostrevan.Client.Tests.Server;
using Ostrevan.Game.Tests.Util;
using Ostrevan.Server;
using Ostrevan.Server.Battles;
using Ostrevan.Server.Events;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>Draws from all that the game has: battles of each kind, heroes with any spells, and what they may do.</summary>
static class RandomBattles
{
    const int Heroes = 9, HighestLevel = 50, Maps = 3, Spells = 4;

    /// <summary>Names the one that has gone wrong.</summary>
    public static void Repeat(int first, int count, Action<Random, LaterClock> play)
    {
        for (var seed = first; seed < first + count; seed++)
        {
            using var log = new RecordedLog();
            using var clock = new LaterClock(TimeSpan.Zero);
            try
            {
                play(new Random(seed), clock);
                Assert.Empty(log.Errors);
            }
            catch (Exception fault)
            {
                throw new InvalidOperationException($"{seed}: {fault.Message}", fault);
            }
        }
    }

    public static BattleHost Begin(Random random, ServerContent content)
    {
        var level = random.Next(1, HighestLevel + 1);
        var row = GearScoreDataManager.GetDataByLevel(level);
        var seed = (uint)random.Next(1, int.MaxValue);
        var host = random.Next(5) switch
        {
            0 => BeginEvent(Draw(random, new LiveEventSchedule(content).Events)),
            1 => BeginOnMap(random.Next(1, Maps + 1)),
            2 => BeginDuel(),
            3 => new BattleHost(
                ChosenFights.Match(Draw(random, ChosenFights.Skirmishes.Concat(ChosenFights.Dungeons)), row),
                row, content, seed) { AsksPlayer = true },
            _ => new BattleHost(
                Draw(random, DataManager<BattleData>.Inst!.AllData!.Where(battle => battle.BattleType != BattleData.Type.Tutorial)),
                row, content, seed) { AsksPlayer = true },
        };
        host.Join(1, "Hero", CreateHero(random, level), DrawGameplay(random));
        return host;

        BattleHost BeginEvent(LiveEventData live) =>
            new(DataManager<BattleData>.Get(live.BattleId)!, row, content, seed, live) { AsksPlayer = true };

        BattleHost BeginOnMap(int id)
        {
            var map = AdventureDataManager.Deserialize(content.Read(AssetAddressConstants.AdventureData(id)), id);
            var rules = Draw(random, map.NodeGroups!.SelectMany(group => group.Nodes!).SelectMany(node => node.StepData!)
                .OfType<NodeStepBattle>().Where(step => step.RuleSetData != null)).RuleSetData!;
            var battle = new BattleData(rules.CreateMapBattle()) { BattleScores = [100], PlayerFacingLevel = level };
            var host = new BattleHost(battle, row, content, seed)
            {
                AsksPlayer = true, Modifiers = map.FindModifiers(rules),
            };
            (host.Notes.KillsForAltars, host.Notes.HasRests) = (rules.KillsForAltars ?? [], random.Next(2) == 0);
            return host;
        }

        BattleHost BeginDuel()
        {
            var duel = new BattleData
            {
                Id = -1, EnemyIds = [], EnvironmentId = 1, PlayerFacingLevel = level, BattleType = BattleData.Type.PvP,
                BattleLuaScript = "Game/BattleGameSeasonOne.lua",
            };
            var host = new BattleHost(duel, row, content, seed) { AsksPlayer = true };
            var rival = CreateHero(random, level);
            rival.AIScriptFileBase = "Planner";
            host.Do(new BattleInstanceAction_CreateCharacter(host.Instance, rival, isPlayer: false, "Rival"));
            return host;
        }
    }

    public static GameplayType DrawGameplay(Random random) => random.Next(4) == 0 ? GameplayType.Timer : GameplayType.ActionPoints;

    public static CharacterDataProgress CreateHero(Random random, int level)
    {
        var hero = SampleHeroes.Create(random.Next(Heroes), level);
        var all = DataManager<SpellData>.Inst!.AllData!.Where(spell => spell.Craftable || spell.IsUltimateSpell).ToArray();
        random.Shuffle(all);
        hero.Spells = [.. all.Where(spell => !spell.IsUltimateSpell).Take(Spells).Append(all.First(spell => spell.IsUltimateSpell))
            .Select(spell => new SpellDataProgress(spell.Id, level, GameVariables.Inst.GetRarityForLevel(level), 0, 0, 0, 0))];
        return hero;
    }

    /// <summary>Sensible or not: any move that the hero can make now.</summary>
    public static PuzzleInstanceAction DrawMove(Random random, BattleGame game)
    {
        var hero = game.PlayerCharacter;
        var board = game.PuzzleBoard;
        for (var spell = 0; spell < hero.SpellManaPools.Length; spell++)
            if (hero.SpellManaPools[spell].Value >= 1 && random.Next(2) == 0) return Cast(random, game, spell);
        var lamps = board.BoardGems.Cast<PuzzleGemData>().Where(game.InvokeCanGemActivate).ToArray();
        if (lamps.Length > 0 && random.Next(3) == 0) return new PuzzleBoardActionActivateGem(Draw(random, lamps).Id, board);
        if (game.TurnBasedPuzzleBoard != null && random.Next(12) == 0) return new PuzzleBoardActionSwapGemsUndo(board);
        if (board.ShouldTurnEnd(hero.CharacterId, ignoreHasPotentialMatch: false) || random.Next(15) == 0)
            return new PuzzleBoardActionEndTurn(hero.CharacterId, board);
        var match = Draw(random, board.GetPossibleMatches(endOnceFound: false));
        return new PuzzleBoardActionSwapGems(hero.CharacterId, board, match.ToMatchGemLocation, match.OriginBoardLocation);
    }

    static BattleActionCastSpell Cast(Random random, BattleGame game, int index)
    {
        var hero = game.PlayerCharacter;
        var enemy = game.EnemyCharacter.CharacterId;
        var spell = hero.CharacterProgress!.Spells![index];
        if (spell.InvokeGetTarget() is not (not TargetGemType.None and var target))
            return new BattleActionCastSpell(game, hero.CharacterId, index, enemy, null);
        int[] gems = [.. game.GetGemsIdsInTargetType(target)];
        random.Shuffle(gems);
        return new BattleActionCastSpell(game, hero.CharacterId, index, enemy, [.. gems.Take(spell.InvokeGetNumberOfTargets())]);
    }

    static T Draw<T>(Random random, IEnumerable<T> choices)
    {
        var all = choices.ToArray();
        return all[random.Next(all.Length)];
    }
}
