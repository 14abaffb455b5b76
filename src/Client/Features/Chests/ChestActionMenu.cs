using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The vault is full: the player parts with one chest, or opens it, so that a new one finds room.</summary>
public sealed partial class ChestActionMenu : VyrnMenu, IListSource
{
    public enum ResultType { NoActionTaken, Stored, Error }

    const float ScrollSeconds = 0.15f;

    TaskHandle openHandle;
    Action<ResultType>? onResult;
    ChestResource rewardedChest = null!;
    ActionableChestData? selectedActioningChest;

    /// <summary>The new chest.</summary>
    public required MetroTile MetroTile { get; init; }
    public required ListView ChestScroller { get; init; }
    public required FadeMenuTransition ChestActionPopupFadeIn { get; init; }
    public required FadeMenuTransition ChestActionPopupFadeOut { get; init; }
    public required TWResourceIcon ActionChestIcon { get; init; }
    public required Label ActionChestName { get; init; }
    public required Label ActionChestLevel { get; init; }
    public required ChestTypeIcon ChestTypeIcon { get; init; }
    public required ChestActionButtons Actions { get; init; }
    /// <summary>Stands where the actions of a chest will be.</summary>
    public required Label ChooseLabel { get; init; }

    /// <summary>All others.</summary>
    public IReadOnlyList<ActionableChestData> ActionableChests { get; private set; } = [];

