using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The gems as the player sees them. The rules run ahead: this board follows them action by action, and a controller
/// asks it whether it has come to rest before the next one. Cells count from the lower left corner.</summary>
public sealed partial class PuzzleBoardDisplay : VyrnBehaviour
{
    /// <summary>The scale of a gem, and so the size of a cell.</summary>
    public const float DEFAULT_GEM_UNIFORM_SCALE = 0.07f;

    /// <summary>Gems that only spells make are numbered from here.</summary>
    const int FirstSpecialType = 100;

    /// <summary>Columns and rows that the board's mesh covers at scale 1.</summary>
    static readonly Vector2 meshCells = new(7, 6);

    readonly Dictionary<string, Template> gemModels = [];
    PuzzleGem?[,]? gems;
    Bounds? bounds;
    OnGemMovedDelegate? onGemMoved;
    OnGemSelectedDelegate? onGemSelected;
    OnGemDroppedDelegate? onGemDropped;
    OnGemHighlightedDelegate? onGemHighlighted;

    /// <summary>The one that draws the board; the one tagged "3DUICamera" when none is given.</summary>
    public Camera? ViewCamera { get; set; }

    /// <summary>Behind the gems; it is as large as the board.</summary>
    public required MeshRenderer GemBoardMesh { get; init; }
    public required Template<PuzzleGem> PuzzleGemPrefab { get; init; }

    /// <summary>Its origin is the lower left corner of the board.</summary>
    public required Transform PuzzleGemParent { get; init; }

    /// <summary>The middle of the board.</summary>
    public required Transform GemBoardTransform { get; init; }
    public required Transform PooledObjectsParent { get; init; }

    /// <summary>Lies over the gems while some of them are picked for a spell.</summary>
    public required SceneObject BoardFilterBlock { get; init; }
    public required BoardEffects Effects { get; init; }

    public int BoardWidth { get; private set; }
    public int BoardHeight { get; private set; }
    public float GemSpaceWidth { get; private set; }
    public float GemSpaceHeight { get; private set; }
    public float HalfSpaceWidth => GemSpaceWidth / 2;
    public float HalfSpaceHeight => GemSpaceHeight / 2;
    public Vector2 DynamicBoardResizeFactor { get; private set; } = Vector2.One;

    /// <summary>By column and row; a cell may be empty for a moment.</summary>
    public PuzzleGem?[,]? PuzzleBoardGems => gems;
    public Transform GemParent => PuzzleGemParent;

    /// <summary>Of the mesh before it is scaled.</summary>
    public Bounds BoardBounds => bounds ??= GemBoardMesh.Mesh?.Bounds ?? throw new InvalidOperationException("The board has no mesh.");

    /// <summary>Shared by all that show the same game.</summary>
    public Show Show { get; set; } = new();
    public bool IsResolving => !Show.IsFree(Part.Gems);

    public void Init(
        OnGemMovedDelegate onMoved, OnGemSelectedDelegate onSelected, OnGemDroppedDelegate onDropped,
        OnGemHighlightedDelegate onHighlighted) =>
        (onGemMoved, onGemSelected, onGemDropped, onGemHighlighted) = (onMoved, onSelected, onDropped, onHighlighted);

    protected override void OnCreated()
    {
        base.OnCreated();
        BoardFilterBlock.SetActive(false);
    }

