using System.Numerics;

namespace Ostrevan.Client;

// Taps and drags on the gems, and the hint for those who hesitate. A drag only shows what the swap would do; the swap itself is
// shown when its action has been made.
public abstract partial class PuzzleGameController<TPuzzleGame, TPuzzleInstance>
{
    protected const float PuzzleHintDelay = 5, PuzzleHintDuration = 2.3f;

    /// <summary>The square of a drag in thousands of square units from which it means a neighbour.</summary>
    const float GemSwapThresholdSqr = 0.5f;
    const float GemDragLerpValue = 0.2f, GemSwapTolerance = 0.25f, MaxValidGemPreviewSwapValue = 0.8f, GemSwapMagnetismRange = 0.1f;
    const float ReturnSeconds = 0.15f, RefusalSeconds = 0.3f, SecondsBetweenWords = 5, ShortestVector = 0.00001f;

    static readonly Vector3 gemSelectZOffset = new(0, 0, -1);

    PuzzleGem? selectedGem, swappingGem, enlargedGem;
    /// <summary>Where the drag would go, were it not for a match that waits there.</summary>
    PuzzleGem? lockedNeighbour;

    /// <summary>Where the drag has its gems now.</summary>
    Vector3 draggedGemGoal, swappedGemGoal;
    TaskHandle following, refusal;
    double nextRefusalInWords;
    MatchData? suggestedMatch;
    float nextPuzzleHintTime;
    bool hintsPaused;
    bool requestStopMatchHint;

    public PuzzleGem? DraggingGem { get; private set; }
    protected PuzzleGem? SelectedGem => selectedGem;

    // Taps.

    /// <summary>Picks a gem, swaps it with a neighbour, or wakes what sleeps in it.</summary>
    protected internal virtual void OnGemSelected(PuzzleGem gem)
    {
        if (!AllowInput || gem.IsMoving || Refuses(gem) || CheatMenu?.OnGemSelected(gem.Id) == true) return;
        // It may have been caught in a match since.
        if (selectedGem is { Locked: true }) Deselect();
        if (selectedGem is { IsMoving: true }) return;
        SetPlayerInteractionAIDelayTime();
        if (gem == selectedGem)
        {
            if (Game.InvokeCanGemActivate(Game.PuzzleBoard.GetGem(gem.Id)!)) ActivateGem(gem);
            Deselect();
            return;
        }
        var before = selectedGem;
        Deselect();
        if (before.Exists() && AreNeighbours(CellOf(before), CellOf(gem)))
        {
            TrySwapGems(before, gem);
            return;
        }
        requestStopMatchHint = true;
        selectedGem = gem;
        SetGemEnlarged(gem, true);
    }

    internal bool IsSelected(PuzzleGem gem) => gem == selectedGem;

    /// <summary>What waits in a match shakes its head, and says why.</summary>
    bool Refuses(PuzzleGem gem)
    {
        if (!gem.Locked || refusal.IsRunning) return gem.Locked;
        refusal = gem.SetShakeForTime(RefusalSeconds);
        AudioManager.PostEvent("SwapRefused");
        if (Engine.Clock.Time < nextRefusalInWords) return true;
        nextRefusalInWords = Engine.Clock.Time + SecondsBetweenWords;
        GameUI.PlayBoardChangeEffect("[GEM_IS_MATCHED]".Localize(), gem.GemType, GetGemEffectsAreaPositionFromId(gem.Id));
        return true;
    }

    static bool AreNeighbours(Point a, Point b) => Math.Abs(a.X - b.X) <= 1 && Math.Abs(a.Y - b.Y) <= 1;

    void Deselect()
    {
        if (selectedGem.Exists()) SetGemEnlarged(selectedGem, false);
        selectedGem = null;
    }

    /// <summary>One gem at a time breathes in the player's hand.</summary>
    protected virtual void SetGemEnlarged(PuzzleGem gem, bool value)
    {
        if (value ? enlargedGem.Exists() : gem != enlargedGem) return;
        enlargedGem = value ? gem : null;
        var scale = gem.OriginalLocalScale;
        if (!value)
        {
            Engine.Tweens.Start(gem.Transform, Tweened.LocalScale, scale, 0.05f);
            return;
        }
        Engine.Tweens.Start(
            gem.Transform, Tweened.LocalScale, scale, scale * 1.08f, 0.5f, new TweenOptions(Ease.SineInOut, Loop: TweenLoop.PingPong));
    }

    // Drags.

