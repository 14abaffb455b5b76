namespace Ostrevan;

// Developers' actions: each is the ordinary one, marked as a cheat.

public class PuzzleBoardCheatAddExtraMoves : PuzzleBoardActionAddExtraMoves
{
    public PuzzleBoardCheatAddExtraMoves()
    {
    }

    public PuzzleBoardCheatAddExtraMoves(int characterId, int extraMoves, PuzzleBoard board)
        : base(characterId, extraMoves, board)
    {
    }

    public override bool IsCheat => true;
}

public class PuzzleBoardCheatChangeBigGemLevel : PuzzleBoardActionChangeBigGemLevel
{
    public PuzzleBoardCheatChangeBigGemLevel()
    {
    }

    public PuzzleBoardCheatChangeBigGemLevel(
        int[]? gemIds, int[]? oldGemLevels, int[]? bigGemLevels, PuzzleBoard board)
        : base(gemIds, oldGemLevels, bigGemLevels, board)
    {
    }

    public override bool IsCheat => true;
}

public class PuzzleBoardCheatChangeGemMultiplier(
    int[]? gemIds, byte[]? oldGemMultipliers, byte[]? newGemMultipliers, PuzzleBoard board)
    : PuzzleBoardActionChangeGemDamageMultiplier(gemIds, oldGemMultipliers, newGemMultipliers, board)
{
    public override bool IsCheat => true;
}

/// <summary>The turn ends when the destruction leaves no possible match.</summary>
public class PuzzleBoardCheatDestroyGems : PuzzleBoardActionDestroyGems
{
    public PuzzleBoardCheatDestroyGems()
    {
    }

    public PuzzleBoardCheatDestroyGems(
        List<int> destroyedGemIds, float gemEffectMultiplier, int[]? explodingGemIds, PuzzleBoard board)
        : base(destroyedGemIds, gemEffectMultiplier, explodingGemIds, board)
    {
    }

    public override bool IsCheat => true;
}

public class PuzzleBoardCheatShuffleBoard : PuzzleBoardActionShuffleBoard
{
    public PuzzleBoardCheatShuffleBoard()
    {
    }

    public PuzzleBoardCheatShuffleBoard(PuzzleBoard board) : base(board)
    {
    }

    public override bool IsCheat => true;
}

public class PuzzleBoardCheatTransformGems : PuzzleBoardActionTransformGems
{
    public PuzzleBoardCheatTransformGems()
    {
    }

    public PuzzleBoardCheatTransformGems(
        int[]? gemIds, int newType, bool keepExistingGemLevels, int bigGemLevels, PuzzleBoard board)
        : base(gemIds, newType, keepExistingGemLevels, bigGemLevels, -1, board)
    {
    }

    public override bool IsCheat => true;
    public override bool LockMatches => false;
}
