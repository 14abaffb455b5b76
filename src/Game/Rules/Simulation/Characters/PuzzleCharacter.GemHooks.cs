using System.Text;

namespace Ostrevan;

// What happens to gems reaches the character's own script, its items and its brain.
public partial class PuzzleCharacter
{
    /// <summary>Returns the level that the gem gets.</summary>
    public int InvokeOnPrecreateBigGem(int locationGemId, GemColor color, int bigGemLevel)
    {
        var level = InvokeOnPrecreateBigGem(CharacterId, locationGemId, color, bigGemLevel, -1, -1);
        level = CharacterProgress!.OnPrecreateBigGem(locationGemId, color, level);
        return Brain?.InvokeOnPrecreateBigGem(CharacterId, locationGemId, color, level, -1, -1) ?? level;
    }

    /// <summary>Returns the level that the gem gets.</summary>
    public int InvokeOnOpponentPrecreateBigGem(int locationGemId, GemColor color, int bigGemLevel)
    {
        var level = InvokeOnOpponentPrecreateBigGem(CharacterId, locationGemId, color, bigGemLevel, -1, -1);
        level = CharacterProgress!.OnOpponentPrecreateBigGem(locationGemId, color, level);
        return Brain?.InvokeOnOpponentPrecreateBigGem(CharacterId, locationGemId, color, level, -1, -1) ?? level;
    }

    public void InvokeOnCreateBigGem(int locationGemId, GemColor color, int bigGemLevel)
    {
        InvokeOnCreateBigGem(CharacterId, locationGemId, color, bigGemLevel, -1, -1);
        CharacterProgress!.OnCreateBigGem(locationGemId, color, bigGemLevel);
        Brain?.InvokeOnCreateBigGem(CharacterId, locationGemId, color, bigGemLevel, -1, -1);
    }

    public void InvokeOnOpponentCreateBigGem(int locationGemId, GemColor color, int bigGemLevel)
    {
        InvokeOnOpponentCreateBigGem(CharacterId, locationGemId, color, bigGemLevel, -1, -1);
        CharacterProgress!.OnOpponentCreateBigGem(locationGemId, color, bigGemLevel);
        Brain?.InvokeOnOpponentCreateBigGem(CharacterId, locationGemId, color, bigGemLevel, -1, -1);
    }

    public void InvokeOnMatchBigGem(int locationGemId, GemColor color, int bigGemLevel)
    {
        InvokeOnMatchBigGem(CharacterId, locationGemId, color, bigGemLevel, -1, -1);
        CharacterProgress!.OnMatchBigGem(locationGemId, color, bigGemLevel);
        Brain?.InvokeOnMatchBigGem(CharacterId, locationGemId, color, bigGemLevel, -1, -1);
    }

    public void InvokeOnOpponentMatchBigGem(int locationGemId, GemColor color, int bigGemLevel)
    {
        InvokeOnOpponentMatchBigGem(CharacterId, locationGemId, color, bigGemLevel, -1, -1);
        CharacterProgress!.OnOpponentMatchBigGem(locationGemId, color, bigGemLevel);
        Brain?.InvokeOnOpponentMatchBigGem(CharacterId, locationGemId, color, bigGemLevel, -1, -1);
    }

    /// <summary>Status effects come before the brain here.</summary>
    public void InvokeOnMatchGems(int matchCount, GemColor color, int matchSize, StringBuilder deepLog)
    {
        InvokeOnMatchGems(CharacterId, matchCount, color, matchSize, deepLog, -1, -1);
        CharacterProgress!.OnMatchGems(matchCount, color, matchSize, deepLog);
        foreach (var (effect, _, element) in ActiveStatusEffects())
            effect.InvokeOnMatchGems(CharacterId, matchCount, color, matchSize, deepLog, -1, element);
        Brain?.InvokeOnMatchGems(CharacterId, matchCount, color, matchSize, deepLog, -1, -1);
    }

    /// <summary>Status effects come before the brain here.</summary>
    public void InvokeOnOpponentMatchGems(int matchCount, GemColor color, int matchSize, StringBuilder deepLog)
    {
        InvokeOnOpponentMatchGems(CharacterId, matchCount, color, matchSize, deepLog, -1, -1);
        CharacterProgress!.OnOpponentMatchGems(matchCount, color, matchSize, deepLog);
        foreach (var (effect, _, element) in ActiveStatusEffects())
            effect.InvokeOnOpponentMatchGems(CharacterId, matchCount, color, matchSize, deepLog, -1, element);
        Brain?.InvokeOnOpponentMatchGems(CharacterId, matchCount, color, matchSize, deepLog, -1, -1);
    }

    public void InvokeOnDestroyGems(int[] destroyedGemIds, int[] colorIndicies)
    {
        InvokeOnDestroyGems(CharacterId, destroyedGemIds, colorIndicies, -1, -1);
        CharacterProgress!.OnDestroyGems(destroyedGemIds, colorIndicies);
        Brain?.InvokeOnDestroyGems(CharacterId, destroyedGemIds, colorIndicies, -1, -1);
    }

    public void InvokeOnOpponentDestroyGems(int[] destroyedGemIds, int[] colorIndicies)
    {
        InvokeOnOpponentDestroyGems(CharacterId, destroyedGemIds, colorIndicies, -1, -1);
        CharacterProgress!.OnOpponentDestroyGems(destroyedGemIds, colorIndicies);
        Brain?.InvokeOnOpponentDestroyGems(CharacterId, destroyedGemIds, colorIndicies, -1, -1);
    }

    public void InvokeOnMatchColumn(MatchData matchData)
    {
        InvokeOnMatchColumn(CharacterId, matchData, -1, -1);
        CharacterProgress!.OnMatchColumn(matchData);
        Brain?.InvokeOnMatchColumn(CharacterId, matchData, -1, -1);
    }

    public void InvokeOnOpponentMatchColumn(MatchData matchData)
    {
        InvokeOnOpponentMatchColumn(CharacterId, matchData, -1, -1);
        CharacterProgress!.OnOpponentMatchColumn(matchData);
        Brain?.InvokeOnOpponentMatchColumn(CharacterId, matchData, -1, -1);
    }

    public void InvokeOnMatchRow(MatchData matchData)
    {
        InvokeOnMatchRow(CharacterId, matchData, -1, -1);
        CharacterProgress!.OnMatchRow(matchData);
        Brain?.InvokeOnMatchRow(CharacterId, matchData, -1, -1);
    }

    public void InvokeOnOpponentMatchRow(MatchData matchData)
    {
        InvokeOnOpponentMatchRow(CharacterId, matchData, -1, -1);
        CharacterProgress!.OnOpponentMatchRow(matchData);
        Brain?.InvokeOnOpponentMatchRow(CharacterId, matchData, -1, -1);
    }
}
