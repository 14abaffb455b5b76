using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Tells in words what becomes of gems without a match.</summary>
sealed class BoardNews(PuzzleGameUI ui, IGameController game, PuzzleBoardDisplay board)
{
    public void Tell(PuzzleBoardAction action)
    {
        if (action is PuzzleBoardActionDestroyGems destroyed) TellDestroyed(destroyed);
        else if (action is PuzzleBoardActionTransformGems transformed) TellTransformed(transformed);
    }

    public void TellLocked(PuzzleGem gem) =>
        ui.PlayBoardChangeEffect("[GEM_IS_MATCHED]".Localize(), gem.GemType, FindPlace(gem.Id));

    Vector3? FindPlace(int gemId) => ui.TransformBoardRenderTexturePositionToEffectsArea(game.GetGemRenderTexturePositionFromId(gemId));

    void TellDestroyed(PuzzleBoardActionDestroyGems action)
    {
        if (action.DestroyedGems is not { Length: > 0 } gems) return;
        var type = gems[0].Type;
        var place = gems.Length == 1 ? FindPlace(gems[0].Id) : null;
        if (gems.Any(gem => gem.Type != type)) type = -1;
        Show(
            action.GemEffectMultiplier > 0
                ? LocalizationCodesUtility.GetDestroyedGems(gems.Length, type) : LocalizationCodesUtility.GetRemovedGems(gems.Length, type),
            gems.Length, type, place);
    }

    /// <summary>Tells what gems have become; when only their levels change, tells it of each.</summary>
    void TellTransformed(PuzzleBoardActionTransformGems action)
    {
        if (action.GemIdsToTransform is not { Length: > 0 } ids) return;
        var level = action.BigGemLevels;
        var color = action.NewColor;
        var type = action.TransformToType;
        if (level > 0 && !action.KeepExistingGemLevels
            && ids.All(id => board.GetGem(id) is { } gem && gem.Color == color && gem.GemLevel != level))
        {
            TellNewLevels(ids, type, id => level - board.GetGem(id)!.GemLevel);
            return;
        }
        Show(
            LocalizationCodesUtility.GetCreatedGems(ids.Length, type >= 0 ? type : (int)color), ids.Length, type,
            ids.Length == 1 ? FindPlace(ids[0]) : null);
    }

    /// <summary>The same for all of them is told once: words beside each other would cover each other.</summary>
    void TellNewLevels(int[] ids, int type, Func<int, int> findChange)
    {
        var changes = ids.Select(findChange).Distinct().ToArray();
        if (ids.Length > 1 && changes is [var change]) ShowNewLevel(change, type, place: null);
        else foreach (var id in ids) TellNewLevel(id, type, findChange(id));
    }

    public void TellNewLevel(int gemId, int gemType, int levelChange) => ShowNewLevel(levelChange, gemType, FindPlace(gemId));

    void ShowNewLevel(int levelChange, int gemType, Vector3? place)
    {
        var size = Math.Abs(levelChange);
        Show(LocalizationCodesUtility.GetBigGemLevelsChanged(levelChange > 0, size), size, gemType, place);
    }

    void Show(string key, int count, int gemType, Vector3? place)
    {
        if (key.Localize(count) is { Length: > 0 } text) ui.PlayBoardChangeEffect(text, gemType, place);
    }
}
