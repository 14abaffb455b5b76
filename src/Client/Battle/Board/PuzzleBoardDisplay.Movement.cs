using System.Numerics;

namespace Ostrevan.Client;

// How gems move, and how the board follows the actions that have moved them.
public sealed partial class PuzzleBoardDisplay
{
    const float FallSeconds = 0.17f, FallSecondsPerRow = 0.03f, DelayBetweenRows = 0.02f, TiltShare = 0.3f, SwapSeconds = 0.2f;

    static readonly Vector3 fallTilt = new(15, 0, 0);

    /// <summary>The last movement of each gem.</summary>
    readonly Dictionary<PuzzleGem, Tween> movements = [];

    /// <summary>Enemies swap quickly, and the same gem again: it is in its new cell only when it has arrived.</summary>
    readonly HashSet<Point> swappingCells = [];

    public bool AreGemsMoving => !Show.IsFree(Part.Moves | Part.Hint);

    public void CleanUpGemMovementTweens()
    {
        foreach (var (gem, movement) in movements)
            if (!movement.IsRunning) movements.Remove(gem);
    }

    /// <summary>Whether the next action may be shown.</summary>
    /// <param name="ignoreAreGemsMoving">Counts only gems on their way to a cell.</param>
    public bool HasBoardSettled(bool ignoreAreGemsMoving) =>
        gems == null || Show.IsFree(ignoreAreGemsMoving ? Part.Gems | Part.Moves : Part.Board);

    /// <summary>A movement of the same gem that still runs jumps to its end first.</summary>
    public Tween? GemTweenLocalPosition(PuzzleGem? gem, Vector3 endPosition, float duration, float delay, Ease easeType,
        Action? onStart = null, Action? onComplete = null, bool obeyTimeScale = true, Part part = Part.Hint)
    {
        if (!gem.Exists())
        {
            onComplete?.Invoke();
            return null;
        }
        if (movements.GetValueOrDefault(gem) is { IsRunning: true } running) running.Finish();
        var options = new TweenOptions(easeType, delay, ObeysTimeScale: obeyTimeScale, OnStart: onStart, OnDone: onComplete);
        var movement = movements[gem] = Engine.Tweens.Start(gem.Transform, Tweened.LocalPosition, endPosition, duration, options);
        Show.Hold(part, during: movement);
        return movement;
    }

    /// <summary>Takes the less time, the more of the way a drag has covered; at least half.</summary>
    public TaskHandle MoveGem(
        PuzzleGem? gem, Point point, float duration, float delay, Ease easeType, float? z = null, Action? onComplete = null)
    {
        if (!gem.Exists())
        {
            onComplete?.Invoke();
            return default;
        }
        var target = GetBoardPosition(point.X, point.Y) with { Z = z ?? 0 };
        gem.Movement = GemTweenLocalPosition(gem, target, duration * ShareOfWay(gem, target, z ?? 0), MathF.Max(delay, 0), easeType,
            onComplete: onComplete, part: Part.Moves);
        return gem.Movement.WaitUntilDone();
    }

    float ShareOfWay(PuzzleGem gem, Vector3 target, float z)
    {
        var whole = z * z + SquareBetween(target, GetBoardLocalPositionById(gem.Id));
        var left = z * z + SquareBetween(target, gem.Transform.LocalPosition);
        return whole == 0 ? 1 : Math.Clamp(left / whole, 0.5f, 1);
    }

    static float SquareBetween(Vector3 a, Vector3 b) => (a.X - b.X) * (a.X - b.X) + (a.Y - b.Y) * (a.Y - b.Y);

    /// <summary>The gem belongs to the cell once it is there.</summary>
    public TaskHandle MoveGemTo(
        PuzzleGem? gem, Point point, float duration, float delay, Ease easeType, float? z = null, Action? onComplete = null)
    {
        if (gem.Exists())
            return MoveGem(gem, point, duration, delay, easeType, z, () =>
            {
                SetGemBoardPosition(gem, point);
                onComplete?.Invoke();
            });
        onComplete?.Invoke();
        return default;
    }

    bool IsSwapping(Point cell) => swappingCells.Contains(cell) && !Show.IsFree(Part.Moves);