    protected virtual void OnGemDragged(PuzzleGem gem, Vector2 dragVector, PointerData pointer)
    {
        if (!AllowInput || gem.IsMoving || Refuses(gem)) return;
        SetPlayerInteractionAIDelayTime();
        Deselect();
        // Another finger, or nobody has heard of the release.
        if (DraggingGem.Exists() && gem != DraggingGem) OnGemDropped(DraggingGem, Vector2.Zero, returnGems: true);
        if (!DraggingGem.Exists())
        {
            // Whoever moves back over the gem's middle does not mean it yet.
            var outward = pointer.Position - GetUI3DScreenSpacePoint(gem.Transform.Position);
            if (Vector2.Dot(Direction(outward), Direction(dragVector)) < 0) return;
            gem.Transform.LocalPosition += gemSelectZOffset;
        }
        DraggingGem = gem;
        requestStopMatchHint = true;
        var home = HomeOf(gem);
        var offset = pointer.Position - SeenAt(home);
        var neighbour = offset.LengthSquared() / 1000 < GemSwapThresholdSqr ? null : GetGemFromDragVector(gem, offset);
        lockedNeighbour = neighbour is { Locked: true } ? neighbour : null;
        if (neighbour is { IsMoving: true } or { Locked: true }) neighbour = null;
        if (neighbour != swappingGem) ReturnSwappingGem();
        SetGemEnlarged(gem, true);
        if (neighbour == null)
        {
            draggedGemGoal = home;
            return;
        }
        swappingGem = neighbour;
        Preview(home, HomeOf(neighbour), offset.Length());
        following = Engine.Tasks.StartSingle(FollowAsync(gem), following, SingleRule.Keep, under: Object);
    }

    /// <summary>It may have fallen into another cell since it was touched.</summary>
    Vector3 HomeOf(PuzzleGem gem) => GamePuzzleBoard.GetBoardLocalPositionById(gem.Id);

    Vector2 SeenAt(Vector3 boardPosition) => GetUI3DScreenSpacePoint(GamePuzzleBoard.GemParent.ToWorldPoint(boardPosition));

    /// <summary>Moves both gems towards each other, as far as the pointer has gone.</summary>
    void Preview(Vector3 home, Vector3 swappedGemHome, float distance)
    {
        var span = Vector2.Distance(SeenAt(swappedGemHome), SeenAt(home));
        var share = MathF.Min(MaxValidGemPreviewSwapValue, distance / span);
        var way = swappedGemHome - home;
        draggedGemGoal = home + way * share + gemSelectZOffset;
        swappedGemGoal = swappedGemHome - way * share;
    }

    void ReturnSwappingGem()
    {
        SendHome(swappingGem);
        swappingGem = null;
    }

    IEnumerator<Wait> FollowAsync(PuzzleGem gem)
    {
        while (gem.Exists())
        {
            DynamicResolution.TriggerHighFPS();
            Follow(gem, draggedGemGoal);
            Follow(swappingGem, swappedGemGoal);
            yield return Wait.NextFrame;
        }
        // Nobody lets go of a gem that has been destroyed.
        ReturnSwappingGem();
    }

    static void Follow(PuzzleGem? gem, Vector3 goal)
    {
        if (gem is not { IsMoving: false, Locked: false, IsDestroyed: false }) return;
        var share = Math.Clamp(GemDragLerpValue * Engine.Clock.Delta * 60, 0, 1);
        gem.Transform.LocalPosition = Vector3.Lerp(gem.Transform.LocalPosition, goal, share);
    }

    protected void OnGemDropped(PuzzleGem gem, Vector2 totalDragVector) => OnGemDropped(gem, totalDragVector, returnGems: false);

    /// <summary>Swaps when the gems have come more than half of the way.</summary>
    protected void OnGemDropped(PuzzleGem gem, Vector2 totalDragVector, bool returnGems)
    {
        if (DraggingGem.Exists() && gem != DraggingGem) return;
        following.Kill();
        ResetPuzzleHintTimer(0);
        var (neighbour, wasDragged) = (swappingGem, DraggingGem.Exists());
        (swappingGem, DraggingGem) = (null, null);
        SetGemEnlarged(gem, false);
        gem.SetDehighlighted();
        if (!wasDragged) return;
        if (AllowInput && !returnGems && lockedNeighbour.Exists()) Refuses(lockedNeighbour);
        lockedNeighbour = null;
        var home = HomeOf(gem);
        if (AllowInput && !returnGems && !gem.IsMoving && neighbour is { IsMoving: false, IsDestroyed: false }
            && Vector3.DistanceSquared(draggedGemGoal with { Z = 0 }, home)
                > GemSwapTolerance * Vector3.DistanceSquared(HomeOf(neighbour), home))
        {
            TrySwapGems(gem, neighbour);
            return;
        }
        SendHome(gem);
        SendHome(neighbour);
        if (gem == selectedGem) selectedGem = null;
    }

    /// <summary>A gem on its way to a cell gets there by itself.</summary>
    void SendHome(PuzzleGem? gem)
    {
        if (gem is { IsMoving: false, IsDestroyed: false })
            GamePuzzleBoard.GemTweenLocalPosition(gem, HomeOf(gem), ReturnSeconds, 0, Ease.CubicOut);
    }

