using System.Numerics;
using Ostrevan.Adventure;
using static Ostrevan.Client.AdventureNodeStepDataPanel;

namespace Ostrevan.Client;

/// <summary>Floats above a stop of an adventure and tells what is to be done there.</summary>
public sealed partial class AdventureNodeUI : VyrnBehaviour, IPointerClick
{
    const int NoStep = -1;
    const float LeastNameScale = 0.75f;

    IAdventureNodeHandler handler = null!;
    Template stepTemplate = null!;

    public enum Mode { StepList, ActiveStep }

    /// <summary>What markers show on a map.</summary>
    public sealed record NodeConfig(bool HideStepsIfInaccessable = false, bool ShowFooterLabels = true);

    public required CanvasGroupController StepList { get; init; }
    public required Transform NodeStepParent { get; init; }
    /// <summary>What the place is called, and whether the way begins or ends there.</summary>
    public required RectTransform Names { get; init; }
    public required Label NameLabel { get; init; }
    public required Label FooterLabel { get; init; }

    public Mode DisplayMode { get; private set; }
    public Node SelectedNode { get; private set; } = null!;
    /// <summary>The player's next step, if it is here.</summary>
    public int ActiveStepIndex { get; private set; } = NoStep;
    public bool IsCurrentNode => ActiveStepIndex != NoStep;
    public Vector3 TilePosition { get; private set; }
    public List<AdventureNodeStepDataPanel> NodeSteps { get; } = [];

    public void Initialize(IAdventureNodeHandler parentHandler, Template nodeStepTemplate)
    {
        handler = parentHandler;
        stepTemplate = nodeStepTemplate;
        Names.SetParent(handler.View.NameParent, keepWorldPlacement: false);
    }

    protected override void OnDestroyed()
    {
        Names.Object.IfExists()?.Destroy();
        base.OnDestroyed();
    }

    public void SetData(Vector3 tilePosition, Node node)
    {
        TilePosition = tilePosition;
        SelectedNode = node;
        NameLabel.SetLocalizedText(node.Name ?? "");
        FooterLabel.SetLocalizedText(
            node.Id == handler.ActiveAdventureData!.StartNodeId ? "[START_HEADER]"
            : node.IsFinalNode(skipPortalCheck: false) ? "[END_HEADER]" : "");
        FooterLabel.Object.SetActive(handler.NodeConfig.ShowFooterLabels && FooterLabel.Text != "");
        while (NodeSteps.Count < ToldSteps.Count())
        {
            var panel = InstantiateChild<AdventureNodeStepDataPanel>(stepTemplate, NodeStepParent);
            panel.Initialize(handler, SetDisplayModeActivePanel, () => handler.ChangeNodes(SelectedNode.Id));
            NodeSteps.Add(panel);
        }
        RefreshData();
    }

    /// <summary>Nothing is told of steps that pass by themselves.</summary>
    IEnumerable<int> ToldSteps => Enumerable.Range(0, SelectedNode.StepCount).Where(index => !SelectedNode.StepData![index].IsInvisible);

    public void RefreshData()
    {
        ActiveStepIndex = handler.NextNodeIds.Contains(SelectedNode.Id) ? handler.NextStepIndex : NoStep;
        foreach (var (panel, index) in NodeSteps.Zip(ToldSteps)) panel.SetData(SelectedNode, index, FindState(index));
        StepList.Object.SetActive(!handler.NodeConfig.HideStepsIfInaccessable || IsCurrentNode || SelectedNode.CanPathFromActiveNode);
        NameLabel.Color = IsCurrentNode || IsDone ? Palette.Cream : Palette.Quiet;
        SetModeStepList();
    }

    public void ShowCosts()
    {
        foreach (var panel in NodeSteps) panel.ShowCost(SelectedNode.StepData![panel.NodeStepIndex]);
    }

    bool IsDone => handler.AdventureProgress?.IsNodeCompleted(SelectedNode.Id) == true;

    State FindState(int index)
    {
        if (index == ActiveStepIndex) return State.Active;
        if (IsDone || handler.AdventureProgress?.CurrentNodeId == SelectedNode.Id && index < ActiveStepIndex) return State.Complete;
        return SelectedNode.CanPathFromActiveNode && SelectedNode.StepData![index].IsPreviewable ? State.Preview : State.Normal;
    }

    /// <summary>Far places are small, but their names can be read.</summary>
    public void MoveNames()
    {
        var scale = Transform.LocalScale.X;
        Names.AnchoredPosition = Rectangle!.AnchoredPosition - new Vector2(0, Height / 2 * scale);
        Names.LocalScale = new Vector3(new Vector2(MathF.Max(scale, LeastNameScale)), 1);
    }

    public void SetShown(bool isShown)
    {
        if (Object.ActiveSelf != isShown) Object.SetActive(isShown);
        if (Names.Object.ActiveSelf != isShown) Names.Object.SetActive(isShown);
    }

    public void SetModeStepList() => SetDisplayMode(Mode.StepList);

    /// <summary>Of a step that passes by itself, as on the day when a chapter opens, there is nothing to tell.</summary>
    public void SetDisplayModeActiveIfCurrentNode()
    {
        if (IsCurrentNode && !SelectedNode.StepData![ActiveStepIndex].IsInvisible) SetDisplayMode(Mode.ActiveStep, ActiveStepIndex);
    }

    /// <summary>What lies ahead can be looked at.</summary>
    void SetDisplayModeActivePanel(int stepIndex, State state)
    {
        handler.ChangeNodes(SelectedNode.Id, force: true);
        SetDisplayMode(Mode.ActiveStep, stepIndex, state != State.Active);
    }

    void SetDisplayMode(Mode mode, int stepIndex = NoStep, bool isPreview = false)
    {
        var wasOpen = DisplayMode == Mode.ActiveStep;
        DisplayMode = mode;
        if (mode == Mode.ActiveStep) handler.View.ActivatedPanel.Show(this, stepIndex, isPreview);
        else if (wasOpen && handler.View.ActivatedPanel.Node == this) handler.View.ActivatedPanel.Hide();
        if (mode == Mode.ActiveStep && !isPreview) handler.MovePin(SelectedNode.Id);
        else if (wasOpen) handler.MovePin(null);
    }

    public void OnNodeSelected()
    {
        if (DisplayMode == Mode.ActiveStep) return;
        handler.ChangeNodes(SelectedNode.Id, force: true);
        SetDisplayModeActiveIfCurrentNode();
    }

    /// <summary>The marker also takes the beginning of a drag, which moves the map.</summary>
    public void OnPointerClick(PointerData pointer)
    {
        if (pointer.Button != 0 || handler.View.MapInputReceiver.WasMoving) return;
        PressSound.Play();
        OnNodeSelected();
    }
}
