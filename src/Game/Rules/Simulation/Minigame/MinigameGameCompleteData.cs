namespace Ostrevan;

/// <summary>What the member did in a minigame, counted from the actions. It has the keys of a battle, most of which
/// are 0 here.</summary>
public class MinigameGameCompleteData : Dictionary<string, object>
{
    public const string KEY_GEMS_DESTROYED_PER_COLOR = "gemsDestroyedPerColor";
    public const string KEY_SPELLS_CAST_PER_MANA_SOURCE = "spellsCastPerManaSource";

    static readonly string[] OrderedKeys =
    [
        "totalGemsLinked", "highestGemLink", "totalGemMatchTime", "highestPowerUp", "totalGemMatches",
        "totalDamageDealt", "totalDamageTaken", "totalSkillsUsed", "totalUltimatesUsed", "totalEnemySkillsUsed",
        "totalStuns", "totalDiagonalMatches", "averageFramerate", "excellentFrames", "goodFrames", "criticalFrames",
        "totalPlayerTurns", "totalTurnsSkipped", "totalAPUsed", "totalAPGainedFromMatches", "battleSpeed",
        "autoBattleEnabled", KEY_GEMS_DESTROYED_PER_COLOR,
    ];

    public MinigameGameCompleteData(MinigameInstance battleInstance, MinigameGame battleGameToParse)
    {
        var board = new BoardStatistics(battleGameToParse, battleGameToParse.ActiveCharacterId);
        foreach (var action in battleInstance.GetActionQueue(out _))
            if (action is PuzzleGameAction gameAction && gameAction.PuzzleGameId == battleGameToParse.PuzzleGameId)
                board.Count(gameAction);
        board.Write(this, OrderedKeys, _ => 0);
    }

    public int[]? GemsDestroyedPerColor => this[KEY_GEMS_DESTROYED_PER_COLOR] as int[];
}
