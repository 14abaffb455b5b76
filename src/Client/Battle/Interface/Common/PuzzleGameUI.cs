using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What flies and rises over a game of gems, in battles and without one. It shows what the game has decided and decides
/// nothing.</summary>
public abstract partial class PuzzleGameUI : VyrnBehaviour
{
    /// <summary>Shows the gems.</summary>
    public required RectTransform Board { get; init; }

    /// <summary>Where effects fly, over everything else.</summary>
    public RectTransform EffectsArea { get; } = new();
    protected RectTransform FloatingTextEffectsArea { get; } = new();
    ServerStatusButton ServerStatusDisplay { get; set; } = null!;

    public BattleEffects Effects { get; } = new();

    /// <summary>Are there before the first of them is seen.</summary>
    protected abstract Template[] PooledEffects { get; }

    /// <summary>Shared by all that show the same game.</summary>
    public Show Show { get; set; } = new();
    public bool Busy => !Show.IsFree(Part.Light);

    public void InitialiseUI(Client? netClient) => ServerStatusDisplay.Initialise(netClient);

    public void SetBoardActive(bool active) => Board.Object.SetActive(active);

    protected SceneObject BuildServerStatus()
    {
        var status = ServerStatusButton.Build(out var display);
        ServerStatusDisplay = display;
        return status;
    }

    protected override void OnStarted()
    {
        ObjectPoolController.Preload(PooledEffects, EffectsArea);
        for (var element = 0; element < (int)ElementType.Count; element++)
            ClientAssetManager.Inst?.BeginLoadAsset<Tabletop.Material>(
                AssetAddressUtility.ElementFontMaterial(element), static _ => { }, this);
    }

    protected override void OnDestroyed()
    {
        ObjectPoolController.DestroyPool(PooledEffects);
        base.OnDestroyed();
    }

    /// <summary>From what the board's picture calls the place of a gem, a row and a half below its middle.</summary>
    public Vector3? TransformBoardRenderTexturePositionToEffectsArea(Vector3? position) => position is { } place
        ? EffectsArea.ToLocal(Board.ToWorldPoint(place + new Vector3(Board.Rect.X, Board.Rect.Y + Board.Rect.Height / 4, 0)))
        : null;

    public SceneObject CreateEffect(Template template, Vector3 effectLocalPosition, Transform? overrideParentTransform = null)
    {
        var effect = InstantiatePooledChild(template, overrideParentTransform ?? EffectsArea, keepLocalScale: false);
        effect.Transform.LocalPosition = effectLocalPosition;
        return effect;
    }
}
