using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A place on a map that shows a decoration, tinted and scaled by the player's progress.</summary>
public sealed class MapLitterContainer : VyrnBehaviour
{
    public const float DEFAULT_LITTER_ROTATION = 45;

    const float FullSize = 3, OtherScale = 0.8f, ScaleDuration = 1;
    static readonly Color future = new(0.5f, 0.5f, 0.5f);

    bool canSetLoadedAsset;
    float litterRotation = DEFAULT_LITTER_ROTATION;
    Template? template;
    /// <summary>With the colours that they have by themselves.</summary>
    List<(MeshRenderer Renderer, Color Own)>? meshRenderers;

    public enum State { Active, Complete, Future }

    public SceneObject? MapLitterObject { get; private set; }
    public string LoadingLitterAddress { get; private set; } = "";
    public Transform? CharacterPinLocator { get; set; }
    public List<ParticleSystem> DisplayLines { get; set; } = [];
    public int LocatorId { get; set; }
    public State LitterState { get; private set; }
    public bool UseStateScale { get; private set; } = true;

    /// <summary>For the map, which lets new decorations grow one after the other; below 0 its own time holds.</summary>
    public float ScaleDelay { get; set; }

    public event Action<MapLitterContainer>? OnMapLitterLoaded;

    /// <summary>True when a decoration is being loaded.</summary>
    public bool SetLitterAddress(string? address, bool randomiseRotation)
    {
        if (string.IsNullOrEmpty(address))
        {
            Clear();
            return false;
        }
        if (address == LoadingLitterAddress && MapLitterObject.Exists()) return false;
        LoadingLitterAddress = address;
        canSetLoadedAsset = true;
        litterRotation = randomiseRotation ? Random.Shared.Next(360) : DEFAULT_LITTER_ROTATION;
        ClientAssetManager.Inst.BeginLoadPrefab(address, loaded => SetLoadedAsset(address, loaded), this);
        return true;
    }

    public void Clear()
    {
        canSetLoadedAsset = false;
        MapLitterObject?.Destroy();
        ClientAssetManager.ReleaseAsset(template, this);
        MapLitterObject = null;
        template = null;
        meshRenderers = null;
    }

    public void SetState(State state, bool instant, bool useScales)
    {
        LitterState = state;
        UseStateScale = useScales;
        if (!MapLitterObject.Exists()) return;
        SetColor(state == State.Future ? future : Color.White);
        SetScale(state != State.Active && useScales ? OtherScale : 1, instant);
    }

    /// <summary>White gives a decoration its own colours back.</summary>
    public void SetColor(Color color)
    {
        if (!MapLitterObject.Exists() || (color == Color.White && meshRenderers == null)) return;
        meshRenderers ??= [.. MapLitterObject.GetComponentsInChildren<MeshRenderer>(includeInactive: true)
            .Select(renderer => (renderer, renderer.Color))];
        foreach (var (renderer, own) in meshRenderers)
            if (renderer.Exists()) renderer.Color = color == Color.White ? own : color;
    }

    public void SetScale(float scale, bool instant)
    {
        Engine.Tweens.Stop(Transform, Tweened.LocalScale.Name);
        if (instant) Transform.LocalScale = new Vector3(scale);
        else Engine.Tweens.Start(Transform, Tweened.LocalScale, new Vector3(scale), ScaleDuration, new TweenOptions(Ease.BounceOut));
    }

    /// <summary>The lines are fully formed from the start.</summary>
    public void PlayDisplayLineEffects()
    {
        foreach (var line in DisplayLines)
        {
            line.Simulate(30);
            line.Play();
        }
    }

    /// <summary>Lines keep the look that they were made with; those that come next may have another.</summary>
    public void ClearDisplayLines()
    {
        foreach (var line in DisplayLines)
            if (line.Exists()) ObjectPoolController.Destroy(line.Object);
        DisplayLines = [];
    }

    protected override void OnDestroyed()
    {
        ClearDisplayLines();
        Clear();
        OnMapLitterLoaded = null;
        base.OnDestroyed();
    }

    void SetLoadedAsset(string address, Template? loaded)
    {
        if (loaded == null) return;
        if (!canSetLoadedAsset || address != LoadingLitterAddress)
        {
            ClientAssetManager.ReleaseAsset(loaded, this);
            return;
        }
        Clear();
        template = loaded;
        MapLitterObject = loaded.Instantiate(Transform);
        var place = MapLitterObject.Transform;
        place.LocalPosition = Vector3.Zero;
        place.LocalScale = new Vector3(FullSize);
        place.LocalAngles = new Vector3(0, litterRotation, 0);
        SetState(LitterState, instant: true, UseStateScale);
        OnMapLitterLoaded?.Invoke(this);
    }
}