    protected override void OnStarted() => ObjectPoolController.Preload([PuzzleGemPrefab, .. Effects.Pooled], PooledObjectsParent);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ObjectPoolController.DestroyPool([PuzzleGemPrefab, .. Effects.Pooled]);
    }

    /// <summary>Loads the models of all types of gems; the task ends when they are there.</summary>
    public TaskHandle BeginLoadGemPrefabs() => Engine.Tasks.Start(LoadGemPrefabsAsync(), under: Object);

    IEnumerator<Wait> LoadGemPrefabsAsync()
    {
        var missing = 0;
        foreach (var first in (int[])[0, FirstSpecialType])
            for (var type = first; ClientAssetManager.Inst.DoesAssetExist<Template>(AssetAddressUtility.GemPrefab(type)); type++)
            {
                missing++;
                LoadGemTypePrefab(type, () => missing--);
            }
        yield return Wait.While(() => missing > 0);
    }

    public void LoadGemTypePrefab(int type, Action? onLoaded = null)
    {
        var address = AssetAddressUtility.GemPrefab(type);
        ClientAssetManager.Inst.BeginLoadPrefab(address, model =>
        {
            if (model != null) gemModels[address] = model;
            onLoaded?.Invoke();
        }, this);
    }

    /// <summary>Makes all gems anew.</summary>
    /// <param name="dropInMultiplier">How many heights of the board above their cells they wait; 0 puts them there.</param>
    public void CreateBoard(PuzzleGemData?[,] boardState, AspectFitter? gemBoardFitter, float dropInMultiplier)
    {
        var width = boardState.GetLength(0);
        var height = boardState.GetLength(1);
        if (gems == null || BoardWidth != width || BoardHeight != height)
        {
            CleanGems();
            gems = new PuzzleGem?[width, height];
            BoardWidth = width;
            BoardHeight = height;
        }
        Measure(gemBoardFitter);
        foreach (var (x, y) in Cells())
        {
            if (gems[x, y] is { } old) old.SetDestroyed(instant: true);
            if (boardState[x, y] is { } gem) CreateGem(gem, addToBoard: true, dropInMultiplier);
        }
    }

    void Measure(AspectFitter? gemBoardFitter)
    {
        var scale = GemBoardTransform.LocalScale.X;
        var size = BoardBounds.Size;
        GemSpaceWidth = size.X / meshCells.X * scale;
        GemSpaceHeight = size.Y / meshCells.Y * scale;
        DynamicBoardResizeFactor = new Vector2(BoardWidth, BoardHeight) / meshCells;
        GemBoardMesh.Transform.LocalScale = new Vector3(DynamicBoardResizeFactor, 1);
        if (gemBoardFitter != null) gemBoardFitter.Ratio = (float)BoardWidth / BoardHeight;
        var center = GemBoardTransform.LocalPosition;
        PuzzleGemParent.LocalPosition = new Vector3(
            center.X - GemSpaceWidth * BoardWidth / 2, center.Y - GemSpaceHeight * BoardHeight / 2, PuzzleGemParent.LocalPosition.Z);
        // The picture shows the board and nothing beside it.
        if (ViewCamera != null) ViewCamera.OrthographicSize = GemSpaceHeight * BoardHeight / 2;
    }

    /// <summary>Brings the gems that <see cref="CreateBoard"/> has made into their cells.</summary>
    public void PlaceGems(PuzzleGemData?[,] boardState, Action? onDropFinish, bool dropGems)
    {
        const float Duration = 1, DelayPerRow = 0.05f;
        var locked = new List<int>();
        foreach (var (x, y) in Cells())
        {
            if (dropGems) MoveGemTo(gems![x, y], new Point(x, y), Duration, y * DelayPerRow, Ease.BounceOut);
            if (boardState[x, y] is { IsLockedForMatch: true } gem) locked.Add(gem.Id);
        }
        AudioManager.PostEvent("InitialGemFallIn");
        var wait = dropGems ? BoardHeight * DelayPerRow + Duration : 0;
        if (locked.Count > 0) MecUtility.DoActionAfterDelay(this, wait, () => LockGemIds(locked));
        if (onDropFinish != null) MecUtility.DoActionAfterDelay(this, wait, onDropFinish);
        DynamicResolution.TriggerHighFPS();
        DynamicResolution.ResetScaleLimitHighFPS();
    }

    public void CleanGems()
    {
        foreach (var gem in gems ?? new PuzzleGem?[0, 0]) gem?.SetDestroyed(instant: true);
        if (gems != null) Array.Clear(gems);
        swappingCells.Clear();
    }

    public PuzzleGem CreateGem(PuzzleGemData data, bool addToBoard, float dropInMultiplier)
    {
        var gem = InstantiatePooledChild<PuzzleGem>(PuzzleGemPrefab, PuzzleGemParent);
        gem.Transform.LocalPosition = GetBoardDropInPosition(data.BoardPosition.X, data.BoardPosition.Y, dropInMultiplier);
        Dress(gem, data);
        gem.OnGemMoved = onGemMoved;
        gem.OnGemSelected = onGemSelected;
        gem.OnGemDropped = onGemDropped;
        gem.OnGemHighlighted = onGemHighlighted;
        if (addToBoard) SetGemBoardPosition(gem, data.BoardPosition);
        return gem;
    }

    void Dress(PuzzleGem gem, PuzzleGemData data) => gem.SetData(data, ModelOf(data.Type), CreateBigGemIdleEffect(gem, data.GemLevel));

    Template ModelOf(int type) => gemModels[AssetAddressUtility.GemPrefab(type)];

    // Cells, ids and places.

    public bool DoesPointExist(int x, int y) => gems != null && x >= 0 && x < BoardWidth && y >= 0 && y < BoardHeight;
    public bool DoesPointExist(Point point) => DoesPointExist(point.X, point.Y);
    public PuzzleGem? GetGem(int x, int y) => DoesPointExist(x, y) ? gems![x, y].IfExists() : null;
    public PuzzleGem? GetGem(Point point) => GetGem(point.X, point.Y);

    public PuzzleGem? GetGem(int id)
    {
        GetBoardPositionFromId(id, out var x, out var y);
        return GetGem(x, y);
    }

    public void GetBoardPositionFromId(int id, out int x, out int y) =>
        PuzzleGameUtility.GetBoardPositionFromId(id, BoardWidth, out x, out y);

    public Point CellOf(int id)
    {
        GetBoardPositionFromId(id, out var x, out var y);
        return new Point(x, y);
    }

    public bool AreNeighbours(PuzzleGem a, PuzzleGem b)
    {
        var way = CellOf(a.Id) - CellOf(b.Id);
        return Math.Abs(way.X) <= 1 && Math.Abs(way.Y) <= 1;
    }

    /// <summary>The middle of a cell below the gems' parent.</summary>
    public Vector3 GetBoardPosition(int x, int y) => new(GemSpaceWidth * x + HalfSpaceWidth, GemSpaceHeight * y + HalfSpaceHeight, 0);

    public Vector3 GetBoardLocalPositionById(int id)
    {
        GetBoardPositionFromId(id, out var x, out var y);
        return GetBoardPosition(x, y);
    }

    public Vector3 GetBoardDropInPosition(int x, int y, float multiplier) =>
        GetBoardPosition(x, y) + new Vector3(0, BoardBounds.Size.Y * GemBoardTransform.LocalScale.X * multiplier, 0);

    /// <summary>Where the board's picture shows a cell, 0 to 1; none without a camera.</summary>
    public Vector3? GetGemViewportPosition(int x, int y)
    {
        if (!TryFindCamera(out var camera)) return null;
        var seen = camera.WorldToViewport(PuzzleGemParent.ToWorldPoint(GetBoardPosition(x, y)));
        return new Vector3(new Vector2(seen.X, seen.Y) * DynamicBoardResizeFactor, seen.Z);
    }

    bool TryFindCamera([NotNullWhen(true)] out Camera? camera)
    {
        if (!ViewCamera.Exists())
        {
            Debug.LogWarning("No view camera set, trying to find one");
            ViewCamera = Finding.FindWithTag(InputHandler3DUI.CameraTag)?.GetComponent<Camera>();
            if (ViewCamera == null) Debug.LogError($"Could not find the 3DUI View Camera with the tag {InputHandler3DUI.CameraTag}");
        }
        return (camera = ViewCamera) != null;
    }

    public void SetGemBoardPosition(PuzzleGem? gem, Point point)
    {
        gems![point.X, point.Y] = gem;
        gem?.UpdateGemId(PuzzleGameUtility.GetGemId(point, BoardWidth));
    }

    /// <summary>Column by column, from below.</summary>
    IEnumerable<(int X, int Y)> Cells()
    {
        for (var x = 0; x < BoardWidth; x++)
            for (var y = 0; y < BoardHeight; y++) yield return (x, y);
    }

    // Gems that wait in a match, and big ones.

    public SceneObject LockGem(PuzzleGem gem)
    {
        var wasLocked = gem.Locked;
        ObjectPoolController.Destroy(gem.LockedEffect);
        var effect = InstantiatePooledChild(Effects.GemLockedEffectPrefabs[(int)gem.Color], gem.Transform, keepLocalScale: false);
        effect.Transform.LocalPosition = new Vector3(0, 0, 0.5f);
        gem.SetLocked(effect, sync: wasLocked);
        return effect;
    }

    public void LockGemIds(IReadOnlyList<int>? ids)
    {
        foreach (var id in ids ?? [])
            if (GetGem(id) is { } gem) LockGem(gem);
    }

    /// <summary>The golden glow of the largest gems; none for others.</summary>
    public SceneObject? CreateBigGemIdleEffect(PuzzleGem gem, int gemLevel)
    {
        if (gemLevel < GameVariables.Inst.BigGemLevelForGoldBonus) return null;
        if (gem.BigGemIdleEffect is { IsDestroyed: false } glow) return glow;
        var effect = InstantiatePooledChild(Effects.BigGemGoldIdleEffectPrefab, gem.Transform);
        effect.Transform.LocalPosition += new Vector3(0, 0, 0.5f);
        return effect;
    }
}
