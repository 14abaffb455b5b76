using System.Globalization;

namespace Ostrevan.Server.Battles;

/// <summary>Tells what happens in a battle, a line for each action that a player would notice.</summary>
public sealed class BattleNarrator(BattleGame game, ITexts texts)
{
    public string Opening => $"{NameOf(game.PlayerCharacter)} meets {NameOf(game.EnemyCharacter)} ({Life(game.EnemyCharacter)}).";

    /// <summary>None for an action that changes nothing a player sees.</summary>
    public string? Tell(PuzzleInstanceAction action) =>
        action switch
        {
            BattleActionSetPlayerEnemy { EnemyCharacter: { } enemy } => $"{NameOf(enemy)} enters with {Life(enemy)}.",
            PuzzleBoardActionStartTurn turn => $"Turn {game.TurnCount}: {NameOf(turn.CharacterId)}",
            PuzzleBoardActionSwapGems swap =>
                $"  swaps {swap.OriginPoint.X},{swap.OriginPoint.Y} and {swap.SwapPoint.X},{swap.SwapPoint.Y}",
            PuzzleBoardActionDestroyMatches { MatchesToDestroy.Length: > 0 } matches =>
                $"  matches {string.Join(" and ", matches.MatchesToDestroy.Select(Match))}",
            BattleActionCastSpell { CastedSpell: true } cast => $"  casts {Spell(cast)}",
            BattleActionDealDamage { DamageData: { } hits } damage =>
                $"  {NameOf(damage.TargetCharacterId)} takes {hits.Sum(hit => hit.AppliedDamage)}{Extras(hits)} "
                    + $"({Life(damage.TargetCharacterId)})",
            BattleActionHeal { TotalAmountHealed: > 0 } heal =>
                $"  {NameOf(heal.TargetCharacterId)} gains {heal.TotalAmountHealed} {Healed(heal.Type)} ({Life(heal.TargetCharacterId)})",
            BattleActionCauseStatusEffect { AppliedDuration: not 0 } cause =>
                $"  {NameOf(cause.TargetCharacterId)} now has {cause.StatusEffectId}{Turns(cause.AppliedDuration)}",
            BattleActionRemoveStatusEffect { CheckDuration: false } remove =>
                $"  {NameOf(remove.CharacterId)} loses {remove.StatusEffectId}",
            PuzzleBoardActionShuffleBoard => "  The board is shuffled.",
            BattleActionKill kill => $"  {NameOf(kill.TargetCharacterId)} falls.",
            PuzzleInstanceAction_GameResult result => result.Victory ? "Victory" : "Defeat",
            _ => null,
        };

    static string Match(MatchData match) =>
        string.Create(CultureInfo.InvariantCulture, $"{match.Gems?.Count} {match.MatchColor}");

    static string Extras(PuzzleBattleDamageData[] hits) =>
        (hits.Any(hit => hit.CriticalHitTriggered) ? ", a critical hit" : "")
        + (hits.Any(hit => hit.BlockTriggered) ? ", part of it blocked" : "");

    static string Healed(BattleActionHeal.HealType type) =>
        type.ToString().ToLowerInvariant();

    static string Turns(int duration) =>
        duration < 0 ? "" : string.Create(CultureInfo.InvariantCulture, $" for {duration} turns");

    string Spell(BattleActionCastSpell cast)
    {
        var spell = game.GetCharacter(cast.CasterCharacterId)?.CharacterProgress?.Spells?[cast.SpellIndex];
        return spell == null ? "a spell" : texts.GetText(LocalizationCodesUtility.SpellName(spell.SpellId));
    }

    string NameOf(int characterId) => game.GetCharacter(characterId) is { } character ? NameOf(character) : "Somebody";

    string NameOf(PuzzleCharacter character) =>
        texts.GetText(LocalizationCodesUtility.GetCharacterName(character.CharacterProgress!.Id));

    string Life(int characterId) => game.GetCharacter(characterId) is { } character ? Life(character) : "gone";

    static string Life(PuzzleCharacter character) =>
        string.Create(
            CultureInfo.InvariantCulture, $"{character.LifePoints.Current} of {character.LifePoints.TotalMax} life");
}
