namespace Ostrevan;

// How many moves a character has.
public abstract partial class PuzzleBoard
{
    public virtual bool ShouldTurnEnd(int characterId, bool ignoreHasPotentialMatch) =>
        throw new NotImplementedException();

    public virtual void ResetMoveCounter(int characterId, int characterSpeed) => throw new NotImplementedException();

    public virtual void AddExtraMoves(int characterId, int extraMoveCount) => throw new NotImplementedException();

    public virtual void UseAction(int characterId, int actionCost, float characterSpeedValue) =>
        throw new NotImplementedException();

    public virtual void UseAIAction(int characterId, int actionCost, float characterSpeedValue) =>
        UseAction(characterId, actionCost, characterSpeedValue);

    public virtual int GetBaseCharacterActionPoints(int speed) => throw new NotImplementedException();

    public int GetAPFromSpeed(float speed) => throw new NotImplementedException();
}
