using System.Numerics;

namespace Ostrevan.Client;

// What stands on the map: a marker for each place, the ways between them, and the player's own piece.
public sealed partial class WorldMapController
{
    const int NoLocator = -1, AllLitter = 0;
    const float RayHeight = 1000;

    static readonly int groundMask = RenderLayers.GetMask("WorldMap");

    readonly Dictionary<int, MapLitterContainer> litter = [];
    Template? mapLitterPrefab;
    Transform? markerParent;

    public enum NodeLinkEffect { Existing, New, Locked }

    /// <summary>By the ids of their places.</summary>
    public IReadOnlyDictionary<int, MapLitterContainer> MapLitter => litter;

    /// <summary>A marker needs so much even ground around it.</summary>
    public float TileRadius { get; set; } = 5;
    public int RadiusCasts { get; set; } = 6;
    public float TileHeightOffset { get; set; } = 0.9f;
    public float MapLitterSpawnDuration { get; set; } = 0.5f;
    public float NodeHideDuration { get; set; } = 0.35f;
    /// <summary>Its length tells how far ways end before the markers.</summary>
    public Vector2 MapNodeRaycastOffsets { get; set; } = Vector2.One;
    /// <summary>The looks of ways, by their effect.</summary>
    public Template?[] NodeLinkPrefabs { get; set; } = [];
    public WorldMapCharacterPin? CharacterPin { get; set; }

    public float LitterSpawnDuration => MapLitterSpawnDuration;

    /// <summary>A marker rests on the highest ground below it.</summary>
    public float CalculateMapTileHeight(Vector3 tilePosition)
    {
        var fall = Fall(tilePosition.X, tilePosition.Z);
        for (var i = 0; TileRadius > 0 && i < RadiusCasts; i++)
        {
            var (sin, cos) = MathF.SinCos(2 * MathF.PI * i / RadiusCasts);
            fall = MathF.Min(fall, Fall(tilePosition.X + TileRadius * cos, tilePosition.Z + TileRadius * sin));
        }
        return RayHeight - fall + TileHeightOffset;
    }

    public float CalculateMapTileHeight(float xPos, float yPos) => CalculateMapTileHeight(new Vector3(xPos, 0, yPos));

    static float Fall(float x, float z) =>
        Engine.Physics.Raycast(new Ray(new Vector3(x, RayHeight, z), -Vector3.UnitY), out var hit, RayHeight, groundMask)
            ? hit.Distance : RayHeight;

    /// <param name="mapData">Where it stands; without it the part of the quest tells.</param>
    public MapLitterContainer AddMapLitterTile(
        int questId, int partIndex, string? tileFileBase, IMapData? mapData = null, float scaleDelay = -1)
    {
        mapData ??= (DataManager<ChapterQuestData>.Get(questId)
            ?? throw new InvalidOperationException($"Unknown quest id: {questId}")).Parts![partIndex];
        var place = mapData.Location with { Y = CalculateMapTileHeight(mapData.Location) };
        return AddMapLitterTile(place, tileFileBase, GetQuestPartLocatorHash(questId, partIndex), scaleDelay);
    }

    /// <param name="locatorId">A place has one marker only; −1 belongs to no place.</param>
    /// <param name="scaleDelay">Seconds until it grows; below 0 the usual ones.</param>
    public MapLitterContainer AddMapLitterTile(Vector3 location, string? litterFileBase, int locatorId = NoLocator, float scaleDelay = -1)
    {
        var container = locatorId == NoLocator ? null : GetMapLitterForId(locatorId);
        container ??= Place(location, locatorId, scaleDelay);
        if (!string.IsNullOrEmpty(litterFileBase))
            container.SetLitterAddress(AssetAddressUtility.MapLitter(litterFileBase), randomiseRotation: false);
        return container;
    }

    public MapLitterContainer? GetMapLitterForQuest(int questId, int partIndex) =>
        GetMapLitterForId(GetQuestPartLocatorHash(questId, partIndex));
    public MapLitterContainer? GetMapLitterForId(int locatorHash) => litter.GetValueOrDefault(locatorHash).IfExists();

