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

    public void Count(PuzzleInstanceAction action, int heroId)
    {
        if (action is BattleActionCastSpell { CastedSpell: true } cast && cast.CasterCharacterId == heroId) SpellsCast++;
        if (action is PuzzleBoardActionHeroicEffort effort && effort.CharacterId == heroId) HeroicEfforts++;
        if (action is BattleActionDealDamage damage && damage.TargetCharacterId != heroId)
            DamageDealt += damage.DamageData!.TotalAppliedDamage();
        if (action is not PuzzleBoardActionDestroyMatches destruction || destruction.ActiveTurnCharacterId != heroId) return;
        foreach (var match in destruction.MatchesToDestroy)
        {
            if ((int)match.MatchColor >= 0 && (int)match.MatchColor < GemsDestroyed.Length)
                GemsDestroyed[(int)match.MatchColor] += match.Size;
            NineGemMatches += (match.Size > 8).AsInt();
            RowMatches += match.CompleteRowCount;
            ColumnMatches += match.CompleteColumnCount;
            GoldenGems += match.Gems?.Count(gem => gem.BigLevel >= GameVariables.Inst.BigGemLevelForGoldBonus) ?? 0;
        }
    }
}
