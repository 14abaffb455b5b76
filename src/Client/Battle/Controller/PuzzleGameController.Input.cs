using System.Numerics;

namespace Ostrevan.Client;

// What the player does with the gems, and the hint for those who hesitate.
public abstract partial class PuzzleGameController<TPuzzleGame, TPuzzleInstance>
{
    PuzzleGem? selectedGem, enlargedGem;

    internal MatchHints Hints => field ??= new MatchHints(this, GamePuzzleBoard, FindSuggestedMatch, () => CanShowHint);
    GemDrag Drag => field ??= new GemDrag(GamePuzzleBoard, new SwapAim(Game, Variables), GetUI3DScreenSpacePoint);
    BoardNews News => field ??= new BoardNews(GameUI, this, GamePuzzleBoard);
    LockedGems LockedGems => field ??= new LockedGems(News);

    public PuzzleGem? DraggingGem => Drag.Gem;
    protected PuzzleGem? SelectedGem => selectedGem;

    /// <summary>Nothing moves on the board, and it is lit.</summary>
    public bool CanPlayerMakeMove(bool ignoreAreGemsMoving) =>
        GamePuzzleBoard.HasBoardSettled(ignoreAreGemsMoving)
            && GamePuzzleBoard is { IsBoardAnimating: true, IsBoardAtFullOpacity: true } && AllowInput;

    // Taps.

    /// <summary>Picks a gem, swaps it with a neighbour, or wakes what sleeps in it.</summary>
    protected internal virtual void OnGemSelected(PuzzleGem gem)
    {
        if (!AllowInput || gem.IsMoving || LockedGems.Refuses(gem) || CheatMenu?.OnGemSelected(gem.Id) == true) return;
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
        if (before.Exists() && GamePuzzleBoard.AreNeighbours(before, gem))
        {
            TrySwapGems(before, gem);
            return;
        }
        Hints.Stop();
        selectedGem = gem;
        SetGemEnlarged(gem, true);
    }

    internal bool IsSelected(PuzzleGem gem) => gem == selectedGem;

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

    /// <returns>False when none was picked up.</returns>
    protected bool PutGemDown()
    {
        if (DraggingGem.Exists())
        {
            // The button is still held, and would take it again.
            InputHandler.ClearCurrentPointerId();
            ReturnDraggedGem();
            return true;
        }
        if (!selectedGem.Exists()) return false;
        Deselect();
        return true;
    }

    // Drags.

    protected virtual void OnGemDragged(PuzzleGem gem, Vector2 dragVector, PointerData pointer)
    {
        if (!AllowInput || gem.IsMoving || LockedGems.RefusesDrag(gem)) return;
        SetPlayerInteractionAIDelayTime();
        Deselect();
        // Another finger, or nobody has heard of the release.
        if (gem != DraggingGem) ReturnDraggedGem();
        if (!Drag.Move(gem, dragVector, pointer)) return;
        Hints.Stop();
        SetGemEnlarged(gem, true);
    }

    protected void ReturnDraggedGem()
    {
        if (DraggingGem.Exists()) OnGemDropped(DraggingGem, default, returnGems: true);
    }

    protected void OnGemDropped(PuzzleGem gem, Vector2 totalDragVector) => OnGemDropped(gem, totalDragVector, returnGems: false);

    protected void OnGemDropped(PuzzleGem gem, Vector2 totalDragVector, bool returnGems)
    {
        if (DraggingGem.Exists() && gem != DraggingGem) return;
        Hints.Postpone();
        SetGemEnlarged(gem, false);
        gem.SetDehighlighted();
        if (!DraggingGem.Exists()) return;
        var canSwap = AllowInput && !returnGems && !Drag.IsGivenUp;
        if (canSwap && Drag.LockedNeighbour.Exists()) LockedGems.Refuses(Drag.LockedNeighbour);
        if (Drag.LetGo(canSwap) is { } neighbour) TrySwapGems(gem, neighbour);
        else if (gem == selectedGem) selectedGem = null;
    }

    // The pointer above a gem.

    protected virtual void OnSetGemHighlighted(PuzzleGem gem, bool highlighted)
    {
        // One that was caught in a match below the pointer still has to calm down when the pointer leaves.
        if (!gem.Exists() || CurrentState == BaseGameState.TargetSelect || highlighted && gem.Locked || Hints.Lights(gem)) return;
        if (highlighted && CurrentState == BaseGameState.PlayerInput && !DraggingGem.Exists()) gem.SetHighlightedImmediate();
        else gem.SetDehighlighted();
    }

    // Hints.

    bool CanShowHint => !DraggingGem.Exists() && UserPreferences.Settings.PuzzleHintsEnabled && !HasPendingAction
        && !IsAIAutoplayCurrentlyRunning;

    /// <summary>The largest match; among equals any.</summary>
    protected internal virtual MatchData? FindSuggestedMatch()
    {
        MatchData? best = null;
        foreach (var match in Game.PuzzleBoard.GetPossibleMatches(endOnceFound: false))
            if (best == null || match.Size > best.Size || match.Size == best.Size && Random.Shared.NextSingle() < 0.5f) best = match;
        return best;
    }

    public void SetPuzzleHintsActive(bool active) => Hints.SetActive(active);

    public void BeginHighlightMatch(MatchData match, Func<bool>? shouldSkipFn, float duration) => Hints.Show(match, shouldSkipFn, duration);
}