    /// <summary>More than one when VIP has ended while a minion is still at work in its place.</summary>
    int? ChestsTooMany => NetMember is { } member ? member.Chests.Count - member.MaxStoredChests : null;

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        var member = NetMember!;
        rewardedChest = member.GetChest(data.ActionChestResourceId)
            ?? throw new InvalidOperationException($"Could not find chest on player with ResourceId {data.ActionChestResourceId}");
        onResult = data.OnResult;
        MetroTile.SetLayout(new MetroTile.Config
        {
            ColorScheme = ((RarityType)(rewardedChest.Tier + 1)).ToColorScheme(), TitleText = rewardedChest.GetChestName(),
            SubTitleText = "[CHEST_ACTION_SUBHEADER]", ResourceHash = rewardedChest.Hash, ResourceData = rewardedChest.Tier,
        });
        ActionableChests = [.. member.Chests.Where(chest => chest != rewardedChest).Select(chest =>
            new ActionableChestData(chest, member.TryGetChestMission(chest.ResourceId, out var mission) ? mission : null))];
        ChooseLabel.SetLocalizedText(ChestsTooMany > 1 ? "[CHEST_ACTION_HELP_N]" : "[CHEST_ACTION_HELP]", ChestsTooMany);
        ChestScroller.Source = this;
        Actions.Opened = ShowContents;
        Actions.Salvaged = chest => Engine.Tasks.Start(SalvageChestAsync(chest), under: Object);
        CloseChestActions(instant: true);
        ShowPrices(Actions.ShowPrices);
        base.LoadData(menuData);
    }

    public override void OnPush()
    {
        if (NetMember?.HasCompletedTutorial(Tutorials.Id.ChestSalvage) == false) ExplainSalvage();
    }

    void ExplainSalvage()
    {
        Explain(Tutorials.StepId.ChestSalvage1, Tutorials.Id.Invalid, Object, () =>
            Explain(Tutorials.StepId.ChestSalvage2, Tutorials.Id.ChestSalvage, ChestScroller.Object, () => { }));

        void Explain(Tutorials.StepId step, Tutorials.Id completed, SceneObject about, Action then) => TutorialMenu.ShowHighlightTutorial(
            step, [about], new Vector3(0, -Rectangle!.Height, 0), vAlign: TutorialMenu.VerticalAlignments.Above,
            enableInputBlocker: true, onTutorialClose: () =>
            {
                Send(MenuMessages.CompleteLesson, new Tutorials.UpdateData(step, completed, initial: false, mandatory: true));
                then();
            });
    }

    public override void OnEnter()
    {
        RefreshChestPopupActionDetails();
        base.OnEnter();
    }

    // One of the chests.

    void OnChestSelected(ActionableChestData chest)
    {
        selectedActioningChest = chest;
        RefreshChestPopupActionDetails();
        ChestScroller.BringIntoView(ActionableChests.ToList().IndexOf(chest), ScrollSeconds);
        ChestActionPopupFadeOut.KillTransition();
        ChestActionPopupFadeIn.BeginTransition();
        ChooseLabel.Object.SetActive(false);
        // The way down from the chests leads to the button that closes this again.
        ControllerManager.Inst?.LeadTo(this, () => (Actions.First ?? Actions.SalvageChestButton).Button!);
        // The second press of two is still meant for the chest.
        Engine.Navigator.IgnorePresses(Actions.Object, until: Engine.Clock.RealTime + EventSystem.SecondsOfDoubleClick);
    }

    public void CloseChestActions() => CloseChestActions(instant: false);

    void CloseChestActions(bool instant)
    {
        selectedActioningChest = null;
        ChestActionPopupFadeIn.KillTransition();
        if (instant) ChestActionPopupFadeOut.InstantSkip();
        // There is no room for the text beside them.
        else MecUtility.DoActionWhenDone(this, ChestActionPopupFadeOut.BeginTransition(), () =>
            ChooseLabel.Object.SetActive(!ChestActionPopupFadeOut.MenuCanvasController!.Object.ActiveSelf));
    }

    void RefreshChestPopupActionDetails()
    {
        if (selectedActioningChest?.ChestResource is not { } chest || NetMember is not { } member
            || member.GetChest(chest.ResourceId) == null) return;
        ActionChestIcon.SetBaseResourceIcon(chest.Hash, chest.Tier);
        ActionChestName.SetLocalizedText(chest.GetChestName());
        ActionChestLevel.SetLocalizedText("[LEVEL_N]", chest.Level);
        ChestTypeIcon.SetIcon(chest);
        Actions.SetData(chest, member);
    }

    // The list.

    public int GetNumberOfCells(ListView list) => ActionableChests.Count;
    public float GetCellViewSize(ListView list, int dataIndex) => ChestActionItem.Width;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var cell = list.TakeCell(ChestActionItem.Template);
        cell.SetData(ActionableChests[dataIndex], NetMember!, OnChestSelected);
        return cell;
    }

    // What comes of it.

    void ShowContents(ChestResource chest, List<ResourceChange> contents)
    {
        Find(chest).Opened = true;
        openHandle = Engine.Tasks.StartSingle(ShowOpenChestRewardsAsync(chest, contents), openHandle, SingleRule.Keep, under: Object);
    }

    ActionableChestData Find(ChestResource chest) => ActionableChests.First(one => one.ChestResource == chest);

    IEnumerator<Wait> ShowOpenChestRewardsAsync(ChestResource chest, IReadOnlyList<ResourceChange> rewards)
    {
        yield return Wait.For(Owner!.BeginPushChildMenu(AssetAddressConstants.Menu_OpenChest, new OpenChestData(
            chest.Hash, chest.Tier, rewards, "", Tutorials.StepId.Invalid, isFromRewardsList: true, onRewardListCloseOverride: null)));
        CloseMenu();
    }

    IEnumerator<Wait> SalvageChestAsync(ChestResource chest)
    {
        Find(chest).Salvaged = true;
        CloseChestActions();
        ChestScroller.ReloadInPlace();
        yield return Wait.NextFrame;
        yield return Wait.While(() => ChestOpening.IsWalletShown);
        CloseMenu();
    }

    public override void CloseMenu()
    {
        onResult?.Invoke(ChestsTooMany <= 0 ? ResultType.Stored : ResultType.NoActionTaken);
        base.CloseMenu();
    }

    public sealed class InitData(long actionChestResourceId, Action<ResultType>? onResult) : MenuData
    {
        public long ActionChestResourceId { get; } = actionChestResourceId;
        public Action<ResultType>? OnResult { get; } = onResult;
    }

    public sealed class ActionableChestData(ChestResource chest, MissionResource? mission)
    {
        public ChestResource ChestResource { get; } = chest;
        public MissionResource? MissionResource { get; } = mission;
        public bool Salvaged { get; set; }
        public bool Opened { get; set; }
    }
}
