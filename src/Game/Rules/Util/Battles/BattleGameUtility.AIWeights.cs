namespace Ostrevan.Utility;

// How a computer-controlled side ranks matches. Client and server choose alike: the order of the arithmetic is fixed.
public static partial class BattleGameUtility
{
    static GameVariables.BattleAIVariables AI => GameVariables.Inst.BattleAI;

    /// <param name="colorWeightings">By colour; a colour without entry weighs 1.</param>
    public static float GetMatchWeighting(MatchData? boardMatch, IReadOnlyList<float>? colorWeightings)
    {
        if (boardMatch?.Gems is not { } gems) return 0;
        var bigLevels = 0;
        var customGems = 0f;
        foreach (var gem in gems)
        {
            bigLevels += gem.BigLevel;
            customGems += AI.GetCustomGemWeighting(gem.Type);
        }
        var color = colorWeightings.SafeGet((int)boardMatch.MatchColor, 1f);
        return color * (customGems
            + (AI.WeightingBonusGems * bigLevels
                + (AI.WeightingPerExtraGem * (gems.Count - 3) + AI.Weighting3GemMatch)));
    }

    /// <summary>Weighs each mana source by the spells that it charges.</summary>
    /// <param name="weightings">Filled in place, one entry for each mana source.</param>
    /// <param name="baseWeightings">None for those of the game variables.</param>
    public static void GeneratePriorityManaColorWeightingsForCharacter(
        List<float> weightings, PuzzleCharacter? character, PuzzleCharacter? opponentCharacter,
        bool includeEnemyWeighting, float matchingColourMultiplier, IReadOnlyList<float>? baseWeightings = null)
    {
        if (character == null)
            throw new ArgumentNullException(nameof(character), "No character to generate mana color weightings for!");
        if (baseWeightings.IsNullOrEmpty())
        {
            baseWeightings = character.DoesNeedSkullMatchesToAttack()
                ? AI.BaseColorWeighting
                : AI.EnemyBaseColorWeighting;
        }
        var opponent = includeEnemyWeighting ? opponentCharacter?.CharacterProgress : null;

        for (var source = ManaSourceType.Blue; source < ManaSourceType.Count; source++)
        {
            var (spells, chargeable) = CountSpells(character, source);
            var enemySpells = opponent?.Spells?.Count(spell => spell?.SpellData?.ManaSource == source) ?? 0;
            var weight = AI.MatchingEnemySpellBonusWeighting * enemySpells
                + (baseWeightings[(int)source]
                    + AI.MatchingSpellBonusWeighting * matchingColourMultiplier * chargeable
                    + AI.MatchingFullSpellBonusWeighting * matchingColourMultiplier * (spells - chargeable));
            while (weightings.Count <= (int)source) weightings.Add(0);
            weightings[(int)source] = weight * AffinityMultiplier(source, opponent);
        }
    }

    /// <summary>The spells that the source charges, and how many of them count as not full. A pool's value counts
    /// charges and its total counts mana, so any pool counts as not full; both sides rely on that.</summary>
    static (int Spells, int Chargeable) CountSpells(PuzzleCharacter character, ManaSourceType source)
    {
        var (count, chargeable) = (0, 0);
        var spells = character.CharacterProgress?.Spells ?? [];
        for (var i = 0; i < spells.Length; i++)
        {
            if (spells[i]?.SpellData?.ManaSource != source) continue;
            count++;
            if (character.SpellManaPools.TryGet(i, out var pool) && pool.Value < pool.TotalMax) chargeable++;
        }
        return (count, chargeable);
    }

    static float AffinityMultiplier(ManaSourceType source, CharacterDataProgress? opponent)
    {
        var affinity = opponent == null
            ? ElementAffinityType.Normal
            : GameVariables.GetElementalDamageEffectivenessFromTarget((int)source, (int)opponent.ElementAffinity);
        return affinity switch
        {
            ElementAffinityType.Normal => AI.NormalColorAffinityWeightingMultiplier,
            ElementAffinityType.High => AI.HighColorAffinityWeightingMultiplier,
            ElementAffinityType.Low => AI.LowColorAffinityWeightingMultiplier,
            _ => 1,
        };
    }
}
