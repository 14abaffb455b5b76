namespace Ostrevan.Client;

/// <summary>One thing that a follower can do, with its price. It lies over the follower's panel.</summary>
public abstract class BuildingRecipeMenu : VyrnMenu
{
    protected const string Address = "Tavern/PF_Menu_FollowerCrafting_";
    const float CostHeight = 150;

    readonly SecondClick secondClick = new();

    protected BuildingRecipeMenu()
    {
        MenuReplaceType = ReplaceType.PopOver;
        SystemBarMode = SystemBarModeType.Full;
        MenuRoomRequest = (int)RoomType.Tavern;
        var craft = Kit.CallToAction("[CRAFT_HEADER]", ButtonDoCraft);
        DoCraftButton = TWButton.On(craft);
        InitialSelection = craft.Rectangle;
        HeaderDescriptionText.Alignment = Anchor.MiddleCenter;
        BaseCostResourceList.RewardItemPrefab = CollectableUpgradeEntry.CostTemplate;
    }

    public Label HeaderText { get; } = Kit.Heading("", Palette.Ink);
    public Label HeaderDescriptionText { get; } = Kit.Note("", Palette.QuietInk);
    /// <summary>How good what is made may be.</summary>
    public Label CraftingRarityRangeLabel { get; } = Kit.Text("", alignment: Anchor.MiddleCenter);
    public ResourceList BaseCostResourceList { get; } = ResourceList.Create(CostHeight);
    public TWButton DoCraftButton { get; }

    public string FollowerType { get; private set; } = "";
    public ResourceChange[] ResourceCost { get; private set; } = [];

    protected BuildingResource Follower => NetMember!.FindFollower(FollowerType)!;
    protected int FollowerHash => ResourceCache.TypeHash[FollowerType];

    /// <param name="below">A long list stands below the button, which keys could not reach otherwise.</param>
    protected static SceneObject Build(BuildingRecipeMenu menu, SceneObject[] content, params SceneObject[] below) =>
        Kit.Menu(menu, TownSide.BuildCard(
        [
            menu.HeaderText, menu.HeaderDescriptionText, Kit.Divider(), .. content, menu.BaseCostResourceList.Object,
            Kit.Row(menu.DoCraftButton.Object.Sized(TownSide.ActionWidth)), .. below,
        ]));

    protected void ShowRecipe(string follower, string name, string description)
    {
        FollowerType = follower;
        HeaderText.SetLocalizedText(name);
        HeaderDescriptionText.SetLocalizedText(description);
    }

    protected void ShowCost(ResourceChange[] cost)
    {
        ResourceCost = cost;
        BaseCostResourceList.SetResources(cost, resetScrollPosition: 0, showPlayerResources: true);
    }

    protected abstract void ButtonDoCraft();

    /// <summary>Shows what the follower has made, and what can be made then. A double click pays for one thing only.</summary>
    protected void Craft(Func<ClientRoom_Tavern, SyncInfo<List<ResourceChange>>> request)
    {
        if (secondClick.MayCome) return;
        ShowResourceSpendConfirmationOrUpsellMenu(ResourceCost, () => AskAndShow(request, changes =>
        {
            secondClick.Expect();
            FollowerRewards.Show(changes, DoCraftButton.Button!.Rectangle);
            OnCrafted();
        }));
    }

    protected virtual void OnCrafted() => RefreshDisplay();

    /// <summary>After the account has changed.</summary>
    protected abstract void RefreshDisplay();

    public override void OnEnter()
    {
        base.OnEnter();
        ShowPrices(RefreshDisplay);
    }

    /// <param name="recipe">Its place among those that the follower knows.</param>
    public sealed class InitData(string follower, int recipe) : MenuData
    {
        public string Follower { get; } = follower;
        public int Recipe { get; } = recipe;
    }
}
