using System.Numerics;
using Ostrevan.Adventure;
using static Ostrevan.Client.WorldMapController;

namespace Ostrevan.Client;

/// <summary>Sets out the stops of an adventure on the map of the world, with the ways between them and what is told of each.</summary>
/// <typeparam name="T">What the adventure is played for.</typeparam>
public abstract class AdventureMapHandler<T>(VyrnMenu menu, AdventureMapView view)
    : AdventureNodeActions(menu), IAdventureNodeHandler where T : class, IAdventureContainerData
{
    const string NodeAddress = "PF_AdventureNodeUI", StepAddress = "PF_AdventureNodeStepUI";
    const float DelayPerStep = 0.1f, LargestScale = 1.5f;

    /// <summary>How far the map moves for a place to be seen beside the card, or above it.</summary>
    static Vector3 BesideCard => Engine.Current.Screen.Orientation == Orientation.Portrait ? new(0, 0, -6) : new(22, 0, 3);

    Template? nodeTemplate, stepTemplate;
    TaskHandle loading, following, beginning;
    SceneObject? roads;
    /// <summary>By the ids of the nodes from which they lead on.</summary>
    readonly Dictionary<int, NodeLinkEffect> shownWays = [];

    public VyrnMenu ParentMenu => Menu;
    public AdventureMapView View => view;
    public AdventureNodeUI.NodeConfig NodeConfig => field ??= CreateNodeConfig();
    public override AdventureData? ActiveAdventureData => map;
    public T ActiveAdventureContainerData { get; private set; } = null!;
    public override IAdventureContainerData Container => ActiveAdventureContainerData;
    public override AdventureProgressResource? AdventureProgress => progress;
    public NodeGroupData? ActiveNodeGroupData { get; private set; }
    /// <summary>Whose stops are on the map now.</summary>
    public NodeGroupData? LoadedNodeGroup { get; private set; }
    public int[] NextNodeIds { get; private set; } = [];
    public int NextStepIndex { get; private set; } = -1;
    /// <summary>What the player has done last.</summary>
    public AdventureStepGroup? LastActionedStep { get; private set; }

    /// <summary>By the ids of their nodes.</summary>
    public Dictionary<int, MapLitterContainer> LitterDictionary { get; } = [];
    /// <inheritdoc cref="LitterDictionary"/>
    public Dictionary<int, AdventureNodeUI> NodeUIDictionary { get; } = [];
    /// <summary>Where the next step is, and where the player looks.</summary>
    public int ActiveNodeId { get; private set; }
    /// <inheritdoc cref="ActiveNodeId"/>
    public int SelectedNodeId { get; private set; }

    public virtual RectTransform? Help => null;

    public bool IsLoading => loading.IsRunning;

    AdventureData? map;
    AdventureProgressResource? progress;

    static WorldMapController? World => Inst.IfExists();
    int CurrentNode => progress?.CurrentNodeId ?? map!.StartNodeId;

    /// <summary>Where the player's piece stands while no other stop is open.</summary>
    protected virtual int PinNode => CurrentNode;

    /// <summary>What the map is played for may end while it is open.</summary>
    protected virtual bool CanGoOn => true;

    protected abstract AdventureProgressResource? FindProgress();
    protected virtual AdventureNodeUI.NodeConfig CreateNodeConfig() => new();
    protected virtual void SetCameraLevel(WorldMapController worldMapController) => worldMapController.SetToAdventureLevel();
    /// <summary>Of the marker on the map of the world.</summary>
    protected virtual int GetLocatorId(Node node) => node.Id;
    /// <summary>On the ground.</summary>
    protected virtual Vector3 FindPlace(WorldMapController world, Node node) =>
        node.Location with { Y = world.CalculateMapTileHeight(node.Location) };

    public void LoadTemplates()
    {
        Menu.BeginLoadAssetReference(NodeAddress, template => nodeTemplate = template);
        Menu.BeginLoadAssetReference(StepAddress, template => stepTemplate = template);
    }

    public void InitializeData(AdventureData adventure, T adventureContainerData)
    {
        map = adventure;
        ActiveAdventureContainerData = adventureContainerData;
        view.ActivatedPanel.Initialize(this);
        view.Area.Add(new TableLayout(_ => LookAnew()));
        RefreshData();
    }

    /// <summary>How far the player is.</summary>
    public void RefreshData()
    {
        if (map == null) return;
        progress = FindProgress();
        NextNodeIds = [];
        NextStepIndex = -1;
        if (progress is { Completed: false } && CanGoOn)
        {
            progress.GetNextStep(map, out var nodes, out var step, maxDepth: -1);
            NextNodeIds = nodes;
            NextStepIndex = step;
        }
        map.GetNode(CurrentNode, out var group);
        ActiveNodeGroupData = group;
    }

    // The stops.

    /// <param name="moveCamera">To where the player stands.</param>
    public void RefreshMapLitter(bool moveCamera) =>
        loading = Engine.Current.Tasks.StartSingle(LoadMapLitterAsync(moveCamera), loading, SingleRule.Replace, under: view.Area);

    /// <summary>An unfinished map must not be filled for the menu that comes next.</summary>
    public void Stop()
    {
        loading.Kill();
        following.Kill();
        beginning.Kill();
    }

    public void Clear()
    {
        Stop();
        ClearLitter();
    }

    void ClearLitter()
    {
        roads.IfExists()?.Destroy();
        roads = null;
        LoadedNodeGroup = null;
        World?.ClearCharacterPin();
        World?.ClearMapLitter(LitterDictionary.Values);
        LitterDictionary.Clear();
        shownWays.Clear();
        foreach (var node in NodeUIDictionary.Values) node.Object.Destroy();
        NodeUIDictionary.Clear();
    }

    IEnumerator<Wait> LoadMapLitterAsync(bool moveCamera)
    {
        yield return Wait.While(() => World is not { IsLoadingEnvironment: false, LoadedEnvironment: true }
            || ActiveNodeGroupData == null || nodeTemplate == null || stepTemplate == null);
        var world = World!;
        var group = ActiveNodeGroupData!;
        if (LoadedNodeGroup != group) ClearLitter();
        (LoadedNodeGroup, SelectedNodeId) = (group, PinNode);
        SetCameraLevel(world);
        group.CalculateDistanceFromActiveNode(SelectedNodeId, distance: 0, pathable: true);
        foreach (var node in group.Nodes!)
        {
            if (!LitterDictionary.ContainsKey(node.Id)) LitterDictionary[node.Id] = world.AddMapLitterTile(
                FindPlace(world, node), node.TileFilebase, GetLocatorId(node),
                Math.Max(node.DistanceFromActiveNode, 0) * DelayPerStep);
            Tell(node);
        }
        if (moveCamera) LookAtWaysOn();
        // Those that are nearer lie over those behind them.
        foreach (var (order, marker) in NodeUIDictionary.Values.OrderByDescending(marker => marker.TilePosition.Z).Index())
            marker.Transform.SiblingIndex = order;
        Paint(world, group);
        world.SpawnCharacterPin(Menu.NetMember?.GetActiveHero(), LitterDictionary[PinNode]);
        if (!following.IsRunning) following = Engine.Current.Tasks.StartSingle(
            MecUtility.EmulateUpdate(FollowPlaces, view.MapInputReceiver), following, SingleRule.Wait, TaskPhase.AfterCameras, view.Area);
        RefreshActiveNode(moveCamera: false);
    }

    void Tell(Node node)
    {
        if (!NodeUIDictionary.TryGetValue(node.Id, out var marker))
        {
            NodeUIDictionary[node.Id] = marker = view.MapInputReceiver.InstantiateChild<AdventureNodeUI>(nodeTemplate!, view.NodeParent);
            marker.Initialize(this, stepTemplate!);
            marker.Object.Name = $"Node: {node.Id}";
        }
        marker.SetData(LitterDictionary[node.Id].Transform.Position, node);
    }

    /// <summary>A way lights up when the player may take it.</summary>
    void Link(WorldMapController world, Node node)
    {
        var next = (node.ConnectedNodes ?? []).Where(LitterDictionary.ContainsKey).ToArray();
        var isWayOn = NextNodeIds.Intersect(next).Any() && node.Id == CurrentNode || progress?.IsNodeCompleted(node.Id) == true;
        var look = isWayOn ? NodeLinkEffect.Existing : NodeLinkEffect.Locked;
        if (next.Length == 0 || shownWays.TryGetValue(node.Id, out var shown) && shown == look) return;
        shownWays[node.Id] = look;
        var place = LitterDictionary[node.Id];
        place.ClearDisplayLines();
        world.CreateDisplayLineBetweenLitter(
            place, [.. next.Select(id => LitterDictionary[id])],
            [.. next.Select(id => map!.GetNode(id).ConnectedNodes?.Contains(node.Id) == true)], look);
        place.PlayDisplayLineEffects();
    }

    void Paint(WorldMapController world, NodeGroupData group)
    {
        if (roads.Exists()) return;
        roads = WorldMapScene.PaintRoads(group.Nodes!.SelectMany(
            node => (node.ConnectedNodes ?? []).Where(LitterDictionary.ContainsKey), (node, next) => (At(node), At(map!.GetNode(next)))));
        world.EnvironmentScene!.Add(roads);

        static Vector2 At(Node node) => new(node.LocationX, node.LocationY);
    }

    /// <summary>After a step: tells anew where the player may go.</summary>
    public void RefreshActiveNode(bool moveCamera)
    {
        // The map is not shown now, and tells everything when it comes.
        if (LoadedNodeGroup == null) return;
        if (LoadedNodeGroup != ActiveNodeGroupData)
        {
            RefreshMapLitter(moveCamera: true);
            return;
        }
        var told = view.ActivatedPanel.Node?.SelectedNode.Id;
        ActiveNodeId = NextNodeIds is [var only] ? only : PinNode;
        if (moveCamera) ChangeNodes(ActiveNodeId);
        else SelectedNodeId = ActiveNodeId;
        if (moveCamera && NextNodeIds.Length > 1) LookAtWaysOn();
        // Whoever plays a chapter again stands before places that lay behind.
        LoadedNodeGroup.CalculateDistanceFromActiveNode(PinNode, distance: 0, pathable: true);
        foreach (var (id, marker) in NodeUIDictionary)
        {
            marker.RefreshData();
            LitterDictionary[id].SetState(
                progress?.IsNodeCompleted(id) == true ? MapLitterContainer.State.Complete
                : marker.IsCurrentNode || progress == null && id == map!.StartNodeId ? MapLitterContainer.State.Active
                    : MapLitterContainer.State.Future,
                instant: true, useScales: false);
        }
        if (World is { } world)
            foreach (var node in LoadedNodeGroup.Nodes!) Link(world, node);
        ShowWayOn(told);
    }

    /// <summary>The coins for a toll may come while the player stands before it.</summary>
    public void ShowCosts()
    {
        view.ActivatedPanel.ShowToll();
        foreach (var marker in NodeUIDictionary.Values) marker.ShowCosts();
    }

    /// <summary>Opens the only way on by itself; at a fork the player chooses, and finds the way open that they were looking at.</summary>
    void ShowWayOn(int? told)
    {
        // It would go on telling of a step that is done.
        if (NextNodeIds.Length > 1 && view.ActivatedPanel.Node != null) view.ActivatedPanel.Hide();
        if (NextNodeIds.Length > 1) LookAtWaysOn();
        ShowForkNote();
        if (NextNodeIds.Length == 0 || !NodeUIDictionary.TryGetValue(NextNodeIds[0], out var marker)) return;
        if (NextNodeIds.Length == 1)
        {
            marker.SetDisplayModeActiveIfCurrentNode();
            return;
        }
        if (told is { } way && NextNodeIds.Contains(way))
        {
            NodeUIDictionary[way].OnNodeSelected();
            return;
        }
        Menu.InitialSelection = marker.NodeSteps[0].Button.Rectangle;
        beginning = Engine.Current.Tasks.StartSingle(BeginAtAsync(marker), beginning, SingleRule.Replace, under: view.Area);
    }

    /// <summary>Keys cannot go to what the map has not brought into view yet, and it would leave a pointer behind.</summary>
    IEnumerator<Wait> BeginAtAsync(AdventureNodeUI marker)
    {
        var first = marker.NodeSteps[0].Button;
        var place = Vector2.Zero;
        yield return Wait.While(() => first.Exists() && (IsMoving() || !Engine.Current.Navigator.CanGoTo(first)), mayLast: true);
        if (!first.Exists() || !view.ForkNote.ActiveSelf) yield break;
        if (Engine.Current.VirtualMouse.IsEnabled) ControllerManager.Inst?.LeadPointerTo(first.Rectangle);
        else if (Engine.Current.Navigator.IsInUse) first.Select();

        bool IsMoving() => Vector2.Distance(place, place = marker.Rectangle!.AnchoredPosition) > 0.5f;
    }

    public virtual void ShowForkNote()
    {
        view.ForkNote.SetActive(LoadedNodeGroup != null && NextNodeIds.Length > 1 && view.ActivatedPanel.Node == null);
        if (!view.ForkNote.ActiveSelf) return;
        // After a look at one of the ways the others may lie below the menu's own buttons.
        LookAtWaysOn();
        foreach (var (index, arrow) in view.ForkArrows.Index())
        {
            arrow.Object.SetActive(index < NextNodeIds.Length && NodeUIDictionary.ContainsKey(NextNodeIds[index]));
            if (!arrow.Object.ActiveSelf) continue;
            var way = NodeUIDictionary[NextNodeIds[index]];
            arrow.SetData(way.SelectedNode.Id, way.SelectedNode.Name ?? "", way.TilePosition, LitterDictionary[PinNode].Transform.Position,
                id => NodeUIDictionary[id].OnNodeSelected());
            arrow.ShowFinds(GetFinds(way.SelectedNode, firstStep: 0), CurrencyParent);
        }
    }

    // Where the player looks.

    /// <summary>All panels but that of the chosen stop close.</summary>
    public void ChangeNodes(int id, bool force = false)
    {
        if (NodeUIDictionary.Count == 0 || id == SelectedNodeId && !force) return;
        SelectedNodeId = id;
        if (LitterDictionary.TryGetValue(id, out var place)) LookAt(place.Transform.Position);
        foreach (var (other, marker) in NodeUIDictionary)
            if (other != id) marker.SetModeStepList();
    }

    /// <summary>So that a fork is seen whole.</summary>
    void LookAtWaysOn()
    {
        Vector3[] seen =
            [.. NextNodeIds.Append(PinNode).Where(LitterDictionary.ContainsKey).Select(id => LitterDictionary[id].Transform.Position)];
        LookAt((seen.Aggregate(Vector3.Min) + seen.Aggregate(Vector3.Max)) / 2);
    }

    static void LookAt(Vector3 place) =>
        World?.BeginMoveCameraOverPosition(place + BesideCard, canDragTarget: true, setAnchorPosition: false);

    /// <summary>Another shape of the window leaves another part of the map free.</summary>
    void LookAnew()
    {
        if (LoadedNodeGroup == null) return;
        if (NextNodeIds.Length > 1) LookAtWaysOn();
        else if (LitterDictionary.TryGetValue(SelectedNodeId, out var place)) LookAt(place.Transform.Position);
    }

    /// <summary>The piece stands where the player is about to act, or else where they have come to. At a fork it waits until a way is
    /// taken: looking at one is no choice yet.</summary>
    public void MovePin(int? node) =>
        World?.MoveCharacterPin(LitterDictionary.GetValueOrDefault(NextNodeIds.Length > 1 ? PinNode : node ?? PinNode));

    void FollowPlaces()
    {
        if (World?.CameraBrain is not { OutputCamera: { } camera }) return;
        foreach (var marker in NodeUIDictionary.Values)
        {
            var isFar = MapMarkerPlace.ScaleAt(camera.WorldToViewport(marker.TilePosition).Z) < LargestScale;
            marker.SetShown(isFar);
            if (!isFar) continue;
            MapMarkerPlace.Follow(marker.Rectangle!, marker.TilePosition, camera, Menu.Rectangle!.Size);
            marker.MoveNames();
        }
    }

    // What the player does.

    /// <summary>Whether the next step needs no decision: a find, or the talk with which everything begins.</summary>
    public bool CanAutoProgress() =>
        progress is { } run && map?.GetNode(run.CurrentNodeId).StepData.TryGet(run.CurrentStepIndex + 1, out var next) == true
        && (next is NodeStepReward || next is NodeStepConversation && run.CurrentStepIndex < 0 && run.CurrentNodeId == map.StartNodeId);

    /// <summary>Takes the next step, if there is only one.</summary>
    public void DoNextStepAction()
    {
        if (NextNodeIds is [var node])
            DoSelectedNodeAction(map!.GetNode(node), NextStepIndex, previewStep: false, alternateFunction: false);
    }

    public void DoSelectedNodeAction(Node selectedNode, int stepIndex, bool previewStep, bool alternateFunction)
    {
        selectedNode.StepData.TryGet(stepIndex, out var step);
        LastActionedStep = new AdventureStepGroup(ActiveNodeGroupData!, selectedNode, step, stepIndex);
        Do(LastActionedStep, previewStep, alternateFunction);
    }
}
