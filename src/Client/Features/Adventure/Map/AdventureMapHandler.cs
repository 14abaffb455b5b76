using System.Numerics;
using Ostrevan.Adventure;
using static Ostrevan.Client.WorldMapController;

namespace Ostrevan.Client;

/// <summary>Sets out the stops of an adventure on the map, with the ways between them and what is told of each.</summary>
public sealed class AdventureMapHandler(AdventureMapMenu menu)
{
    const string NodeAddress = "PF_AdventureNodeUI", StepAddress = "PF_AdventureNodeStepUI";
    const int FirstLocator = 500;
    const float DelayPerStep = 0.1f, LargestScale = 1.5f;

    Template? nodeTemplate, stepTemplate;
    TaskHandle loading, following;
    SceneObject? roads;

    /// <summary>By the ids of their nodes.</summary>
    public Dictionary<int, MapLitterContainer> LitterDictionary { get; } = [];
    /// <inheritdoc cref="LitterDictionary"/>
    public Dictionary<int, AdventureNodeUI> NodeUIDictionary { get; } = [];
    /// <summary>Where the next step is, and where the player looks.</summary>
    public int ActiveNodeId { get; private set; }
    /// <inheritdoc cref="ActiveNodeId"/>
    public int SelectedNodeId { get; private set; }

    public bool IsLoading => loading.IsRunning;

    AdventureData Map => menu.ActiveAdventureData!;
    int PinNode => menu.AdventureProgress?.CurrentNodeId ?? Map.StartNodeId;

    public void LoadTemplates()
    {
        menu.BeginLoadAssetReference(NodeAddress, template => nodeTemplate = template);
        menu.BeginLoadAssetReference(StepAddress, template => stepTemplate = template);
    }

    /// <param name="moveCamera">To where the player stands.</param>
    public void RefreshMapLitter(bool moveCamera) =>
        loading = Engine.Current.Tasks.StartSingle(LoadMapLitterAsync(moveCamera), loading, SingleRule.Replace, under: menu.Object);

    /// <summary>An unfinished map must not be filled for the menu that comes next.</summary>
    public void Stop()
    {
        loading.Kill();
        following.Kill();
    }

    public void Clear()
    {
        Stop();
        roads.IfExists()?.Destroy();
        roads = null;
        LitterDictionary.Clear();
        foreach (var node in NodeUIDictionary.Values) node.Object.Destroy();
        NodeUIDictionary.Clear();
    }

    IEnumerator<Wait> LoadMapLitterAsync(bool moveCamera)
    {
        yield return Wait.While(() => menu.MapController is not { IsLoadingEnvironment: false, LoadedEnvironment: true });
        var (map, group) = (menu.MapController!, menu.ActiveNodeGroupData!);
        SelectedNodeId = PinNode;
        group.CalculateDistanceFromActiveNode(SelectedNodeId, distance: 0, pathable: true);
        foreach (var (index, node) in group.Nodes!.Index())
        {
            if (!LitterDictionary.ContainsKey(node.Id))
                LitterDictionary[node.Id] = menu.AddMapLitter(
                    node.Location, node.TileFilebase, FirstLocator + index, Math.Max(node.DistanceFromActiveNode, 0) * DelayPerStep);
            Tell(node);
        }
        if (moveCamera) LookAtWaysOn();
        // Those that are nearer lie over those behind them.
        foreach (var (order, marker) in NodeUIDictionary.Values.OrderByDescending(marker => marker.TilePosition.Z).Index())
            marker.Transform.SiblingIndex = order;
        foreach (var node in group.Nodes!) Link(map, node);
        Paint(map, group);
        map.SpawnCharacterPin(DataManager<CharacterData>.Get(menu.NetMember?.GetActiveHero()?.CharacterId ?? -1)?.FileBase,
            LitterDictionary[PinNode]);
        if (!following.IsRunning) following = Engine.Current.Tasks.StartSingle(
            MecUtility.EmulateUpdate(FollowPlaces, menu), following, SingleRule.Wait, under: menu.Object);
        RefreshActiveNode(moveCamera: false);
    }

