using System.Numerics;
using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>The hunt that is going on: its places on the map, and what comes next.</summary>
public sealed partial class PanelHuntsMap : FadingPanel
{
    /// <summary>Each place has a number of its own on the map.</summary>
    const int FirstLocator = 400;

    /// <summary>The places of a hunt are so close that whoever stood beside one would stand in the one before.</summary>
    static readonly Vector3 beforeMarker = new(0, 0, -13);

    Template? huntNodePrefab;
    TaskHandle loadLitterHandle, nodeUpdateHandle;

    public required MetroTile MainTile { get; init; }
    public required GearScoreRow GearScores { get; init; }
    public required ProgressBar ProgressBar { get; init; }
    /// <summary>Tells which fight comes next, and how hard it is. Gone once only the chest is left.</summary>
    public required SceneObject NextFight { get; init; }
    public required VyrnButton FightButton { get; init; }
    public required VyrnButton CollectButton { get; init; }
    /// <summary>Gone once only the chest is left.</summary>
    public required Button AbandonButton { get; init; }
    /// <summary>The nodes stand in it as the places do in the picture.</summary>
    public RectTransform PanelParent { get; set; } = null!;
    public Transform NodeParent { get; set; } = null!;

    public HuntsMenu? ParentMenu { get; private set; }
    public List<MapLitterContainer> LitterList { get; } = [];
    public List<HuntNode> HuntNodeList { get; } = [];

    HeroResource? Hero => ParentMenu?.NetMember?.GetActiveHero();
    static WorldMapController? Map => WorldMapController.Inst.IfExists();

    public void Initialise(HuntsMenu parent) => ParentMenu = parent;

    public override void Show()
    {
        RefreshData();
        Clear();
        base.Show();
        loadLitterHandle.Kill();
        loadLitterHandle = Engine.Tasks.Start(LoadMapLitterAsync(), under: Object);
    }

    public override void Hide()
    {
        loadLitterHandle.Kill();
        Clear();
        Map?.SetToPrimaryLevel();
        base.Hide();
    }

    protected override void OnDisabled() => Clear();

    public void RefreshData()
    {
        if (Hero is not { ActiveHuntProgress: { } progress } || DataManager<HuntData>.Get(progress.HuntId) is not { } hunt) return;
        var isOver = progress.IsHuntComplete(hunt);
        FightButton.Object.SetActive(!isOver);
        CollectButton.Object.SetActive(isOver);
        AbandonButton.Object.SetActive(!isOver);
        MainTile.SetText(hunt.GetName(), LocalizationManager.GetText("[LV_N]", GetLevelOfPrey(progress.GetGearScoreData())));
        MainTile.SetBackgroundImage(
            BattlePictures.AddressOf(hunt.Battles![Math.Min(progress.PartIndex, hunt.Battles.Length - 1)].BattleId, isUpright: false));
        HuntsMenu.ShowChestOf(hunt, MainTile);
        NextFight.SetActive(!isOver);
        ProgressBar.Initialise(progress.PartIndex + 1, hunt.Battles!.Length);
        RefreshGearScoreData();
    }

    public void RefreshGearScoreData()
    {
        if (Hero is { ActiveHuntProgress: { } progress } hero) GearScores.SetData(hero.GetGearScore(), MeasuredScores.OfHunt(progress));
    }

    /// <summary>On the map and closely. Once only the chest is left, that is what the picture shows.</summary>
    public void OnPictureClicked()
    {
        LookAtPrey();
        if (Hero?.ActiveHuntProgress is not { } progress) return;
        if (progress.GetBattleData() is not { } battle) OnCollectClicked();
        else ShowPreyClosely(battle, progress.GetGearScoreData());
    }

    public void OnFightClicked()
    {
        if (Hero?.ActiveHuntProgress is { } progress) ParentMenu!.Send(MenuMessages.StartHuntBattle, progress);
    }

    public void OnCollectClicked()
    {
        if (Hero?.ActiveHuntProgress is { } progress) ParentMenu!.CollectRewards(progress.HuntId);
    }

    public void OnAbandonHunt() => MessageDialog.ShowRiskyQuestion(
        "[ABANDON_HEADER]", "[ABANDON_HUNT_CONFIRM]", "[NO_HEADER]", "[YES_HEADER]", answer =>
    {
        if (answer == MessageDialog.Result.Accept && Hero?.ActiveHuntProgress is { } progress) ParentMenu!.AbandonHunt(progress.HuntId);
    });