    public void ClearMapLitter(IEnumerable<MapLitterContainer?>? litterContainers)
    {
        foreach (var container in litterContainers?.ToArray() ?? []) ClearMapLitter(container);
    }

    public void ClearMapLitter(MapLitterContainer? litterContainer)
    {
        if (!litterContainer.Exists()) return;
        if (litterContainer.LocatorId != 0) ClearMapLitter(litterContainer.LocatorId);
        else
            foreach (var (id, known) in litter)
                if (known == litterContainer)
                {
                    ClearMapLitter(id);
                    return;
                }
    }

    public void ClearMapLitter(string locatorName) => ClearMapLitter(GetLocatorHash(locatorName));

    /// <summary>An id that names no marker takes them all away.</summary>
    public void ClearMapLitter(int locatorId = AllLitter)
    {
        if (locatorId != AllLitter && litter.Remove(locatorId, out var container))
        {
            ClearMapLitter(container.IfExists()?.Object);
            return;
        }
        foreach (var known in litter.Values) ClearMapLitter(known.IfExists()?.Object);
        litter.Clear();
    }

    public void ClearMapLitter(SceneObject? litterObject)
    {
        if (!litterObject.Exists()) return;
        Engine.Tweens.Start(litterObject.Transform, Tweened.LocalScale, Vector3.Zero, NodeHideDuration,
            new TweenOptions(Ease.BackIn, OnDone: () => ObjectPoolController.Destroy(litterObject)));
    }

    public void OnMapLitterCreated(MapLitterContainer mapLitterContainer) =>
        OnMapLitterCreated(mapLitterContainer.MapLitterObject!,
            mapLitterContainer.ScaleDelay >= 0 ? mapLitterContainer.ScaleDelay : NodeHideDuration);

    public void OnMapLitterCreated(SceneObject mapLitterObject, float delay)
    {
        if (MapLitterSpawnDuration == 0) return;
        var model = mapLitterObject.Transform;
        var size = model.LocalScale;
        model.LocalScale = Vector3.Zero;
        Engine.Tweens.Start(
            model, Tweened.LocalScale, Vector3.Zero, size, MapLitterSpawnDuration, new TweenOptions(Ease.BackOut, Delay: delay));
    }

    MapLitterContainer Place(Vector3 location, int locatorId, float scaleDelay)
    {
        var placed = ObjectPoolController.Instantiate(
            mapLitterPrefab ?? throw new InvalidOperationException("Map Litter Prefab is null!"), location, Quaternion.Identity,
            isDestroyAllExempt: true);
        placed.Transform.SetParent(markerParent);
        var container = placed.GetComponent<MapLitterContainer>()!;
        container.ScaleDelay = scaleDelay;
        container.OnMapLitterLoaded -= OnMapLitterCreated;
        container.OnMapLitterLoaded += OnMapLitterCreated;
        if (locatorId != NoLocator) (litter[locatorId], container.LocatorId) = (container, locatorId);
        return container;
    }

    // The ways between them.

    public void CreateDisplayLineBetweenLitter(MapLitterContainer? sourceLitter, MapLitterContainer destinationLitter,
        NodeLinkEffect nodeLinkEffect = NodeLinkEffect.Existing, bool reversed = false, bool offset = false) =>
        CreateDisplayLineBetweenLitter(sourceLitter, [destinationLitter], [offset], nodeLinkEffect, reversed);

