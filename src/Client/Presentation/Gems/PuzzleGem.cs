using System.Numerics;

namespace Ostrevan.Client;

public delegate void OnGemSelectedDelegate(PuzzleGem gem);
public delegate void OnGemMovedDelegate(PuzzleGem gem, Vector2 moveVector, PointerData pointerEventData);
public delegate void OnGemDroppedDelegate(PuzzleGem gem, Vector2 moveVector);
public delegate void OnGemHighlightedDelegate(PuzzleGem gem, bool highlighted);

/// <summary>One gem as it lies on the board. It knows no rules: it shows what it is told, and says what the pointer does to it.
/// </summary>
public sealed class PuzzleGem : VyrnBehaviour, I3DInputReceiver
{
    /// <summary>A big gem is big, also for those who don't read its number; it still lies within its cell.</summary>
    const float SizeOfBigGem = 1.1f, SizeOfLevel = 0.03f, MostSize = 1.22f;

    static readonly string[] moods = ["Highlight", "Dehighlight", "SyncLock", "Locked", "Destroy", "Delete"];

    Vector2 lastDragVector;
    bool isDragged;

    public OnGemSelectedDelegate? OnGemSelected { get; set; }
    public OnGemMovedDelegate? OnGemMoved { get; set; }
    public OnGemDroppedDelegate? OnGemDropped { get; set; }
    public OnGemHighlightedDelegate? OnGemHighlighted { get; set; }

    public Transform ModelParent { get; init; } = null!;
    public WorldLabel? BigLevelLabel { get; init; }
    public WorldLabel? MultiplierLabel { get; init; }

    /// <summary>The square of the way from which a press is a drag.</summary>
    public float GemMoveTolerance { get; init; } = 16;

    /// <summary>To a cell.</summary>
    public Tween? Movement { get; set; }

    /// <summary>Input leaves a gem on its way alone.</summary>
    public bool IsMoving => Movement is { IsRunning: true };

    public GemColor Color { get; private set; }

    /// <summary>The cell.</summary>
    public int Id { get; private set; }

    /// <summary>0 for an ordinary gem.</summary>
    public int GemLevel { get; private set; }
    public int GemType { get; private set; }
    public ushort DamageMultiplier { get; private set; }
    public Vector3 OriginalLocalScale { get; set; }
    public SceneObject? GemModel { get; private set; }
    public SceneObject? LockedEffect { get; private set; }
    public SceneObject? BigGemIdleEffect { get; private set; }

    /// <summary>It waits in a match.</summary>
    public bool Locked => LockedEffect.Exists();

    Animator? GemAnimator { get; set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        OriginalLocalScale = Transform.LocalScale;
    }

    protected override void OnDestroyed()
    {
        RemoveModel();
        RemoveEffects();
        base.OnDestroyed();
    }

    public void SetData(PuzzleGemData gem, Template model, SceneObject? idleEffect)
    {
        Id = gem.Id;
        SetBigGemLevel(gem.GemLevel, idleEffect);
        SetDamageMultiplier(gem.DamageMultiplier);
        SetGemColor(gem.Color, gem.Type, model, setBigGemLevel: true);
        Object.Name = $"[PuzzleGem3D] {Id} - {Color} - {GemLevel}";
    }

    public void UpdateGemId(int newId) => Id = newId;

    /// <summary>The model stays while the type does.</summary>
    public void SetGemColor(GemColor color, int type, Template model, bool setBigGemLevel)
    {
        var isNew = type != GemType || !GemModel.Exists();
        Color = color;
        GemType = type;
        if (isNew) SetGemModel(model, setBigGemLevel);
    }

    public void SetGemModel(Template model, bool setBigGemLevel)
    {
        RemoveModel();
        GemModel = InstantiatePooledChild(model, ModelParent, keepLocalScale: false);
        GemAnimator = GemModel.GetComponent<Animator>();
        Calm();
        if (setBigGemLevel) SetBigGemLevel(GemLevel, null);
    }

    public void RemoveModel()
    {
        if (GemModel.Exists())
        {
            Calm();
            ObjectPoolController.Destroy(GemModel);
        }
        GemModel = null;
        GemAnimator = null;
    }

    /// <param name="bigGemIdleEffect">Taken by a gem that has none; without one, a gem that changes its level loses its own.</param>
    public void SetBigGemLevel(int gemLevel, SceneObject? bigGemIdleEffect)
    {
        var hasChanged = gemLevel != GemLevel;
        GemLevel = gemLevel;
        var size = gemLevel > 0 ? MathF.Min(SizeOfBigGem + SizeOfLevel * (gemLevel - 1), MostSize) : 1;
        ModelParent.LocalScale = new Vector3(size);
        if (hasChanged)
        {
            if (!BigGemIdleEffect.Exists()) BigGemIdleEffect = bigGemIdleEffect;
            else if (bigGemIdleEffect == null) RemoveIdleEffect();
        }
        var isShownByModel = GemModel.IfExists()?.GetComponent<GemSymbol>()?.SetSymbol(gemLevel, size) == true;
        UseFallbackBigLevelDisplay(isShownByModel ? 0 : gemLevel);
    }

