namespace Ostrevan.Server.Battles;

/// <summary>What a player has done in a battle, as far as rewards and tasks ask for it. The history of actions begins anew whenever
/// the player comes back.</summary>
[BlobPack]
public sealed class BattleDeeds
{
    [BlobPack] public int[] GemsDestroyed = new int[(int)GemColor.BaseGemTypeCount];

    /// <summary>Gems so big that there are coins in them.</summary>
    [BlobPack] public int GoldenGems;
    [BlobPack] public int SpellsCast;

    /// <summary>Feats that raise the score of a tourney.</summary>
    [BlobPack] public int NineGemMatches;
    [BlobPack] public int RowMatches;
    [BlobPack] public int ColumnMatches;
    [BlobPack] public int HeroicEfforts;

    /// <summary>To enemies, also to their armour.</summary>
    [BlobPack] public int DamageDealt;

    /// <param name="own">The player's game, just after the action.</param>
    public void Count(PuzzleInstanceAction action, BattleGame own)
    {
        var heroId = own.PlayerCharacter.CharacterId;
        if (action is BattleActionCastSpell { CastedSpell: true } cast && cast.CasterCharacterId == heroId) SpellsCast++;
        if (action is PuzzleBoardActionHeroicEffort effort && effort.CharacterId == heroId) HeroicEfforts++;
        if (action is BattleActionDealDamage damage && damage.TargetCharacterId != heroId)
            DamageDealt += damage.DamageData!.TotalAppliedDamage();
        // Spells clear gems as matches do. What goes without an effect is nobody's deed: a board on which nothing fits goes so, too.
        if (action is PuzzleBoardActionDestroyGems { GemEffectMultiplier: > 0, DestroyedGems: { } gems } spell
            && spell.PuzzleGameId == own.PuzzleGameId && own.ActiveCharacterId == heroId)
        {
            foreach (var gem in gems) CountGems(gem.Color, 1);
            GoldenGems += gems.Count(gem => gem.GemLevel >= GameVariables.Inst.BigGemLevelForGoldBonus);
        }
        if (action is not PuzzleBoardActionDestroyMatches destruction || destruction.ActiveTurnCharacterId != heroId) return;
        foreach (var match in destruction.MatchesToDestroy)
        {
            CountGems(match.MatchColor, match.Size);
            // Some gems take their neighbours along.
            foreach (var gem in match.ExtraDestroyedGemInfo ?? []) CountGems((GemColor)gem.Color, 1);
            NineGemMatches += (match.Size > 8).AsInt();
            RowMatches += match.CompleteRowCount;
            ColumnMatches += match.CompleteColumnCount;
            GoldenGems += (match.Gems ?? []).Concat(match.ExtraDestroyedGemInfo ?? [])
                .Count(gem => gem.BigLevel >= GameVariables.Inst.BigGemLevelForGoldBonus);
        }
    }

    void CountGems(GemColor color, int count)
    {
        if ((int)color >= 0 && (int)color < GemsDestroyed.Length) GemsDestroyed[(int)color] += count;
    }
}