    /// <summary>Shows what an action has done to the board.</summary>
    /// <returns>Ends with the animation; empty when there is none.</returns>
    public TaskHandle ResolveAction(PuzzleBoardAction? action, PuzzleGame game) => action switch
    {
        PuzzleBoardActionSwapGems { SwapResultCode: PuzzleBoard.SwapCode.Locked } => default,
        PuzzleBoardActionSwapGems swap => SwapGems(swap.OriginPoint, swap.SwapPoint, swap.SwapResultCode, swap.LockedGemIds),
        PuzzleBoardActionSwapGemsUndo undo => UndoSwap(undo),
        PuzzleBoardActionDestroyGems destroy => DestroyGems(
            destroy.DestroyedGemIds, destroy.GemEffectMultiplier, playEffects: true, destroy.ExplodingGemIds, destroy.DestroyedRows,
            destroy.DestroyedColumns),
        PuzzleBoardActionDestroyMatches matches => DestroyMatches(matches.MatchesToDestroy),
        PuzzleBoardActionShuffleBoard shuffle => ShuffleBoard(shuffle),
        PuzzleBoardActionDropGems drop => UpdateBoardGems(drop.GemsMoved, drop.LockedGemIds),
        PuzzleBoardActionTransformGems transform => BeginTransformGemsToColor(
            game, transform.GemIdsToTransform, transform.NewColor, transform.LockedGemIds, transform.KeepExistingGemLevels,
            transform.BigGemLevels, transform.TransformToType),
        PuzzleBoardActionChangeBigGemLevel level =>
            BeginSetNewBigGemLevels(level.GemIds, level.OldGemLevels, level.BigGemLevels, !level.IsCheat),
        PuzzleBoardActionChangeGemDamageMultiplier multiplier => BeginSetGemDamageMultipliers(
            multiplier.GemIds, multiplier.OldGemMultipliers, multiplier.NewGemMultipliers, !multiplier.IsCheat),
        _ => default,
    };

    /// <summary>What moves no gems can be shown at any time.</summary>
    public bool CanResolveAction(PuzzleBoardAction action) => action switch
    {
        PuzzleBoardActionSwapGems swap => !IsResolving && !IsSwapping(swap.OriginPoint) && !IsSwapping(swap.SwapPoint),
        PuzzleBoardActionSwapGemsUndo => Show.IsFree(Part.Gems | Part.Moves),
        PuzzleBoardActionEndTurn or PuzzleBoardActionDestroyMatches or PuzzleBoardActionDestroyGems or PuzzleBoardActionDropGems
            or PuzzleBoardActionShuffleBoard or PuzzleBoardActionTransformGems or PuzzleBoardActionTargetTransformGems
            or PuzzleBoardActionChangeBigGemLevel or PuzzleBoardActionChangeGemDamageMultiplier or PuzzleBoardActionDoTurn
            or PuzzleBoardActionTurnResolved => HasBoardSettled(ignoreAreGemsMoving: false),
        _ => true,
    };

    TaskHandle UndoSwap(PuzzleBoardActionSwapGemsUndo undo)
    {
        Unlock();
        var swap = SwapGems(undo.OriginPoint, undo.SwapPoint, PuzzleBoard.SwapCode.Valid, undo.LockedGemIds);
        MecUtility.DoActionWhenDone(this, swap, Unlock);
        return swap;

        void Unlock()
        {
            foreach (var id in undo.UnlockedGemIds ?? []) GetGem(id)?.SetUnlocked();
        }
    }

    public TaskHandle SwapGems(Point originPoint, Point swapPoint, PuzzleBoard.SwapCode swapCode, IReadOnlyList<int>? lockedGemIds) =>
        Engine.Tasks.Start(SwapGemsAsync(originPoint, swapPoint, swapCode, lockedGemIds), under: Object);

    /// <summary>A swap that is not allowed bounces back.</summary>
    IEnumerator<Wait> SwapGemsAsync(Point originPoint, Point swapPoint, PuzzleBoard.SwapCode swapCode, IReadOnlyList<int>? lockedGemIds)
    {
        // Whoever leaves the fight leaves the board before its menu, and the enemy may be just about to move.
        if (!this.Exists()) yield break;
        if (GetGem(originPoint) is not { } first || GetGem(swapPoint) is not { } second)
        {
            Debug.LogError($"Gem1 ({GetGem(originPoint)}) or Gem2 ({GetGem(swapPoint)})");
            yield break;
        }
        using var moving = Show.Hold(Part.Moves);
        swappingCells.UnionWith([originPoint, swapPoint]);
        AudioManager.PostEvent("GemSlide");
        MoveGem(first, swapPoint, SwapSeconds, 0, Ease.CubicOut);
        MoveGem(second, originPoint, SwapSeconds, 0, Ease.CubicOut);
        yield return Wait.While(() => first.IsMoving || second.IsMoving);
        if (swapCode == PuzzleBoard.SwapCode.Valid)
        {
            SetGemBoardPosition(first, swapPoint);
            SetGemBoardPosition(second, originPoint);
            LockGemIds(lockedGemIds);
            if (lockedGemIds is { Count: > 0 }) AudioManager.PostEvent("GemsJoin");
        }
        else
        {
            AudioManager.PostEvent("SwapRefused");
            MoveGem(second, swapPoint, SwapSeconds, 0, Ease.CubicInOut);
            MoveGem(first, originPoint, SwapSeconds, 0, Ease.CubicInOut);
            yield return Wait.While(() => first.IsMoving || second.IsMoving);
        }
        swappingCells.ExceptWith([originPoint, swapPoint]);
    }

    /// <summary>Lets gems fall into the cells below, and new ones after them.</summary>
    public TaskHandle UpdateBoardGems(PuzzleGemData[]? gemsMoved, IReadOnlyList<int>? lockedGemIds) =>
        Engine.Tasks.Start(FallAsync(gemsMoved ?? [], lockedGemIds), under: Object);

