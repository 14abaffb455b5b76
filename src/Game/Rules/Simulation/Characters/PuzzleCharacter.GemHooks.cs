using System.Text;

namespace Ostrevan;

public partial class PuzzleCharacter
{
    public int InvokeOnPrecreateBigGem(int locationGemId, GemColor color, int bigGemLevel) =>
        throw new NotImplementedException();

    public int InvokeOnOpponentPrecreateBigGem(int locationGemId, GemColor color, int bigGemLevel) =>
        throw new NotImplementedException();

    public void InvokeOnCreateBigGem(int locationGemId, GemColor color, int bigGemLevel) =>
        throw new NotImplementedException();

    public void InvokeOnOpponentCreateBigGem(int locationGemId, GemColor color, int bigGemLevel) =>
        throw new NotImplementedException();

    public void InvokeOnMatchBigGem(int locationGemId, GemColor color, int bigGemLevel) =>
        throw new NotImplementedException();

    public void InvokeOnOpponentMatchBigGem(int locationGemId, GemColor color, int bigGemLevel) =>
        throw new NotImplementedException();

    public void InvokeOnMatchGems(int matchCount, GemColor color, int matchSize, StringBuilder deepLog) =>
        throw new NotImplementedException();

    public void InvokeOnOpponentMatchGems(int matchCount, GemColor color, int matchSize, StringBuilder deepLog) =>
        throw new NotImplementedException();

    public void InvokeOnDestroyGems(int[] destroyedGemIds, int[] colorIndicies) => throw new NotImplementedException();

    public void InvokeOnOpponentDestroyGems(int[] destroyedGemIds, int[] colorIndicies) =>
        throw new NotImplementedException();

    public void InvokeOnMatchColumn(MatchData matchData) => throw new NotImplementedException();

    public void InvokeOnOpponentMatchColumn(MatchData matchData) => throw new NotImplementedException();

    public void InvokeOnMatchRow(MatchData matchData) => throw new NotImplementedException();

    public void InvokeOnOpponentMatchRow(MatchData matchData) => throw new NotImplementedException();
}
