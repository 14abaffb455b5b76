using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A game of gems, as the interface around it and effects see it.</summary>
public interface IGameController
{
    PuzzleGem? GetGem(Point point);
    PuzzleGem?[,]? GetBoardGems();

    /// <summary>A gem to show in a tip; it is not on the board.</summary>
    PuzzleGemData MakeDummyGemData(int gemType);

    /// <summary>Whether a press sets it off.</summary>
    bool CanGemActivate(PuzzleGemData gem);

    /// <summary>Where something that is drawn into the board's picture stands inside an object of the interface.</summary>
    Vector3 TransformUI3DRenderTextureSpaceToLocalSpace(Transform objTransform, Transform toLocalSpaceTransform);
    void BeginHighlightMatch(MatchData match, Func<bool>? shouldSkipFn, float duration);
    SceneObject GetPuzzleBoardImageObject();

    /// <summary>The lower middle of the row below a gem, from the corner of the board's picture.</summary>
    Vector3 GetGemRenderTexturePositionFromId(int gemId);
    void SetPuzzleHintsActive(bool active);
    void PauseAIAutoPlay();
    void ResumeAIAutoPlay();
}

/// <summary>Leads effects to the board.</summary>
public interface IBoardLocatorEffect
{
    RectTransform? GetScreenRectTransform();
    RectTransform? GetBoardRectTransform();
}