    IEnumerator<Wait> FallAsync(PuzzleGemData[] gemsMoved, IReadOnlyList<int>? lockedGemIds)
    {
        using var resolving = Show.Hold(Part.Gems);
        DynamicResolution.TriggerHighFPS();
        // Gems land while others are still looked up.
        var before = (PuzzleGem?[,])gems!.Clone();
        var lowest = BoardHeight;
        var lowestNew = BoardHeight;
        var falls = new List<(PuzzleGem Gem, Point To, float Seconds, bool IsNew)>(gemsMoved.Length);
        foreach (var data in gemsMoved)
        {
            var to = CellOf(data.Id);
            var from = CellOf(data.LastId);
            var gem = data.LastId >= 0 && DoesPointExist(from) ? before[from.X, from.Y].IfExists() : null;
            if (gem == null)
            {
                gem = CreateGem(data, addToBoard: false, dropInMultiplier: 1.1f);
                lowestNew = Math.Min(lowestNew, to.Y);
            }
            else Dress(gem, data);
            var rows = data.LastId < 0 ? BoardHeight : from.Y - to.Y;
            falls.Add((gem, to, FallSeconds + FallSecondsPerRow * rows, data.LastId < 0));
            lowest = Math.Min(lowest, to.Y);
        }
        if (falls.Count > 0) AudioManager.PostEvent("GemsFall");
        foreach (var (gem, to, seconds, isNew) in falls)
        {
            if (isNew) gem.Transform.LocalPosition -= new Vector3(0, GemSpaceHeight * lowestNew + HalfSpaceHeight, 0);
            DropGem(gem, to, seconds, DelayBetweenRows * Math.Max(to.Y - lowest, 0));
        }
        yield return Wait.While(() => AreGemsMoving);
        LockGemIds(lockedGemIds);
    }

    /// <summary>A falling gem leans over, and straightens before it lands.</summary>
    public void DropGem(PuzzleGem gem, Point to, float duration, float delay)
    {
        var tilt = TiltShare * duration;
        Engine.Tweens.Start(gem.Transform, Tweened.LocalAngles, fallTilt, tilt, new TweenOptions(Ease.CubicIn, delay));
        MoveGemTo(gem, to, duration, delay, Ease.BounceOut);
        Engine.Tweens.Start(
            gem.Transform, Tweened.LocalAngles, Vector3.Zero, tilt, new TweenOptions(Ease.CubicOut, delay + duration - tilt));
    }

    TaskHandle ShuffleBoard(PuzzleBoardActionShuffleBoard shuffle)
    {
        var effect = InstantiatePooledChild(Effects.BoardShuffleEffect, GemBoardMesh.Transform);
        effect.Transform.LocalPosition -= new Vector3(0, 0, 4);
        return shuffle.BoardState == null ? default : UpdateBoardGems(shuffle.BoardState, isShuffle: true, delay: 1);
    }

    /// <summary>Moves every gem to where another state of the board has it.</summary>
    public TaskHandle UpdateBoardGems(PuzzleGemData?[,] newBoardState, bool isShuffle, float delay) =>
        Engine.Tasks.Start(RearrangeAsync(newBoardState, isShuffle, delay), under: Object);

    IEnumerator<Wait> RearrangeAsync(PuzzleGemData?[,] newBoardState, bool isShuffle, float delay)
    {
        using var resolving = Show.Hold(Part.Gems);
        if (delay > 0) yield return Wait.Seconds(delay);
        var before = (PuzzleGem?[,])gems!.Clone();
        for (var y = 0; y < BoardHeight; y++)
            for (var x = 0; x < BoardWidth; x++)
                if (newBoardState[x, y] is { } data) Rearrange(data, before, new Point(x, y), isShuffle);
        yield return Wait.While(() => AreGemsMoving);
    }

    void Rearrange(PuzzleGemData data, PuzzleGem?[,] before, Point to, bool isShuffle)
    {
        var from = CellOf(data.LastId);
        var gem = DoesPointExist(from) ? before[from.X, from.Y].IfExists() : null;
        if (isShuffle && gem is { Locked: true }) gem.SetUnlocked();
        if (gem != null && data.Id == data.LastId)
        {
            if (gem.Color != data.Color)
                Debug.LogError(
                    $"Our last id ({data.LastId}) and new id ({data.Id}) is the same but our registered colour ({gem.Color}) and new "
                        + $"colour ({data.Color}) is not!");
            return;
        }
        if (gem == null) gem = CreateGem(data, addToBoard: false, dropInMultiplier: 1.5f);
        else Dress(gem, data);
        // The top rows land first.
        if (isShuffle) MoveGemTo(gem, to, (float)(BoardHeight - 1 - to.Y) / BoardHeight * 0.6f + 0.5f, 0, Ease.ExpoOut);
        else MoveGemTo(gem, to, FallSeconds, to.Y * DelayBetweenRows, Ease.BounceOut);
    }
}
