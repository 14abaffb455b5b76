namespace Ostrevan;

public partial class BattleGame
{
    public override void OnGemsDestroyed(
        PuzzleGemData?[] gemsDestroyed, float gemEffectMultiplier, bool resolvingPlayerTurn,
        bool endTurnOnNoPotentialMatches) =>
        throw new NotImplementedException();

    public override void OnBigGemCreated(int gemId, GemColor color, int level) => throw new NotImplementedException();

    public override void OnBigGemMatched(int gemId, GemColor color, int level) => throw new NotImplementedException();

    public override int OnPrecreateBigGem(int gemId, GemColor color, int level) => throw new NotImplementedException();

    public override void OnGemsHaveDropped(PuzzleGemData[] gemsMoved) => throw new NotImplementedException();

    public override void OnGemsTransformed(PuzzleBoardActionTransformGems action) =>
        throw new NotImplementedException();

    public override void OnNoPossibleMatchesRemaining() => throw new NotImplementedException();
}
