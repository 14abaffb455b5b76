using System.Numerics;

namespace Ostrevan.Client;

public delegate void OnBigGemLevelModifiedDelegate(int gemId, int gemType, int levelModifier);

// How gems go, grow and change in their cells.
public sealed partial class PuzzleBoardDisplay
{
    const float ConsolidateSeconds = 0.15f, SecondsAfterDestruction = 0.2f, ShrinkSeconds = 0.15f, BreakDelayPerCell = 0.05f;

    /// <summary>One match after the other.</summary>
    public TaskHandle DestroyMatches(IReadOnlyList<MatchData> matches) => Engine.Tasks.Start(DestroyMatchesAsync(matches), under: Object);

    IEnumerator<Wait> DestroyMatchesAsync(IReadOnlyList<MatchData> matches)
    {
        using var resolving = Show.Hold(Part.Gems);
        AudioManager.PostEvent("IndGemShatter");
        foreach (var match in matches) yield return Wait.For(DestroyMatch(match));
        yield return Wait.NextFrame;
    }

    public TaskHandle DestroyMatch(MatchData match, OnBigGemLevelModifiedDelegate? onBigGemLevelModified = null) =>
        Engine.Tasks.Start(DestroyMatchAsync(match, onBigGemLevelModified), under: Object);

    IEnumerator<Wait> DestroyMatchAsync(MatchData match, OnBigGemLevelModifiedDelegate? onBigGemLevelModified)
    {
        using var resolving = Show.Hold(Part.Gems);
        var exploded = match.ExtraDestroyedGemData?.ExplodedGemIds;
        TaskHandle growth = default;
        foreach (var info in match.Gems ?? [])
        {
            var at = info.BoardPoint;
            var isOrigin = match.ConvertToBigGem && at == match.OriginBoardLocation;
            var gem = GetGem(at);
            // Another match may have blown it up just before; the big gem comes all the same.
            if (gem == null && isOrigin) gem = CreateOrigin(match);
            if (gem == null) Debug.Log($"No gem at ({at.X}, {at.Y})??");
            else if (!match.ConvertToBigGem) DestroyGem(gem, at);
            else
            {
                if (isOrigin) growth = Grow(gem, match, onBigGemLevelModified);
                else MoveGemToDestroyPoint(gem, match.OriginBoardLocation, at, ConsolidateSeconds);
                if (exploded?.Contains(gem.Id) == true) SpawnEffectAtPoint(Effects.GemExplodeEffects.SafeGet((int)gem.Color)!, at);
            }
        }
        if (match.ExtraDestroyedGemData is { } extra)
        {
            foreach (var id in extra.ExtraDestroyedGemIds ?? [])
                if (GetGem(id) is { } gem) DestroyGem(gem, CellOf(id), explode: exploded?.Contains(id) == true);
            PlayDestroyRowEffects(extra.DestroyedRows);
            PlayDestroyColumnEffects(extra.DestroyedColumns);
        }
        yield return Wait.For(growth);
        yield return Wait.Seconds(SecondsAfterDestruction);
        yield return Wait.NextFrame;
    }

    PuzzleGem CreateOrigin(MatchData match)
    {
        var color = match.MatchColor;
        var at = match.OriginBoardLocation;
        var id = PuzzleGameUtility.GetGemId(at, BoardWidth);
        var gem = new PuzzleGemData(color, (int)color, gemLevel: 0, at.X, at.Y, id, damageMultiplier: 1);
        return CreateGem(gem, addToBoard: true, dropInMultiplier: 0);
    }

    TaskHandle Grow(PuzzleGem gem, MatchData match, OnBigGemLevelModifiedDelegate? onBigGemLevelModified)
    {
        if (match.BigGemLevel < 1) Debug.LogError($"Big gem level is wrong ({match.BigGemLevel})?");
        return ConvertGemToBigGem(
            gem, (int)match.MatchColor, match.BigGemLevel, match.BigGemLevelModifier, ConsolidateSeconds, onBigGemLevelModified);
    }

    /// <summary>Slides a gem into the one that grows.</summary>
    public TaskHandle MoveGemToDestroyPoint(PuzzleGem gem, Point toPoint, Point currentGemPoint, float duration)
    {
        SetGemBoardPosition(null, currentGemPoint);
        var way = GetBoardPosition(toPoint.X, toPoint.Y) - gem.Transform.LocalPosition with { Z = 0 };
        var upward = way.Length() < 0.00001f ? 0 : Vector3.Normalize(way).Y;
        var trail = InstantiatePooledChild(Effects.GemCollapseEffectPrefabs[(int)gem.Color], PuzzleGemParent).Transform;
        trail.LocalPosition = gem.Transform.LocalPosition + new Vector3(0, 0, 0.1f);
        trail.LocalAngles = new Vector3(0, 0, MathF.Acos(Math.Clamp(upward, -1, 1)) * 180 / MathF.PI);
        if (gem.GemLevel > 0) PlaceAt(gem, GetBigGemDestroyEffectPrefab(gem));
        gem.SetRemoved();
        return MoveGem(gem, toPoint, duration, 0, Ease.CubicOut, z: 0.1f, onComplete: () => gem.SetDestroyed(instant: true));
    }

