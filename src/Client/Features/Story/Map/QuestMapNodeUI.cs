using System.Numerics;
using static Ostrevan.AssetAddressConstants;
using static Ostrevan.ChapterPartQuestData;

namespace Ostrevan.Client;

/// <summary>Floats above a marker of the story and tells the steps of its part. The current one opens to a panel.</summary>
public sealed partial class QuestMapNodeUI : VyrnBehaviour, IPointerClick
{
    const int NoStep = -1;

    Template nodeStepUIPrefab = null!;
    Action<int>? onNodeSelectedCallback;

    public enum Mode { None, StepList, ActiveStep }

    public enum State { Locked, Current, Done, Collect }

    public TWImage? BackingImage { get; init; }
    public required MapNodeSelectedStepPanel SelectedStepPanel { get; init; }
    /// <summary>Holds the steps.</summary>
    public required CanvasGroupController StepList { get; init; }
    public required Transform NodeStepParent { get; init; }
    public required Label NameLabel { get; init; }
    /// <summary>What lies over the steps of all places: the name, and over the names the open panel.</summary>
    public required RectTransform[] Raised { get; init; }
    public RectTransform? RectTransformToTest { get; init; }

    public Mode DisplayMode { get; private set; } = Mode.StepList;
    public List<QuestMapNodeStepUI> NodeSteps { get; } = [];
    /// <summary>Where the marker stands in the world.</summary>
    public Vector3 TilePosition { get; set; }
    public WorldMapMenu? ParentMenu { get; private set; }
    public ChapterQuestData? ChapterQuestData { get; private set; }
    public int PartIndex { get; private set; } = -1;
    public int LitterId { get; private set; }

    int[] Steps => ChapterQuestData?.GetPart(PartIndex)?.Steps ?? [];

    /// <summary>Whether the next fight begins at once.</summary>
    bool IsBeginning =>
        QuestProgressUtility.GetCurrentProgressData(ParentMenu?.NetMember?.GetActiveHero()?.StoryQuestProgress) is { } place
            && StoryHandler.IsBeginning(place);

    public void Initialize(WorldMapMenu parentMenu, Template stepPrefab, Action<int> onNodeSelected)
    {
        ParentMenu = parentMenu;
        nodeStepUIPrefab = stepPrefab;
        onNodeSelectedCallback = onNodeSelected;
        SelectedStepPanel.ParentNodeUI = this;
        SelectedStepPanel.Initialise(parentMenu);
    }

    /// <param name="layers">One for each part.</param>
    public void Raise(params Transform[] layers)
    {
        foreach (var (part, layer) in Raised.Zip(layers)) part.SetParent(layer, keepWorldPlacement: false);
    }

    public void MoveRaised()
    {
        foreach (var part in Raised) (part.AnchoredPosition, part.LocalScale) = (Rectangle!.AnchoredPosition, Transform.LocalScale);
    }

    protected override void OnDestroyed()
    {
        foreach (var part in Raised) part.Object.IfExists()?.Destroy();
        base.OnDestroyed();
    }

    public void SetData(
        Vector3 tilePositionWorldPos, ChapterQuestData chapterQuestData, int partIndex, QuestProgressResource? questProgress, int litterId)
    {
        TilePosition = tilePositionWorldPos;
        LitterId = litterId;
        ChapterQuestData = chapterQuestData;
        PartIndex = partIndex;
        SetStepCount(Steps.Length + 1);
        RefreshData(questProgress);
    }

    public void RefreshData(QuestProgressResource? questProgress)
    {
        if (QuestProgressUtility.GetCurrentProgressData(questProgress) is not { } place) return;
        NameLabel.SetLocalizedText(LocalizationCodesUtility.QuestChapterPartName(ChapterQuestData!.Id, PartIndex));
        NameLabel.Color = PartIndex > place.PartId ? Palette.Quiet : Palette.Cream;
        if (PartIndex == place.PartId) ShowSteps(place.StepId);
        SetDisplayMode(PartIndex == place.PartId || PartIndex > place.PartId && ShowCache() ? Mode.StepList : Mode.None, NoStep);
    }

    public void SetDisplayMode(Mode mode, int stepIndex = NoStep, bool isPreviewMode = false)
    {
        DisplayMode = mode;
        if (mode == Mode.ActiveStep) SelectedStepPanel.Show(CreateActiveStepPanelDisplayData(stepIndex));
        else SelectedStepPanel.Hide();
        StepList.SetAlpha(mode == Mode.StepList ? 1 : 0);
        if (mode == Mode.StepList) StepList.Activate();
        else StepList.Deactivate();
    }