    static void ShowPreyClosely(BattleData battle, GearScoreData band)
    {
        if (BattleEnemy.Find(battle.Match(band, battle.BattleType), band, battle.GetLastEnemyId(), GetLevelOfPrey(band)) is { } prey)
            MenuSystem.BeginOpenMenu(
                MenuSystem.LayerType.Popup, Menu_CharacterPreview_Detailed, new CharacterPreviewDetailedMenu.DetailedInitData(prey));
    }

    /// <summary>It comes last.</summary>
    static int GetLevelOfPrey(GearScoreData band) => band.EnemyLevels![^1];

    // What stands on the map.

    IEnumerator<Wait> LoadMapLitterAsync()
    {
        if (huntNodePrefab == null) ClientAssetManager.Inst.BeginLoadPrefab(NodeHunt, template => huntNodePrefab = template, this);
        yield return Wait.While(() => huntNodePrefab == null);
        yield return Wait.While(() => Map is not { IsLoadingEnvironment: false, LoadedEnvironment: true });
        Map!.SetToHuntsLevel();
        if (Hero?.ActiveHuntProgress is not { } progress || DataManager<HuntData>.Get(progress.HuntId)?.Battles is not { } battles)
            yield break;
        foreach (var (index, battle) in battles.Index()) Place(Map, battle, index, GetMode(index, progress.PartIndex, battles.Length));
        LookAtPrey();
        ShowPrey(Map, progress);
        // Those that are nearer lie over those behind them.
        foreach (var (order, node) in HuntNodeList.OrderByDescending(node => node.TilePosition.Z).Index())
            node.Transform.SiblingIndex = order;
        if (!nodeUpdateHandle.IsRunning)
            nodeUpdateHandle = Engine.Tasks.Start(MecUtility.EmulateUpdate(UpdateHuntNodeUI, this), TaskPhase.AfterCameras, Object);
    }

    static HuntNode.Mode GetMode(int index, int done, int count) =>
        index > done ? HuntNode.Mode.Locked : index == done ? HuntNode.Mode.Current : done == count && index == count - 1
            ? HuntNode.Mode.Chest : HuntNode.Mode.Done;

    void Place(WorldMapController map, HuntData.HuntBattleData battle, int index, HuntNode.Mode mode)
    {
        var place = battle.Location with { Y = map.CalculateMapTileHeight(battle.Location) };
        var marker = map.AddMapLitterTile(place, battle.TileFilebase, FirstLocator + index);
        if (index > 0) map.CreateDisplayLineBetweenLitter(LitterList[^1], marker,
            mode == HuntNode.Mode.Locked ? WorldMapController.NodeLinkEffect.Locked : WorldMapController.NodeLinkEffect.Existing);
        LitterList.Add(marker);
        var node = ObjectPoolController.Instantiate(huntNodePrefab!, isDestroyAllExempt: true).GetComponent<HuntNode>()!;
        node.Transform.SetParent(NodeParent, keepWorldPlacement: false);
        node.TilePosition = place;
        node.Input = ParentMenu!.MapInputReceiver;
        node.Pressed = OnPictureClicked;
        node.SetMode(mode);
        HuntNodeList.Add(node);
    }

    /// <summary>Whoever is hunted stands there.</summary>
    void ShowPrey(WorldMapController map, HuntProgressResource progress)
    {
        if (DataManager<CharacterData>.Get(progress.GetBattleData()?.GetLastEnemyId() ?? -1) is not { } prey) return;
        var marker = LitterList[progress.PartIndex];
        if (marker.CharacterPinLocator is { } place) place.LocalPosition = beforeMarker;
        map.SpawnCharacterPin(prey.FileBase, marker);
    }

    /// <summary>Back to where the hunt goes on, after a look around.</summary>
    public void LookAtPrey()
    {
        if (LitterList.Count > 0 && Hero?.ActiveHuntProgress is { } progress)
            Map?.BeginMoveCameraOverPosition(
                LitterList[Math.Min(progress.PartIndex, LitterList.Count - 1)].Transform.Position + MapCardLayout.Shift);
    }

    void Clear()
    {
        nodeUpdateHandle.Kill();
        Map?.ClearCharacterPin();
        Map?.ClearMapLitter(LitterList);
        LitterList.Clear();
        foreach (var node in HuntNodeList)
            if (node.Exists()) ObjectPoolController.Destroy(node.Object);
        HuntNodeList.Clear();
    }

    void UpdateHuntNodeUI()
    {
        if (Map?.CameraBrain is not { OutputCamera: { } camera }) return;
        foreach (var node in HuntNodeList) MapMarkerPlace.Follow(node.Rectangle!, node.TilePosition, camera, PanelParent.Size);
    }
}