    void Tell(Node node)
    {
        if (!NodeUIDictionary.TryGetValue(node.Id, out var marker))
        {
            NodeUIDictionary[node.Id] = marker = menu.InstantiateMarker(nodeTemplate!);
            marker.Initialize(menu, stepTemplate!);
            marker.Object.Name = $"Node: {node.Id}";
        }
        marker.SetData(LitterDictionary[node.Id].Transform.Position, node);
    }

    void Link(WorldMapController map, Node node)
    {
        var next = (node.ConnectedNodes ?? []).Where(LitterDictionary.ContainsKey).ToArray();
        var isWayOn = menu.NextNodeIds.Intersect(next).Any() && node.Id == PinNode
            || menu.AdventureProgress?.IsNodeCompleted(node.Id) == true;
        if (next.Length == 0) return;
        map.CreateDisplayLineBetweenLitter(
            LitterDictionary[node.Id], [.. next.Select(id => LitterDictionary[id])],
            [.. next.Select(id => Map.GetNode(id).ConnectedNodes?.Contains(node.Id) == true)],
            isWayOn ? NodeLinkEffect.Existing : NodeLinkEffect.Locked);
        LitterDictionary[node.Id].PlayDisplayLineEffects();
    }

    /// <summary>After a step: tells anew where the player may go.</summary>
    public void RefreshActiveNode(bool moveCamera)
    {
        ActiveNodeId = menu.NextNodeIds is [var only] ? only : PinNode;
        if (moveCamera) ChangeNodes(ActiveNodeId);
        else SelectedNodeId = ActiveNodeId;
        foreach (var (id, marker) in NodeUIDictionary)
        {
            marker.RefreshData();
            LitterDictionary[id].SetState(
                menu.AdventureProgress?.IsNodeCompleted(id) == true ? MapLitterContainer.State.Complete
                : marker.IsCurrentNode || menu.Run == null && id == Map.StartNodeId ? MapLitterContainer.State.Active
                    : MapLitterContainer.State.Future,
                instant: true, useScales: false);
        }
        menu.ShowWayOn();
    }

    /// <summary>All panels but that of the chosen stop close.</summary>
    public void ChangeNodes(int id, bool force = false)
    {
        if (NodeUIDictionary.Count == 0 || id == SelectedNodeId && !force) return;
        SelectedNodeId = id;
        LookAt(id);
        foreach (var (other, marker) in NodeUIDictionary)
            if (other != id) marker.SetModeStepList();
    }

    /// <summary>So that a fork is seen whole.</summary>
    void LookAtWaysOn()
    {
        int[] seen = [PinNode, .. menu.NextNodeIds.Where(id => id != PinNode && LitterDictionary.ContainsKey(id))];
        var middle = seen.Aggregate(Vector3.Zero, (sum, id) => sum + LitterDictionary[id].Transform.Position) / seen.Length;
        menu.MapController?.BeginMoveCameraOverPosition(middle, canDragTarget: true, setAnchorPosition: false);
    }

    void Paint(WorldMapController map, NodeGroupData group)
    {
        if (roads.Exists()) return;
        roads = WorldMapScene.PaintRoads(
            group.Nodes!.SelectMany(node => node.ConnectedNodes ?? [], (node, next) => (At(node), At(Map.GetNode(next)))));
        map.EnvironmentScene!.Add(roads);

        static Vector2 At(Node node) => new(node.LocationX, node.LocationY);
    }

    void LookAt(int id)
    {
        if (LitterDictionary.TryGetValue(id, out var place))
            menu.MapController?.BeginMoveCameraOverPosition(place.Transform.Position, canDragTarget: true, setAnchorPosition: false);
    }

    /// <summary>The piece stands where the player is about to act, or else where they have come to.</summary>
    public void MovePin(int? node) => menu.MapController?.MoveCharacterPin(LitterDictionary.GetValueOrDefault(node ?? PinNode));

    void FollowPlaces()
    {
        if (menu.MapController?.CameraBrain is not { OutputCamera: { } camera }) return;
        foreach (var marker in NodeUIDictionary.Values)
        {
            var isFar = MapMarkerPlace.ScaleAt(camera.WorldToViewport(marker.TilePosition).Z) < LargestScale;
            if (marker.Object.ActiveSelf != isFar) marker.Object.SetActive(isFar);
            if (isFar) MapMarkerPlace.Follow(marker.Rectangle!, marker.TilePosition, camera, menu.Rectangle!.Size);
        }
    }
}