    /// <summary>A marker keeps no other ways than these.</summary>
    /// <param name="offsetForDestination">Moves a way aside, for places between which there are two.</param>
    /// <param name="reversed">Leads back to the source.</param>
    public void CreateDisplayLineBetweenLitter(
        MapLitterContainer? sourceLitter, IReadOnlyList<MapLitterContainer> destinationLitter, IReadOnlyList<bool> offsetForDestination,
        NodeLinkEffect nodeLinkEffect = NodeLinkEffect.Existing, bool reversed = false)
    {
        if (!sourceLitter.Exists()) return;
        var lines = sourceLitter.DisplayLines;
        for (var i = 0; i < destinationLitter.Count; i++)
        {
            var line = lines.ElementAtOrDefault(i).IfExists();
            if (line == null && NodeLinkPrefabs.ElementAtOrDefault((int)nodeLinkEffect) is { } template)
                line = ObjectPoolController.Instantiate(template, isDestroyAllExempt: true).GetComponent<ParticleSystem>();
            if (line == null) return;
            var from = sourceLitter.Transform.Position;
            var to = destinationLitter[i].Transform.Position;
            MapWay.Lay(line, reversed ? to : from, reversed ? from : to, 0.75f * MapNodeRaycastOffsets.Length(), offsetForDestination[i]);
            if (i < lines.Count) lines[i] = line;
            else lines.Add(line);
            line.Play(withChildren: false);
        }
        while (lines.Count > destinationLitter.Count)
        {
            if (lines[destinationLitter.Count].IfExists() is { } surplus) ObjectPoolController.Destroy(surplus.Object);
            lines.RemoveAt(destinationLitter.Count);
        }
    }

    /// <summary>Clear for an effect that has no look.</summary>
    public Color GetLineDisplayColor(NodeLinkEffect nodeLinkEffect) =>
        NodeLinkPrefabs.ElementAtOrDefault((int)nodeLinkEffect)?.Prototype.GetComponent<ParticleSystem>()?.StartColor.Max ?? Color.Clear;

    // The player's piece.

    /// <summary>Where it stands, or will stand once it has its shape.</summary>
    MapLitterContainer? pinPlace;

    /// <summary>The hero in his skin, or as everybody looks when there is no such model.</summary>
    public void SpawnCharacterPin(HeroResource? hero, MapLitterContainer litterContainer)
    {
        var fileBase = DataManager<CharacterData>.Get(hero?.CharacterId ?? -1)?.FileBase;
        var address = AssetAddressUtility.HeroCharacterPin(fileBase, hero?.SkinId ?? -1);
        if (ClientAssetManager.Inst.DoesAssetExist<Template>(address)) SpawnCharacterPinAt(address, litterContainer);
        else SpawnCharacterPin(fileBase, litterContainer);
    }

    public void SpawnCharacterPin(string? fileBase, MapLitterContainer litterContainer) =>
        SpawnCharacterPinAt(AssetAddressUtility.HeroCharacterPin(fileBase), litterContainer);

    void SpawnCharacterPinAt(string address, MapLitterContainer litterContainer)
    {
        pinPlace = litterContainer;
        if (CharacterPin.Exists())
        {
            CharacterPin.SetCharacterPinAddress(address);
            CharacterPin.Relocate(litterContainer);
            return;
        }
        ClientAssetManager.Inst.BeginLoadPrefab(AssetAddressConstants.MapCharacterPinContainer, template =>
        {
            if (template == null || !pinPlace.Exists()) return;
            CharacterPin = CharacterPin.IfExists() ?? ObjectPoolController.Instantiate(
                template, pinPlace.CharacterPinLocator ?? pinPlace.Transform, isDestroyAllExempt: true)
                .GetComponent<WorldMapCharacterPin>();
            CharacterPin!.SetCharacterPinAddress(address);
            CharacterPin.Relocate(pinPlace);
        }, this);
    }

    public void ClearCharacterPin()
    {
        if (CharacterPin.IfExists() is { } pin)
        {
            pin.Clear();
            ObjectPoolController.Destroy(pin.Object);
        }
        CharacterPin = null;
        pinPlace = null;
    }

    public void MoveCharacterPin(MapLitterContainer? litterContainer)
    {
        if (!litterContainer.Exists()) return;
        pinPlace = litterContainer;
        CharacterPin.IfExists()?.Relocate(litterContainer);
    }
}
