using Ostrevan.Adventure;
using static Ostrevan.Client.AdventureDifficultyToggle;

namespace Ostrevan.Client;

/// <summary>Before one sets out: how hard it shall be.</summary>
public sealed class AdventureDifficultyMenu : VyrnMenu
{
    const float Width = 1240;

    InitData given = null!;
    TaskHandle countdown;

    public required Label HeaderLabel { get; init; }
    public required Label AvailabilityText { get; init; }
    public required AdventurePreviewTile AdventureTile { get; init; }
    public required AdventureDifficultyChoice Difficulties { get; init; }
    /// <summary>How often it is paid.</summary>
    public required Label RewardInfoText { get; init; }
    /// <summary>What waits at the last stop, however hard the way is.</summary>
    public required FindRow LastFinds { get; init; }
    public required Button StartButton { get; init; }

    [Template(AssetAddressConstants.Menu_AdventureDifficulty)]
    static SceneObject Build()
    {
        AdventureDifficultyMenu menu = null!;
        var time = Kit.Text("", FontSizes.Note, Palette.Light, bold: true);
        menu = new AdventureDifficultyMenu
        {
            MenuRoomRequest = (int)RoomType.Adventure, HeaderLabel = Kit.Heading(""), AvailabilityText = time,
            AdventureTile = new AdventurePreviewTile(), Difficulties = new AdventureDifficultyChoice(),
            RewardInfoText = Kit.Text("", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter),
            LastFinds = new FindRow("[ADVENTURE_LAST_FINDS]", Palette.Cream, Palette.Quiet),
            StartButton = Kit.CallToAction("[ADVENTURE_START]", () => menu.ButtonStartAdventure()),
        };
        menu.InitialSelection = menu.Difficulties.DifficultyToggles[0].Rectangle;
        return Kit.Popup(menu.HeaderLabel, menu, Width, Kit.Row(Kit.Hourglass(time)), menu.AdventureTile, menu.Difficulties,
            menu.RewardInfoText, menu.LastFinds, Kit.Row(Kit.Button("[ADVENTURE_RULES]", () => menu.ButtonOpenInfoMenu()),
                menu.StartButton));
    }

    [Sample]
    static MenuData Sample() => new InitData(DataManager<AdventureEventData>.Inst!.AllData![0]!, static _ => { }, static () => { });

    public override void LoadData(MenuData? menuData)
    {
        given = menuData!.As<InitData>();
        var hold = HoldInput();
        AdventureDataManager.Get(given.Adventure.GetAdventureId(), map =>
        {
            hold.Dispose();
            if (map == null) return;
            AdventureTile.SetData(map, given.Adventure);
            ShowLastFinds(map);
        });
        Refresh();
        MecUtility.DoActionWhenFalse(this, GetIsBusy, () => base.LoadData(menuData));
    }

    public override void OnEnter()
    {
        HeaderLabel.SetLocalizedText(given.Adventure.Name ?? "");
        countdown.Kill();
        countdown = MecUtility.BeginUpdateCountdownLabel(
            AvailabilityText, given.Adventure.EndDate, NetMember!.GetDateOffset(), CloseMenu, "[ADVENTURE_ENDS_IN_N]");
        base.OnEnter();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        if (willBePoppedOrReplaced) countdown.Kill();
        base.OnExit(willBePoppedOrReplaced);
    }

    void Refresh()
    {
        StartButton.Interactable = false;
        RewardInfoText.SetLocalizedText(
            given.Adventure.Repeatable ? "[ADVENTURE_DIFFICULTY_REWARD_INFO_REPLAYABLE]" : "[ADVENTURE_DIFFICULTY_REWARD_INFO]");
        Difficulties.Refresh(this, given.Adventure, FindState, OnDifficultySelected);
    }

    void ShowLastFinds(AdventureData map)
    {
        var recipes = AdventureRoomController.GetRoom(this).NetRoomInfo.AdventureRecipes;
        var last = map.NodeGroups!.SelectMany(group => group.Nodes!).First(node => node.IsFinalNode(skipPortalCheck: false));
        LastFinds.SetData(last.StepData!.OfType<NodeStepReward>().SelectMany(
            find => recipes.GetValueOrDefault(find.RecipeIds![0])?.Changes ?? []), map);
    }

    ProgressState FindState(int difficulty) =>
        NetMember!.GetAdventureEventProgressByDifficulty(given.Adventure.Id, difficulty) is { Completed: false, ActiveDifficulty: true }
            ? ProgressState.InProgress : ProgressState.Normal;

    void OnDifficultySelected(int difficulty)
    {
        StartButton.Interactable = given.Adventure.GetDifficultyArrayIndexFromDifficulty(difficulty) >= 0;
        if (StartButton.Interactable) given.OnDifficultySelected(difficulty);
    }

    void ButtonStartAdventure() => given.StartAdventure();

    void ButtonOpenInfoMenu() => MenuSystem.BeginPushChildMenu(
        MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_AdventureInfo, new AdventureInfoMenu.InitData(given.Adventure, run: null),
        roomContext: RoomContext);

    /// <param name="onDifficultySelected">Gets the number of the difficulty.</param>
    public sealed class InitData(AdventureEventData adventure, Action<int> onDifficultySelected, Action startAdventure) : MenuData
    {
        public AdventureEventData Adventure { get; } = adventure;
        public Action<int> OnDifficultySelected { get; } = onDifficultySelected;
        public Action StartAdventure { get; } = startAdventure;
    }
}
