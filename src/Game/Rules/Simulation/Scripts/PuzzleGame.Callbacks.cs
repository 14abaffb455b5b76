namespace Ostrevan;

// What the game's scripts ask for. Each change becomes an action, so that it happens in the order of the queue.
public partial class PuzzleGame
{
    protected void Callback_AddExtraMoves(int characterId, int extraMovesCount) =>
        Instance.QueueAction(new PuzzleBoardActionAddExtraMoves(characterId, extraMovesCount, PuzzleBoard));

    protected void Callback_DestroyGems(
        int characterId, int[]? gemIds, float gemEffectMultiplier, int[]? explodingGemIds) =>
        Instance.QueueAction(
            new PuzzleBoardActionDestroyGems(
                [.. gemIds ?? []], gemEffectMultiplier, explodingGemIds ?? [], PuzzleBoard));

    protected void Callback_CreateGems(int amount, int type, TargetGemType targetFilter, int bigGemLevels) =>
        Instance.QueueAction(
            new PuzzleBoardActionTargetTransformGems(
                amount, type, targetFilter, MathUtility.Clamp(bigGemLevels, -1, Variables.MaxBigGemLevel),
                PuzzleBoard));

    protected void Callback_ShuffleBoard() => Instance.QueueAction(new PuzzleBoardActionShuffleBoard(PuzzleBoard));

    protected void Callback_TransformGems(int[]? gemIds, int type, bool keepBigGemLevels, int bigGemLevels)
    {
        gemIds ??= [];
        foreach (var id in gemIds)
            if (PuzzleBoard.GetGem(id) == null) Debug.LogError($"Callback_Error: gem {id} does not exist?");
        Instance.QueueAction(
            new PuzzleBoardActionTransformGems(
                gemIds, type, keepBigGemLevels, bigGemLevels, ActiveCharacterId, PuzzleBoard));
    }

    protected void Callback_ModifyBigGemLevels(float levelModifier, TargetGemType gemFilter) =>
        ChangeBigGemLevels(gemFilter, level => MathUtility.Round(level * levelModifier));

    protected void Callback_AddBigGemLevels(int addedLevels, TargetGemType gemFilter) =>
        ChangeBigGemLevels(gemFilter, level => level + addedLevels);

    protected void Callback_ModifyGemDamageMultipliersInFilter(float multiplyModifier, TargetGemType gemFilter) =>
        ChangeDamageMultipliers(
            gemFilter,
            multiplier => multiplier == 0
                ? multiplier
                : ClampMultiplier((byte)(int)MathF.Round(multiplier * multiplyModifier)));

    protected void Callback_AddToGemDamageMultiplierInFilter(byte addedMultiplierLevels, TargetGemType gemFilter) =>
        ChangeDamageMultipliers(gemFilter, multiplier => ClampMultiplier(multiplier + addedMultiplierLevels));

    protected void Callback_SetGemDamageMultiplierInFilter(byte gemMultiplierLevel, TargetGemType gemFilter) =>
        ChangeDamageMultipliers(gemFilter, _ => ClampMultiplier(gemMultiplierLevel));

    protected void Callback_ModifyGemDamageMultiplier(int[]? gemIds, float modifyValue) =>
        ChangeDamageMultipliers(
            gemIds, multiplier => ClampMultiplier((byte)(int)MathF.Floor(multiplier * modifyValue)));

    protected void Callback_AddToGemDamageMultiplier(int[]? gemIds, byte addedMultiplierLevels) =>
        ChangeDamageMultipliers(gemIds, multiplier => ClampMultiplier(multiplier + addedMultiplierLevels));

    protected void Callback_SetGemDamageMultiplier(int[]? gemIds, byte gemMultiplier) =>
        ChangeDamageMultipliers(gemIds, _ => gemMultiplier);

    byte ClampMultiplier(int multiplier) =>
        (byte)MathUtility.Clamp(multiplier, 1, Variables.MaxGemDamageMultiplier);

    void ChangeBigGemLevels(TargetGemType gemFilter, Func<int, int> change)
    {
        List<int> ids = [], oldLevels = [], newLevels = [];
        foreach (var gem in BoardState)
        {
            if (gem == null || gem.GemLevel == 0 || !gem.CanTarget(gemFilter)) continue;
            var level = MathUtility.Clamp(change(gem.GemLevel), 0, Variables.BigGemLevelMultipliers.Length - 1);
            if (level == gem.GemLevel) continue;
            ids.Add(gem.Id);
            oldLevels.Add(gem.GemLevel);
            newLevels.Add(level);
        }
        if (ids.Count > 0)
            Instance.QueueAction(
                new PuzzleBoardActionChangeBigGemLevel([.. ids], [.. oldLevels], [.. newLevels], PuzzleBoard));
    }

    void ChangeDamageMultipliers(TargetGemType gemFilter, Func<byte, byte> change)
    {
        List<int> ids = [];
        List<byte> oldMultipliers = [], newMultipliers = [];
        foreach (var gem in BoardState)
        {
            if (gem == null || !gem.CanTarget(gemFilter)) continue;
            var multiplier = change(gem.DamageMultiplier);
            if (multiplier == gem.DamageMultiplier) continue;
            ids.Add(gem.Id);
            oldMultipliers.Add(gem.DamageMultiplier);
            newMultipliers.Add(multiplier);
        }
        if (ids.Count > 0)
            Instance.QueueAction(
                new PuzzleBoardActionChangeGemDamageMultiplier(
                    [.. ids], [.. oldMultipliers], [.. newMultipliers], PuzzleBoard));
    }

    /// <summary>For given gems. A cell without one keeps 0.</summary>
    void ChangeDamageMultipliers(int[]? gemIds, Func<byte, byte> change)
    {
        if (gemIds is not { Length: > 0 }) return;
        var oldMultipliers = new byte[gemIds.Length];
        var newMultipliers = new byte[gemIds.Length];
        for (var i = 0; i < gemIds.Length; i++)
        {
            if (PuzzleBoard.GetGem(gemIds[i]) is not { } gem) continue;
            oldMultipliers[i] = gem.DamageMultiplier;
            newMultipliers[i] = change(gem.DamageMultiplier);
        }
        Instance.QueueAction(
            new PuzzleBoardActionChangeGemDamageMultiplier(gemIds, oldMultipliers, newMultipliers, PuzzleBoard));
    }
}