    /// <summary>The map makes room for it.</summary>
    public void SetDisplayModeActivePanel(int stepIndex, bool isActiveStep)
    {
        SetDisplayMode(Mode.ActiveStep, stepIndex);
        OnNodeSelected();
    }

    public void SetModeStepList() => SetDisplayMode(Mode.StepList);
    public void OnNodeSelected() => onNodeSelectedCallback?.Invoke(LitterId);

    /// <summary>The marker also takes the beginning of a drag, which moves the map.</summary>
    public void OnPointerClick(PointerData pointer)
    {
        if (pointer.Button != 0 || ParentMenu?.MapInputReceiver is { WasMoving: true }) return;
        PressSound.Play();
        OnNodeSelected();
    }

    public RectTransform GetRectTransform() => RectTransformToTest ?? Rectangle!;

    public void SetMode(State state) => BackingImage?.SetImageAddress(AssetAddressUtility.AtlasedSpriteAddress(SA_QuestMap, state switch
    {
        State.Current => "map_hunt_active2",
        State.Done => "map_hunt_done",
        State.Collect => "map_hunt_chest2",
        _ => "map_hunt_locked",
    }));

    public MapNodeSelectedStepPanel.InitData CreateActiveStepPanelDisplayData(int stepIndex)
    {
        var steps = Steps;
        var action = stepIndex < steps.Length ? steps[stepIndex] : NoStep;
        var type = stepIndex < steps.Length ? QuestProgressUtility.GetStepType(action) : StepType.Reward;
        var isBattle = type is StepType.Battle or StepType.BattleStoryCacheMiniDungeon or StepType.BattleStoryCacheDungeon;
        return new MapNodeSelectedStepPanel.InitData
        {
            TitleText = QuestMapNodeStepUI.TitleOf(type), DescriptionText = $"[STORY_STEP_{type.ToString().ToUpperInvariant()}_DESC]",
            // Whoever waits is seen in their own place.
            HeaderBackgroundAddress = isBattle ? BattlePictures.AddressOf(action, isUpright: false)
                : AssetAddressUtility.EnvironmentRenders(StructureController.GetCurrentEnvironmentId()),
            ButtonText1 = type switch
            {
                StepType.None => "",
                StepType.Conversation => "[TALK_HEADER]",
                StepType.Reward => "[COLLECT_HEADER]",
                _ => IsBeginning ? "[FIGHT]" : "[PREPARE_HEADER]",
            },
        };
    }

    /// <summary>The last one stands for the reward.</summary>
    void SetStepCount(int count)
    {
        while (NodeSteps.Count < count)
        {
            var step = InstantiateChild<QuestMapNodeStepUI>(nodeStepUIPrefab, NodeStepParent);
            step.Initialize(SetDisplayModeActivePanel);
            NodeSteps.Add(step);
        }
        while (NodeSteps.Count > count)
        {
            NodeSteps[^1].Object.Destroy();
            NodeSteps.RemoveAt(NodeSteps.Count - 1);
        }
    }

    void ShowSteps(int current)
    {
        var steps = Steps;
        foreach (var (index, entry) in NodeSteps.Index())
        {
            var action = index < steps.Length ? steps[index] : NoStep;
            var state = index < current ? QuestMapNodeStepUI.State.Complete : index == current
                ? QuestMapNodeStepUI.State.Active : QuestMapNodeStepUI.State.Normal;
            entry.SetData(index, QuestProgressUtility.GetStepType(action), action, state, null, ParentMenu?.NetMember?.GetActiveHero());
        }
    }

    /// <summary>Of what is still to come, only a treasure is told. False when there is none.</summary>
    bool ShowCache()
    {
        if (Array.Find(Steps, step =>
            DataManager<BattleData>.Get(step) is { BattleType: BattleData.Type.Dungeon }) is not (> 0 and var cache)) return false;
        foreach (var (index, entry) in NodeSteps.Index())
        {
            if (index == 0)
                entry.SetData(0, QuestProgressUtility.GetStepType(cache), cache, QuestMapNodeStepUI.State.Normal, null, null);
            else entry.SetData(index, StepType.None, NoStep, QuestMapNodeStepUI.State.Hidden, null, null);
        }
        return true;
    }
}
