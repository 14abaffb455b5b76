namespace Ostrevan;

// What the game's scripts ask for. Each change becomes an action, so that it happens in the order of the queue.
public partial class PuzzleGame
{
    protected void Callback_AddExtraMoves(int characterId, int extraMovesCount) =>
        throw new NotImplementedException();

    protected void Callback_DestroyGems(
        int characterId, int[]? gemIds, float gemEffectMultiplier, int[]? explodingGemIds) =>
        throw new NotImplementedException();

    protected void Callback_CreateGems(int amount, int type, TargetGemType targetFilter, int bigGemLevels) =>
        throw new NotImplementedException();

    protected void Callback_ShuffleBoard() =>
        throw new NotImplementedException();

    protected void Callback_TransformGems(int[]? gemIds, int type, bool keepBigGemLevels, int bigGemLevels) =>
        throw new NotImplementedException();

    protected void Callback_ModifyBigGemLevels(float levelModifier, TargetGemType gemFilter) =>
        throw new NotImplementedException();

    protected void Callback_AddBigGemLevels(int addedLevels, TargetGemType gemFilter) =>
        throw new NotImplementedException();

    protected void Callback_ModifyGemDamageMultipliersInFilter(float multiplyModifier, TargetGemType gemFilter) =>
        throw new NotImplementedException();

    protected void Callback_AddToGemDamageMultiplierInFilter(byte addedMultiplierLevels, TargetGemType gemFilter) =>
        throw new NotImplementedException();

    protected void Callback_SetGemDamageMultiplierInFilter(byte gemMultiplierLevel, TargetGemType gemFilter) =>
        throw new NotImplementedException();

    protected void Callback_ModifyGemDamageMultiplier(int[]? gemIds, float modifyValue) =>
        throw new NotImplementedException();

    protected void Callback_AddToGemDamageMultiplier(int[]? gemIds, byte addedMultiplierLevels) =>
        throw new NotImplementedException();

    protected void Callback_SetGemDamageMultiplier(int[]? gemIds, byte gemMultiplier) =>
        throw new NotImplementedException();
}
