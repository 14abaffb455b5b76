using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The player's hero as a piece on the map, which hops from marker to marker.</summary>
public sealed class WorldMapCharacterPin : VyrnBehaviour
{
    static readonly Vector3 pose = new(0, 90, 15);

    Template? characterPinPrefab;
    bool canSetLoadedAsset;
    MapLitterContainer? destination;

    public float Scale { get; set; } = 5;
    public float SpawnDuration { get; set; } = 0.5f;
    public SceneObject? CharacterPinObject { get; private set; }
    public string LoadingCharacterPinAddress { get; private set; } = "";

    /// <summary>Where it stands or is going.</summary>
    public int CurrentLocatorId { get; private set; }

    /// <summary>True when a model is being loaded.</summary>
    public bool SetCharacterPinAddress(string? address)
    {
        if (string.IsNullOrEmpty(address))
        {
            Clear();
            return false;
        }
        if (address == LoadingCharacterPinAddress && CharacterPinObject.Exists()) return false;
        LoadingCharacterPinAddress = address;
        canSetLoadedAsset = true;
        ClientAssetManager.Inst.BeginLoadPrefab(address, template => SetLoadedAsset(address, template), this);
        return true;
    }

    public void Clear()
    {
        canSetLoadedAsset = false;
        CharacterPinObject.IfExists()?.Destroy();
        CharacterPinObject = null;
        if (characterPinPrefab == null) return;
        ClientAssetManager.ReleaseAsset(characterPinPrefab, this);
        characterPinPrefab = null;
    }

    public void Relocate(MapLitterContainer litterContainer)
    {
        if (litterContainer.LocatorId == CurrentLocatorId) return;
        CurrentLocatorId = litterContainer.LocatorId;
        destination = litterContainer;
        if (!CharacterPinObject.Exists()) Arrive();
        else
            PopOut(() =>
            {
                Arrive();
                PopIn();
            });
    }

    public void PopOut(Action? onComplete = null) => Pop(Scale, 0, Ease.BackIn, onComplete);
    public void PopIn(Action? onComplete = null) => Pop(0, Scale, Ease.BackOut, onComplete);

    void Pop(float from, float to, Ease ease, Action? onComplete)
    {
        if (!CharacterPinObject.Exists()) return;
        Engine.Tweens.Start(CharacterPinObject.Transform, Tweened.LocalScale, new Vector3(from), new Vector3(to), SpawnDuration,
            new TweenOptions(ease, OnDone: onComplete));
    }

    void Arrive()
    {
        if (destination.IfExists() is { } marker)
        {
            var place = marker.CharacterPinLocator ?? marker.Transform;
            Transform.SetParent(place);
            (Transform.Position, Transform.Rotation) = (place.Position, place.Rotation);
        }
        destination = null;
    }

    void SetLoadedAsset(string address, Template? template)
    {
        if (template == null) return;
        if (!canSetLoadedAsset || address != LoadingCharacterPinAddress)
        {
            ClientAssetManager.ReleaseAsset(template, this);
            return;
        }
        Clear();
        characterPinPrefab = template;
        CharacterPinObject = template.Instantiate(Transform);
        var place = CharacterPinObject.Transform;
        (place.LocalPosition, place.LocalScale, place.LocalAngles) = (Vector3.Zero, new Vector3(Scale), pose);
        // The piece that was still leaving has gone.
        Arrive();
    }
}