    /// <summary>The neighbour that a drag means; where two are about as likely, the one that makes a match.</summary>
    PuzzleGem? GetGemFromDragVector(PuzzleGem gem, Vector2 dragVector)
    {
        if (!Variables.AllowDiagonalMatches)
            dragVector = MathF.Abs(dragVector.X) > MathF.Abs(dragVector.Y) ? new Vector2(dragVector.X, 0) : new Vector2(0, dragVector.Y);
        var direction = Direction(dragVector);
        var origin = CellOf(gem);
        return GamePuzzleBoard.GetGem(
            origin + (Variables.UseSmartInput ? ChooseSmartly(gem, origin, direction) : Point.Nearest(direction)));
    }

    Point ChooseSmartly(PuzzleGem gem, Point origin, Vector2 direction)
    {
        const float Diagonal = 0.3f;
        if (direction.X is >= 0 and < 0.05f || direction.Y is >= 0 and < 0.05f) return Point.Nearest(direction);
        var (right, up) = (MathF.Sign(direction.X), MathF.Sign(direction.Y));
        var (across, along) = (MathF.Abs(direction.X), MathF.Abs(direction.Y));
        var plain = new Point(across >= Diagonal ? right : 0, along >= Diagonal ? up : 0);
        if (MathF.Abs(across - 0.5f) <= GemSwapMagnetismRange) return plain;
        var (diagonal, straight) = (new Point(right, up), across > 0.5f ? new Point(right, 0) : new Point(0, up));
        var (isDiagonal, isStraight) = (MakesMatch(gem, origin, diagonal), MakesMatch(gem, origin, straight));
        return isDiagonal == isStraight ? plain : isDiagonal ? diagonal : straight;
    }

    bool MakesMatch(PuzzleGem gem, Point origin, Point way)
    {
        var to = origin + way;
        return Game.PuzzleBoard.DoesPointExist(to) && Game.PuzzleBoard.GetPossibleMatchOnSwap(
            Game.PuzzleBoard.GetGem(gem.Id)!, origin.X, origin.Y, to.X, to.Y, checkForBlobMatches: false, checkBothGems: true) != null;
    }

    static Vector2 Direction(Vector2 vector) => vector.Length() < ShortestVector ? Vector2.Zero : Vector2.Normalize(vector);

    // The pointer above a gem.

    protected virtual void OnSetGemHighlighted(PuzzleGem gem, bool highlighted)
    {
        // One that was caught in a match below the pointer still has to calm down when the pointer leaves.
        if (!gem.Exists() || CurrentState == BaseGameState.TargetSelect || highlighted && gem.Locked) return;
        if (GamePuzzleBoard.IsDisplayingHint && suggestedMatch is { } shown && shown.HasGemId(gem.Id)
            && CellOf(gem) != shown.OriginBoardLocation)
            return;
        if (highlighted && CurrentState == BaseGameState.PlayerInput && !DraggingGem.Exists()) gem.SetHighlightedImmediate();
        else gem.SetDehighlighted();
    }

    // Hints.

    protected virtual bool CanShowHint => !DraggingGem.Exists() && UserPreferences.Settings.PuzzleHintsEnabled && !HasPendingAction
        && !IsAIAutoplayCurrentlyRunning;

    /// <summary>The largest match; among equals any.</summary>
    protected internal virtual MatchData? FindSuggestedMatch()
    {
        MatchData? best = null;
        foreach (var match in Game.PuzzleBoard.GetPossibleMatches(endOnceFound: false))
            if (best == null || match.Size > best.Size || match.Size == best.Size && Random.Shared.NextSingle() < 0.5f) best = match;
        return best;
    }

    /// <summary>Whether the player can still make a match.</summary>
    protected bool HasSuggestedMatch => suggestedMatch != null;

    void ShowHintWhenDue()
    {
        if (hintsPaused || suggestedMatch == null || StateTimer < nextPuzzleHintTime || !CanShowHint) return;
        requestStopMatchHint = false;
        GamePuzzleBoard.BeginHighlightMatch(suggestedMatch, ShouldHintStop, PuzzleHintDuration);
        ResetPuzzleHintTimer(PuzzleHintDuration);
    }

    protected void BeginHintsAnew()
    {
        requestStopMatchHint = true;
        ResetPuzzleHintTimer(0);
        suggestedMatch = FindSuggestedMatch();
    }

    protected void ResetPuzzleHintTimer(float addedTime) => nextPuzzleHintTime = StateTimer + PuzzleHintDelay + addedTime;

    protected void StopHint() => requestStopMatchHint = true;

    bool ShouldHintStop() => requestStopMatchHint || CurrentState != BaseGameState.PlayerInput;

    public void SetPuzzleHintsActive(bool active)
    {
        hintsPaused = !active;
        if (active) ResetPuzzleHintTimer(0);
        else requestStopMatchHint = true;
    }

    public void BeginHighlightMatch(MatchData match, Func<bool>? shouldSkipFn, float duration)
    {
        if (GamePuzzleBoard.IsDisplayingHint || !CanShowHint) return;
        requestStopMatchHint = false;
        GamePuzzleBoard.BeginHighlightMatch(match, () => ShouldHintStop() || shouldSkipFn?.Invoke() == true, duration);
    }
}