    public TaskHandle ConvertGemToBigGem(PuzzleGem gem, int gemType, int bigGemLevel, int levelModifier, float delay,
        OnBigGemLevelModifiedDelegate? onBigGemLevelModified) =>
        Engine.Tasks.Start(GrowAsync(gem, gemType, bigGemLevel, levelModifier, delay, onBigGemLevelModified), under: Object);

    /// <summary>A level that a bonus has raised shows without it first, and then grows.</summary>
    IEnumerator<Wait> GrowAsync(PuzzleGem gem, int type, int level, int modifier, float delay, OnBigGemLevelModifiedDelegate? onModified)
    {
        if (gem.GemLevel > 0) PlaceAt(gem, GetBigGemDestroyEffectPrefab(gem));
        yield return Wait.Seconds(delay);
        CreateBigGemLevelUpEffect(gem);
        gem.SetBigGemLevel(level - modifier, CreateBigGemIdleEffect(gem, level - modifier));
        gem.SetUnlocked();
        gem.SetGemColor((GemColor)type, type, ModelOf(type), setBigGemLevel: true);
        if (modifier == 0) yield break;
        yield return Wait.Seconds(0.35f);
        onModified?.Invoke(gem.Id, type, modifier);
        yield return Wait.For(BeginTransformGemsToColor(null, [gem.Id], gem.Color, null, keepGemLevels: false, level, type));
    }

    /// <summary>Breaks a gem and empties its cell.</summary>
    public TaskHandle DestroyGem(PuzzleGem gem, Point point, bool playEffect = true, bool explode = false, float effectDelay = 0)
    {
        SetGemBoardPosition(null, point);
        return playEffect ? Engine.Tasks.Start(BreakAsync(gem, point, explode, effectDelay), under: Object)
            : gem.SetDestroyed(instant: true);
    }

    IEnumerator<Wait> BreakAsync(PuzzleGem gem, Point point, bool explode, float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        var color = gem.Color == GemColor.None ? GemColor.Power : gem.Color;
        var template = explode ? Effects.GemExplodeEffects[(int)color]
            : gem.GemLevel < 1 ? Effects.GemDestructionEffectPrefabs.SafeGet(gem.GemType)!
            : GetBigGemDestroyEffectPrefab(gem);
        var effect = PlaceAt(gem, template);
        if (explode && gem.GemLevel >= GameVariables.Inst.BigGemLevelForGoldBonus) PlaceAt(gem, GetBigGemDestroyEffectPrefab(gem));
        gem.SetDestroyed(instant: false);
        if (explode) LetFeelExplosion(point);
        yield return Wait.For(MecUtility.WaitUntilInactiveSelfAsync(effect));
    }

    /// <summary>On the side of the gamepad where the gem was.</summary>
    void LetFeelExplosion(Point point)
    {
        if (ControllerManager.Inst is not { } hands) return;
        var balance = GetGemViewportPosition(point.X, point.Y) is { } place ? new Vector2(place.X * 2 - 1, place.Y * 2 - 1) : default;
        hands.VibrateController(0.5f, duration: 0.5f, balance: balance);
        hands.SetHaptics(HapticFeedbackTypes.ImpactMedium);
    }

    /// <summary>Lets a gem shrink away.</summary>
    public TaskHandle RemoveGemWithEffect(PuzzleGem gem, Point point, float effectDelay)
    {
        SetGemBoardPosition(null, point);
        return Engine.Tasks.Start(ShrinkAsync(gem, effectDelay), under: Object);
    }

