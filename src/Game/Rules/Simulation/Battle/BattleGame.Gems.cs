namespace Ostrevan;

// What happens to gems reaches both characters: first the one whose turn it is.
public partial class BattleGame
{
    public override void OnGemsDestroyed(
        PuzzleGemData?[] gemsDestroyed, float gemEffectMultiplier, bool resolvingPlayerTurn,
        bool endTurnOnNoPotentialMatches)
    {
        if (gemEffectMultiplier > 0)
        {
            var ids = Array.ConvertAll(gemsDestroyed, gem => gem?.Id ?? 0);
            var colors = Array.ConvertAll(gemsDestroyed, gem => (int)(gem?.Color ?? 0));
            ActiveCharacter.InvokeOnDestroyGems(ids, colors);
            ActiveOpponentCharacter.InvokeOnOpponentDestroyGems(ids, colors);
        }
        base.OnGemsDestroyed(gemsDestroyed, gemEffectMultiplier, resolvingPlayerTurn, endTurnOnNoPotentialMatches);
    }

    public override void OnBigGemCreated(int gemId, GemColor color, int level)
    {
        ActiveCharacter.InvokeOnCreateBigGem(gemId, color, level);
        ActiveOpponentCharacter.InvokeOnOpponentCreateBigGem(gemId, color, level);
    }

    public override void OnBigGemMatched(int gemId, GemColor color, int level)
    {
        ActiveCharacter.InvokeOnMatchBigGem(gemId, color, level);
        ActiveOpponentCharacter.InvokeOnOpponentMatchBigGem(gemId, color, level);
    }

    public override int OnPrecreateBigGem(int gemId, GemColor color, int level)
    {
        level = ActiveCharacter.InvokeOnPrecreateBigGem(gemId, color, level);
        return ActiveOpponentCharacter.InvokeOnOpponentPrecreateBigGem(gemId, color, level);
    }

    public override void OnGemsHaveDropped(PuzzleGemData[] gemsMoved)
    {
        base.OnGemsHaveDropped(gemsMoved);
        RecalculateCharacterStats();
    }

    public override void OnGemsTransformed(PuzzleBoardActionTransformGems action)
    {
        base.OnGemsTransformed(action);
        RecalculateCharacterStats();
    }

    /// <summary>With the board both sides lose their mana.</summary>
    public override void OnNoPossibleMatchesRemaining()
    {
        base.OnNoPossibleMatchesRemaining();
        Instance.QueueAction(new BattleActionManaDrain(PlayerCharacter, this));
        Instance.QueueAction(new BattleActionManaDrain(EnemyCharacter, this));
    }
}
