namespace Ostrevan;

/// <summary>What one member did in a battle, counted from the actions.</summary>
public class BattleGameCompleteData : Dictionary<string, object>
{
    static readonly string[] OrderedKeys =
    [
        "totalGemsLinked", "highestGemLink", "totalGemMatchTime", "highestPowerUp", "totalGemMatches", "nineGemMatches",
        "totalDamageDealt", "totalDamageTaken", "totalSkillsUsed", "totalUltimatesUsed", "totalUltimateChargesUsed",
        "totalEnemySkillsUsed", "totalStuns", "totalDiagonalMatches", "averageFramerate", "excellentFrames",
        "goodFrames", "criticalFrames", "totalPlayerTurns", "totalTurnsSkipped", "totalAPUsed",
        "totalAPGainedFromMatches", "battleSpeed", "autoBattleEnabled", "heroicEfforts", "rowMatches", "columnMatches",
        "gemsDestroyedPerColor", "spellsCastPerManaSource",
    ];

    readonly Dictionary<string, int> counts = [];
    readonly int[] spellsByManaSource = new int[(int)ManaSourceType.Combo + 1];

    public BattleGameCompleteData(BattleInstance battleInstance, BattleGame battleGameToParse)
    {
        var player = battleGameToParse.PlayerCharacter;
        var board = new BoardStatistics(battleGameToParse, player.CharacterId);
        foreach (var action in battleInstance.GetActionQueue(out _))
        {
            if (action is not PuzzleGameAction gameAction
                || gameAction.PuzzleGameId != battleGameToParse.PuzzleGameId)
                continue;
            board.Count(gameAction);
            if (gameAction is PuzzleBoardActionTransformGems transformation
                && transformation.ActiveCharacterId == player.CharacterId)
                board.RaisePowerUp(transformation.BigGemLevels);
            CountAction(gameAction, player, battleInstance);
        }
        if (battleGameToParse.TurnBasedPuzzleBoard == null) counts.Remove("totalAPGainedFromMatches");
        board.Write(
            this, OrderedKeys,
            key => key == "spellsCastPerManaSource" ? spellsByManaSource : counts.GetValueOrDefault(key));
    }

    public int[]? GemsDestroyedPerColor => this["gemsDestroyedPerColor"] as int[];
    public int[]? SpellsCastPerManaSource => this["spellsCastPerManaSource"] as int[];

    void CountAction(PuzzleGameAction action, PuzzleCharacter player, BattleInstance battleInstance)
    {
        var playerId = player.CharacterId;
        switch (action)
        {
            case PuzzleBoardActionHeroicEffort effort when effort.CharacterId == playerId:
                Add("heroicEfforts");
                break;
            case BattleActionCauseStatusEffect { StatusEffectId: Constants.STUN_STATUS_ID } stun
                when stun.Duration != 0 && stun.NewStackCount != 0 && stun.TargetCharacterId != playerId:
                Add("totalStuns");
                break;
            case PuzzleBoardActionDestroyMatches destruction when destruction.ActiveTurnCharacterId == playerId:
                foreach (var match in destruction.MatchesToDestroy)
                {
                    if (match.Size > 8) Add("nineGemMatches");
                    Add("rowMatches", match.CompleteRowCount);
                    Add("columnMatches", match.CompleteColumnCount);
                }
                break;
            case BattleActionDealDamage damage when damage.AttackingCharacterId == playerId:
                Add("totalDamageDealt", damage.DamageData!.TotalAppliedDamage());
                break;
            case BattleActionDealDamage damage when damage.TargetCharacterId == playerId:
                Add("totalDamageTaken", damage.DamageData!.TotalAppliedDamage());
                break;
            case BattleActionCastSpell cast when cast.CasterCharacterId == playerId:
                CountSpell(cast, player.CharacterProgress!.Spells![cast.SpellIndex].SpellData!);
                break;
            case BattleActionCastSpell cast when !battleInstance.GetCharacter(cast.CasterCharacterId).IsPlayer:
                Add("totalEnemySkillsUsed");
                break;
            case BattleActionDoMatchEffect effect when effect.ActiveCharacterId == playerId:
                Add("totalAPGainedFromMatches", effect.TotalBonusMoves);
                break;
        }
    }

    void CountSpell(BattleActionCastSpell cast, SpellData spell)
    {
        spellsByManaSource[(int)spell.ManaSource]++;
        Add("totalSkillsUsed");
        if (!spell.IsUltimateSpell) return;
        Add("totalUltimatesUsed");
        Add("totalUltimateChargesUsed", cast.Charges);
    }

    void Add(string key, int amount = 1) => counts[key] = counts.GetValueOrDefault(key) + amount;
}
