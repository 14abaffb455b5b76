namespace Ostrevan;

/// <summary>Tells a hero what a match is worth now: in spells, by the mana that is still missing, the weapon's blow, further moves,
/// and the signs that the enemy shows.</summary>
/// <param name="answers">How many matches of this turn have answered a sign already.</param>
public sealed class MatchJudge(BattleGame game, int answers)
{
    const float WorthOfBlow = 0.5f, WorthOfMove = 0.35f, WorthOfAnswer = 0.8f, PriceOfMistake = 0.4f;

    /// <summary>Dearer spells do more.</summary>
    const float ManaOfSpell = 80;

    readonly PuzzleCharacter hero = game.PlayerCharacter;
    readonly GemColor[] answerColors = [.. FindSigns(game, "Answer").Select(color => (GemColor)color)],
        mistakes = [.. FindSigns(game, "Mistake").Select(color => (GemColor)color)];

    /// <summary>From how many gems on a match of any colour helps.</summary>
    readonly int answerSize = FindSigns(game, "AnswerSize").DefaultIfEmpty(int.MaxValue).Min();

    public bool IsAnswer(MatchData match) => answerColors.Contains(match.MatchColor) || match.Size >= answerSize;

    public float Weigh(MatchData match)
    {
        var variables = game.Variables;
        var gems = match.Gems!.Sum(gem => BattleGameUtility.GetGemValue(gem.BigLevel));
        var worth = match.MatchColor == GemColor.Power ? WorthOfBlow * gems / variables.MatchSize : WeighMana((int)match.MatchColor, gems);
        worth += WorthOfMove * variables.GetAPForMatchSize(match);
        if (IsAnswer(match)) worth += WorthOfAnswer / (1 + answers);
        return mistakes.Contains(match.MatchColor) ? worth - PriceOfMistake : worth;
    }

    float WeighMana(int color, int gems)
    {
        var spells = hero.GetSpellIndiciesOfColor(color);
        var mana = (float)gems * game.Variables.BasePlayerManaValue / Math.Max(1, spells.Length);
        return spells.Select(spell => hero.SpellManaPools[spell]).Sum(pool =>
            Math.Clamp(pool.CurrentMax - pool.Current, 0, mana)) / ManaOfSpell;
    }

    /// <summary>What the scripts of the enemy's effects say about matches.</summary>
    static IEnumerable<int> FindSigns(BattleGame game, string name) =>
        from id in game.EnemyCharacter.CurrentStatusEffects.Keys
        let color = game.LoadedStatusEffectLuaObjects[id].LuaTable?[name] ?? default
        where color.Type == LuaValueType.Number
        select color.ToRoundedInt();
}
