using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A gem in the player's hand. It only shows what the swap would do; the swap itself is shown when its action has been
/// made.</summary>
/// <param name="findOnScreen">Where a place of the world is seen.</param>
sealed class GemDrag(PuzzleBoardDisplay board, SwapAim aim, Func<Vector3, Vector2> findOnScreen)
{
    /// <summary>The square of a drag in thousands of square units from which it means a neighbour.</summary>
    const float ThresholdSqr = 0.5f;
    const float FollowingShare = 0.2f, SwapTolerance = 0.25f, LongestPreview = 0.8f, ReturnSeconds = 0.15f;

    static readonly Vector3 lift = new(0, 0, -1);

    PuzzleGem? neighbour;
    PointerData? hand;

    /// <summary>Where the gems are to be now.</summary>
    Vector3 goal, neighbourGoal;
    TaskHandle following;

    static Engine Engine => Engine.Current;

    public PuzzleGem? Gem { get; private set; }

    /// <summary>Where the drag would go, were it not for a match that waits there.</summary>
    public PuzzleGem? LockedNeighbour { get; private set; }

    /// <summary>Something has come between, and the player has not let go.</summary>
    public bool IsGivenUp => hand is { IsGivenUp: true };

    /// <summary>Where the gem belongs, as seen on the screen.</summary>
    public Vector2 HomeOnScreen => SeenAt(HomeOf(Gem!));

    /// <returns>Whether the gem is in the hand now. Whoever moves back over its middle does not mean it yet.</returns>
    public bool Move(PuzzleGem gem, Vector2 dragVector, PointerData pointer)
    {
        if (!Gem.Exists())
        {
            var outward = pointer.Position - findOnScreen(gem.Transform.Position);
            if (Vector2.Dot(SwapAim.Direction(outward), SwapAim.Direction(dragVector)) < 0) return false;
            gem.Transform.LocalPosition += lift;
        }
        Gem = gem;
        hand = pointer;
        var home = HomeOf(gem);
        var offset = pointer.Position - SeenAt(home);
        var meant = offset.LengthSquared() / 1000 < ThresholdSqr ? null : board.GetGem(aim.FindCell(gem, offset));
        LockedNeighbour = meant is { Locked: true } ? meant : null;
        if (meant is { IsMoving: true } or { Locked: true }) meant = null;
        if (meant != neighbour) ReturnNeighbour();
        if (meant == null)
        {
            goal = home;
            return true;
        }
        neighbour = meant;
        Preview(home, HomeOf(meant), offset.Length());
        following = Engine.Tasks.StartSingle(FollowAsync(gem), following, SingleRule.Keep, under: board.Object);
        return true;
    }

    /// <summary>It may have fallen into another cell since it was touched.</summary>
    Vector3 HomeOf(PuzzleGem gem) => board.GetBoardLocalPositionById(gem.Id);

    Vector2 SeenAt(Vector3 boardPosition) => findOnScreen(board.GemParent.ToWorldPoint(boardPosition));

    /// <summary>Moves both gems towards each other, as far as the pointer has gone.</summary>
    void Preview(Vector3 home, Vector3 neighbourHome, float distance)
    {
        var span = Vector2.Distance(SeenAt(neighbourHome), SeenAt(home));
        var share = MathF.Min(LongestPreview, distance / span);
        var way = neighbourHome - home;
        goal = home + way * share + lift;
        neighbourGoal = neighbourHome - way * share;
    }

    void ReturnNeighbour()
    {
        SendHome(neighbour);
        neighbour = null;
    }

    IEnumerator<Wait> FollowAsync(PuzzleGem gem)
    {
        while (gem.Exists())
        {
            DynamicResolution.TriggerHighFPS();
            Follow(gem, goal);
            Follow(neighbour, neighbourGoal);
            yield return Wait.NextFrame;
        }
        // Nobody lets go of a gem that has been destroyed.
        ReturnNeighbour();
    }

    static void Follow(PuzzleGem? gem, Vector3 goal)
    {
        if (gem is not { IsMoving: false, Locked: false, IsDestroyed: false }) return;
        var share = Math.Clamp(FollowingShare * Engine.Clock.Delta * 60, 0, 1);
        gem.Transform.LocalPosition = Vector3.Lerp(gem.Transform.LocalPosition, goal, share);
    }

    /// <returns>The gem to swap it with, when they have come more than half of the way. Else both go home.</returns>
    public PuzzleGem? LetGo(bool canSwap)
    {
        following.Kill();
        var gem = Gem.IfExists();
        var other = neighbour;
        Gem = null;
        neighbour = null;
        LockedNeighbour = null;
        if (gem == null) return null;
        var home = HomeOf(gem);
        // Either may have fallen since it was last moved.
        if (canSwap && !gem.IsMoving && other is { IsMoving: false, IsDestroyed: false } && board.AreNeighbours(gem, other)
            && Vector3.DistanceSquared(goal with { Z = 0 }, home) > SwapTolerance * Vector3.DistanceSquared(HomeOf(other), home))
            return other;
        SendHome(gem);
        SendHome(other);
        return null;
    }

    /// <summary>A gem on its way to a cell gets there by itself.</summary>
    public void SendHome(PuzzleGem? gem)
    {
        if (gem is { IsMoving: false, IsDestroyed: false })
            board.GemTweenLocalPosition(gem, HomeOf(gem), ReturnSeconds, 0, Ease.CubicOut);
    }
}