    IEnumerator<Wait> ShrinkAsync(PuzzleGem gem, float delay)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        gem.SetDestroyed(instant: false);
        yield return Wait.For(ScaleTo(gem, 0, ShrinkSeconds, 0));
    }

    public TaskHandle DestroyGems(IReadOnlyList<int>? gemIds, float effectMultiplier, bool playEffects, IReadOnlyList<int>? explodingGemIds,
        IReadOnlyList<int>? destroyedRows, IReadOnlyList<int>? destroyedColumns) => Engine.Tasks.Start(
        DestroyGemsAsync(gemIds ?? [], effectMultiplier, playEffects, explodingGemIds ?? [], destroyedRows ?? [], destroyedColumns ?? []),
        under: Object);

    IEnumerator<Wait> DestroyGemsAsync(IReadOnlyList<int> ids, float multiplier, bool playEffects, IReadOnlyList<int> exploding,
        IReadOnlyList<int> rows, IReadOnlyList<int> columns)
    {
        using var resolving = Show.Hold(Part.Gems);
        yield return Wait.NextFrame;
        foreach (var id in ids)
        {
            var point = CellOf(id);
            if (GetGem(point) is not { } gem) Debug.LogWarning($"gem id {id} is null!");
            else if (!playEffects) DestroyGem(gem, point, playEffect: false);
            else if (multiplier > float.Epsilon || exploding.Count > 0)
                DestroyGem(gem, point, explode: exploding.Contains(id), effectDelay: BreakDelay(point));
            else RemoveGemWithEffect(gem, point, BreakDelay(point));
        }
        if (exploding.Count == 0)
        {
            PlayDestroyRowEffects(rows);
            PlayDestroyColumnEffects(columns);
        }
        yield return Wait.Seconds(SecondsAfterDestruction);
        yield return Wait.NextFrame;

        // A whole row or column breaks from its middle outward.
        float BreakDelay(Point point) =>
            exploding.Count > 0 ? 0
            : rows.Contains(point.Y) ? Math.Abs(point.X - BoardWidth / 2) * BreakDelayPerCell
            : columns.Contains(point.X) ? Math.Abs(point.Y - BoardHeight / 2) * BreakDelayPerCell
            : 0;
    }

    /// <summary>Turns gems into others: they shrink, and come back changed.</summary>
    /// <param name="game">Has the gems of cells that are empty here.</param>
    /// <param name="newType">-1 for that of the colour.</param>
    public TaskHandle BeginTransformGemsToColor(
        PuzzleGame? game, IReadOnlyList<int>? gemIds, GemColor newColor, IReadOnlyList<int>? lockedGemIds,
        bool keepGemLevels, int bigGemLevel, int newType) => Engine.Tasks.Start(
        TransformAsync(game, gemIds ?? [], newColor, lockedGemIds, keepGemLevels, bigGemLevel, newType < 0 ? (int)newColor : newType),
        under: Object);

    IEnumerator<Wait> TransformAsync(
        PuzzleGame? game, IReadOnlyList<int> ids, GemColor color, IReadOnlyList<int>? lockedIds, bool keepsLevels,
        int level, int type)
    {
        const float Step = 0.1f, DelayPerGem = 0.02f;
        foreach (var id in ids)
            if (!DoesPointExist(CellOf(id))) throw new ArgumentException($"Invalid gem id ({id}) point: {CellOf(id).X}, {CellOf(id).Y}");
        using var resolving = Show.Hold(Part.Gems);
        PuzzleGem?[] changing = [.. ids.Select(id => GetGem(id))];
        for (var i = 0; i < changing.Length; i++) ScaleTo(changing[i], 0, Step, i * DelayPerGem);
        yield return Wait.Seconds(Step + changing.Length * DelayPerGem);
        for (var i = 0; i < changing.Length; i++)
        {
            var gem = changing[i].IfExists();
            if (gem == null && game == null) break;
            if (gem == null) gem = changing[i] = CreateFromState(game!, CellOf(ids[i]));
            else
            {
                // The match that it waited in is no more.
                if (gem.Locked) gem.SetUnlocked();
                gem.SetGemColor(color, type, ModelOf(type), setBigGemLevel: false);
                if (keepsLevels) gem.SetBigGemLevel(gem.GemLevel, null);
                else gem.SetBigGemLevel(level, CreateBigGemIdleEffect(gem, level));
            }
            ScaleTo(gem, DEFAULT_GEM_UNIFORM_SCALE, Step, i * DelayPerGem);
            InstantiatePooledChild(Effects.GemCreationEffectPrefabs.SafeGet((int)gem.Color)!, gem.Transform);
        }
        yield return Wait.Seconds(Step + changing.Length * DelayPerGem);
        if (game != null) UnlockOthers(lockedIds ?? []);
        LockGemIds(lockedIds);
        yield return Wait.NextFrame;
    }

    /// <summary>Those whose match has lost a gem wait no longer.</summary>
    void UnlockOthers(IReadOnlyList<int> lockedIds)
    {
        foreach (var gem in gems!)
            if (gem.Exists() && gem.Locked && !lockedIds.Contains(gem.Id)) gem.SetUnlocked();
    }

    PuzzleGem CreateFromState(PuzzleGame game, Point point)
    {
        var data = game.BoardState[point.X, point.Y]
            ?? throw new InvalidOperationException($"Could not create a new gem at {point.X}, {point.Y}");
        var gem = CreateGem(data, addToBoard: true, dropInMultiplier: 0);
        gem.Transform.LocalScale = Vector3.Zero;
        return gem;
    }

    Tween? ScaleTo(PuzzleGem? gem, float scale, float seconds, float delay) => gem.Exists()
        ? Engine.Tweens.Start(gem.Transform, Tweened.LocalScale, new Vector3(scale), seconds, new TweenOptions(Delay: delay))
        : null;

    public TaskHandle BeginSetNewBigGemLevels(int[]? gemIds, int[]? oldGemLevels, int[]? newGemLevels, bool playEffect) => BeginChange(
        gemIds, oldGemLevels, newGemLevels, playEffect, (gem, level) => gem.SetBigGemLevel(level, CreateBigGemIdleEffect(gem, level)));

    public TaskHandle BeginSetGemDamageMultipliers(
        int[]? gemIds, byte[]? oldMultipliers, byte[]? newMultipliers, bool playEffect) => BeginChange(
            gemIds, oldMultipliers, newMultipliers, playEffect, static (gem, multiplier) => gem.SetDamageMultiplier(multiplier));

    /// <summary>What gets less shakes, what gets more shines.</summary>
    TaskHandle BeginChange<T>(
        int[]? gemIds, T[]? oldValues, T[]? newValues, bool playEffect, Action<PuzzleGem, T> set) where T : IComparable<T>
    {
        const float ShakeSeconds = 0.25f;
        var wait = 0f;
        for (var i = 0; i < gemIds?.Length; i++)
        {
            var gem = GetGem(gemIds[i]) ?? throw new InvalidOperationException($"No gem at {CellOf(gemIds[i]).X}, {CellOf(gemIds[i]).Y}?");
            if (playEffect && newValues![i].CompareTo(oldValues![i]) < 0)
            {
                gem.SetShakeForTime(ShakeSeconds);
                wait = MathF.Max(wait, ShakeSeconds);
            }
            else if (playEffect) wait = MathF.Max(wait, CreateBigGemLevelUpEffect(gem).GetComponent<ObjectLifeTime>()?.LifeTime ?? 0);
            set(gem, newValues![i]);
        }
        return wait > 0 ? Engine.Tasks.Start(MecUtility.WaitForSeconds(wait), under: Object) : default;
    }

    // Where effects are put.

    SceneObject PlaceAt(PuzzleGem gem, Template template)
    {
        var effect = InstantiatePooledChild(template, PuzzleGemParent);
        effect.Transform.LocalPosition = gem.Transform.LocalPosition - new Vector3(0, 0, 0.5f);
        effect.Transform.LocalScale = gem.Transform.LocalScale;
        return effect;
    }

    public void SpawnEffectAtPoint(Template template, Point point)
    {
        var effect = InstantiatePooledChild(template, PuzzleGemParent).Transform;
        effect.LocalPosition = GetBoardPosition(point.X, point.Y) - new Vector3(0, 0, 0.5f);
        effect.LocalScale = new Vector3(DEFAULT_GEM_UNIFORM_SCALE);
    }

    public void PlayDestroyRowEffects(IReadOnlyList<int>? rows)
    {
        foreach (var row in rows ?? [])
            if (Effects.DestroyRowEffect is { } template)
                InstantiatePooledChild(template, PuzzleGemParent).Transform.LocalPosition =
                    new Vector3(GemSpaceWidth * BoardWidth / 2, GemSpaceHeight * row + HalfSpaceHeight, 0);
    }

    public void PlayDestroyColumnEffects(IReadOnlyList<int>? columns)
    {
        foreach (var column in columns ?? [])
            if (Effects.DestroyColumnEffect is { } template)
                InstantiatePooledChild(template, PuzzleGemParent).Transform.LocalPosition =
                    new Vector3(GemSpaceWidth * column + HalfSpaceWidth, GemSpaceHeight * BoardHeight / 2, 0);
    }

    public SceneObject CreateBigGemLevelUpEffect(PuzzleGem gem)
    {
        var effect = InstantiatePooledChild(Effects.BigGemCreationEffectPrefabs.SafeGet((int)gem.Color)!, gem.Transform);
        effect.Transform.LocalPosition -= Vector3.UnitZ;
        return effect;
    }

    public Template GetBigGemDestroyEffectPrefab(PuzzleGem gem)
    {
        if (gem.GemLevel < GameVariables.Inst.BigGemLevelForGoldBonus) return Effects.BigGemMatchEffectPrefabs[(int)gem.Color];
        AudioManager.PostEvent("BigGem_CollectGold");
        return Effects.BigGemGoldMatchEffectPrefab;
    }
}
