namespace Ostrevan.Client;

/// <summary>What a follower does for the player, and what the player can ask of it. With a building to compare with it tells what
/// would change.</summary>
public abstract class BuildingPanel : VyrnBehaviour
{
    readonly SecondClick secondClick = new();
    VyrnMenu menu = null!;
    TaskHandle countdown;

    protected BuildingPanel()
    {
        ButtonAction = TWButtonCost.Create(OnPressed);
        ButtonAction.Object.SetActive(false);
        Details.Object.Add(new LayoutElement { FlexibleHeight = 0 });
    }

    public Label Details { get; } = Kit.Text("", FontSizes.Note + 2);
    public TWButtonCost ButtonAction { get; }

    /// <summary>Everything that can be used.</summary>
    public SceneObject Footer { get; } = Kit.Column(12);

    public BuildingResource BuildingResource { get; private set; } = null!;
    public BuildingResource? CompareBuildingResource { get; private set; }

    public bool CanUpgrade => BuildingResource.HasTimeToGrow;
    public virtual bool IsAtWork => false;

    protected VyrnMenu Menu => menu;
    protected Member NetMember => menu.NetMember!;
    protected string Role => BuildingResource.Type;
    protected string UpperRole => Role.ToUpperInvariant();

    /// <param name="building">The account's, or one that only shows what it would be like.</param>
    public void Initialise(VyrnMenu parentMenu, BuildingResource building, BuildingResource? compareBuilding = null)
    {
        menu = parentMenu;
        BuildingResource = building;
        CompareBuildingResource = compareBuilding;
        Refresh();
    }

    public virtual void Refresh()
    {
        countdown.Kill();
        Details.Text = string.Join('\n', Describe());
    }

    public virtual void ToggleStatsOnly(bool statsOnly) => Footer.SetActive(!statsOnly);

    /// <summary>A line for each thing that the follower does.</summary>
    protected abstract IEnumerable<string> Describe();

    /// <summary>A double click that collects doesn't pay for what the button offers next.</summary>
    void OnPressed()
    {
        if (!secondClick.MayCome) DoAction();
    }

    /// <summary>What the button of the panel does.</summary>
    protected virtual void DoAction()
    {
    }

    /// <summary>Asks the follower, shows what it gives, and how things stand then.</summary>
    protected void Ask(Func<ClientRoom_Tavern, SyncInfo<List<ResourceChange>>> request) => menu.AskAndShow(request, changes =>
    {
        secondClick.Expect();
        RefreshBuilding();
        FollowerRewards.Show(changes, ButtonAction.Button!.Rectangle);
    });

    /// <param name="text">The key of the text around the time.</param>
    /// <param name="onUpdated">Told what is left, up to every frame.</param>
    protected void CountDown(Label label, long end, string text, Action<TimeSpan>? onUpdated = null) =>
        // The next look is a frame away: clocks that differ must not ask each other for ever.
        countdown = MecUtility.BeginUpdateCountdownLabel(
            label, end, NetMember.GetDateOffset(), () => MecUtility.DoActionAfterCertainAmountOfFrames(this, 1, RefreshBuilding), text,
            onUpdated);

    /// <summary>The panel, and what one sees of the building.</summary>
    void RefreshBuilding()
    {
        if (menu is BuildingMenu building) building.RefreshPanel();
        else Refresh();
    }
}