    /// <summary>For models that cannot show a level themselves.</summary>
    public void UseFallbackBigLevelDisplay(int gemLevel)
    {
        if (BigLevelLabel == null) return;
        BigLevelLabel.Object.SetActive(gemLevel > 0);
        if (gemLevel > 0) BigLevelLabel.Text = gemLevel.ToNumeral();
    }

    public void SetDamageMultiplier(ushort multiplier)
    {
        DamageMultiplier = multiplier;
        if (MultiplierLabel == null) return;
        MultiplierLabel.Object.SetActive(multiplier > 1);
        if (multiplier > 1) MultiplierLabel.Text = "x" + multiplier.Localize();
    }

    public void SetHighlighted() => Feel(("Dehighlight", false), ("Highlight", true));

    public void SetHighlightedImmediate()
    {
        Feel(("Dehighlight", false), ("Highlight", false));
        GemAnimator?.Play("Highlight", layer: 1);
    }

    public void SetDehighlighted() => Feel(("Dehighlight", true), ("Highlight", false));

    /// <param name="sync">Keeps in step with the gems that were locked before.</param>
    public void SetLocked(SceneObject effect, bool sync)
    {
        LockedEffect = effect;
        Feel(("SyncLock", sync), ("Locked", true));
    }

    public void SyncLock() => Feel(("SyncLock", true));

    public void SetUnlocked()
    {
        RemoveLockedEffect();
        Feel(("SyncLock", false), ("Locked", false));
    }

    public TaskHandle SetShakeForTime(float duration)
    {
        if (GemAnimator is not { } animator) return default;
        animator.SetBool("Shake", true);
        return MecUtility.DoActionAfterDelay(duration, () =>
        {
            if (animator.Exists()) animator.SetBool("Shake", false);
        });
    }

    /// <summary>Goes out while it slides into another gem.</summary>
    public void SetRemoved()
    {
        RemoveEffects();
        Feel(("Destroy", true));
    }

    /// <param name="instant">Without playing how it breaks.</param>
    public TaskHandle SetDestroyed(bool instant)
    {
        RemoveEffects();
        if (instant || GemAnimator == null)
        {
            Remove();
            return default;
        }
        Feel(("Destroy", true), ("Delete", true));
        return Engine.Tasks.Start(BreakAsync(GemModel), under: Object);
    }

    IEnumerator<Wait> BreakAsync(SceneObject? model)
    {
        yield return Wait.For(MecUtility.WaitUntilInactiveSelfAsync(model));
        Remove();
    }

    /// <summary>For good: whoever still holds this gem must not find it again in another cell. Its model is used again.</summary>
    void Remove()
    {
        RemoveModel();
        Object.Destroy();
    }

    // One press is either a tap or a drag.

    public void OnClickDown() => (isDragged, lastDragVector) = (false, Vector2.Zero);

    public void OnDrag(Vector2 dragVector, PointerData pointerEventData)
    {
        OnGemMoved?.Invoke(this, dragVector, pointerEventData);
        lastDragVector = dragVector;
        if (IsFarEnough) isDragged = true;
    }

    public void OnClick()
    {
        if (!isDragged && !IsFarEnough) OnGemSelected?.Invoke(this);
    }

    public void OnClickUp()
    {
        if (isDragged || IsFarEnough) OnGemDropped?.Invoke(this, lastDragVector);
    }

    public void OnEnter() => OnGemHighlighted?.Invoke(this, true);
    public void OnExit() => OnGemHighlighted?.Invoke(this, false);

    bool IsFarEnough => lastDragVector.LengthSquared() >= GemMoveTolerance;

    void Calm()
    {
        foreach (var mood in moods) GemAnimator?.SetBool(mood, false);
    }

    void Feel(params ReadOnlySpan<(string Mood, bool Value)> changes)
    {
        foreach (var (mood, value) in changes) GemAnimator?.SetBool(mood, value);
    }

    void RemoveEffects()
    {
        RemoveLockedEffect();
        RemoveIdleEffect();
    }

    void RemoveLockedEffect()
    {
        ObjectPoolController.Destroy(LockedEffect);
        LockedEffect = null;
    }

    void RemoveIdleEffect()
    {
        ObjectPoolController.Destroy(BigGemIdleEffect);
        BigGemIdleEffect = null;
    }
}
