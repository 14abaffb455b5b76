using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Finds the neighbour that a drag means; where two are about as likely, the one that makes a match.</summary>
sealed class SwapAim(PuzzleGame game, GameVariables variables)
{
    const float MagnetismRange = 0.1f, Diagonal = 0.3f, ShortestVector = 0.00001f;

    public Point FindCell(PuzzleGem gem, Vector2 drag)
    {
        if (!variables.AllowDiagonalMatches)
            drag = MathF.Abs(drag.X) > MathF.Abs(drag.Y) ? new Vector2(drag.X, 0) : new Vector2(0, drag.Y);
        var direction = Direction(drag);
        game.GetBoardPositionFromId(gem.Id, out var x, out var y);
        var origin = new Point(x, y);
        return origin + (variables.UseSmartInput ? ChooseSmartly(gem, origin, direction) : Point.Nearest(direction));
    }

    Point ChooseSmartly(PuzzleGem gem, Point origin, Vector2 direction)
    {
        if (MathF.Abs(direction.X) < 0.05f || MathF.Abs(direction.Y) < 0.05f) return Point.Nearest(direction);
        var right = MathF.Sign(direction.X);
        var up = MathF.Sign(direction.Y);
        var across = MathF.Abs(direction.X);
        var along = MathF.Abs(direction.Y);
        var plain = new Point(across >= Diagonal ? right : 0, along >= Diagonal ? up : 0);
        if (MathF.Abs(across - 0.5f) <= MagnetismRange) return plain;
        var diagonal = new Point(right, up);
        var straight = across > 0.5f ? new Point(right, 0) : new Point(0, up);
        var isDiagonal = MakesMatch(gem, origin, diagonal);
        var isStraight = MakesMatch(gem, origin, straight);
        return isDiagonal == isStraight ? plain : isDiagonal ? diagonal : straight;
    }

    bool MakesMatch(PuzzleGem gem, Point origin, Point way)
    {
        var to = origin + way;
        return game.PuzzleBoard.DoesPointExist(to) && game.PuzzleBoard.GetPossibleMatchOnSwap(
            game.PuzzleBoard.GetGem(gem.Id)!, origin.X, origin.Y, to.X, to.Y, checkForBlobMatches: false, checkBothGems: true) != null;
    }

    public static Vector2 Direction(Vector2 vector) => vector.Length() < ShortestVector ? Vector2.Zero : Vector2.Normalize(vector);
}
