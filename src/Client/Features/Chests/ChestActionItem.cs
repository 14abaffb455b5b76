namespace Ostrevan.Client;

/// <summary>One of the chests that the player could part with.</summary>
public sealed class ChestActionItem : VyrnScrollListCellView
{
    public const float Width = 250, Height = 236;

    static readonly Color done = new(0.5f, 0.5f, 0.5f);

    TaskHandle timerCoroutineHandle;
    Action<ChestActionMenu.ActionableChestData>? onChestSelectedCallback;
    ChestActionMenu.ActionableChestData actionableChest = null!;

    public static Template<ChestActionItem> Template { get; } = new("PF_ChestActionItem", () =>
    {
        var tile = MetroTile.Create(width: Width, height: Height);
        var minion = TWResourceIcon.Create();
        var type = ChestTypeIcon.Create(44);
        var item = new ChestActionItem { MetroTile = tile, MinionIcon = minion, MissionTimerText = tile.SubTitleText!, TypeIcon = type };
        tile.Button!.Clicked = item.OnChestSelected;
        // Above a name that takes two lines.
        tile.ResourceIcon!.Object.Within(new(0.5f, 0.5f), new(0.98f, 0.97f));
        tile.Object.Add(minion.Object.Within(new(0.27f, 0.55f), new(0.55f, 0.87f)));
        tile.Object.Add(type.Object.Within(new(0.76f, 0.76f), new(0.96f, 0.96f)));
        tile.Object.Add(item);
        return item;
    });

    public required MetroTile MetroTile { get; init; }
    public required TWResourceIcon MinionIcon { get; init; }
    public required Label MissionTimerText { get; init; }
    public required ChestTypeIcon TypeIcon { get; init; }

    public void OnChestSelected() => onChestSelectedCallback?.Invoke(actionableChest);

    public void SetData(ChestActionMenu.ActionableChestData chest, Member member, Action<ChestActionMenu.ActionableChestData> onSelected)
    {
        actionableChest = chest;
        onChestSelectedCallback = onSelected;
        var resource = chest.ChestResource;
        var mission = chest.MissionResource;
        var isDone = chest.Salvaged || chest.Opened;
        MetroTile.SetLayout(new MetroTile.Config
        {
            ColorScheme = isDone ? ShopColorScheme.Gray : ((RarityType)(resource.Tier + 1)).ToColorScheme(),
            TitleText = resource.GetChestName(),
            SubTitleText = chest.Opened ? "[OPENED]" : chest.Salvaged ? "[SALVAGED]" : mission != null ? "" : "[IDLE]",
            ResourceHash = resource.Hash, ResourceData = resource.Tier, Locked = isDone,
            IconColor = isDone || mission != null ? done : Color.White,
            IconOverrideAddress = chest.Opened ? RewardUtility.GetOpenChestIconAddress(resource.Hash, resource.Tier) : "",
        });
        MetroTile.SetCostText(resource.Level.Localize());
        TypeIcon.SetIcon(resource);
        ShowMission(mission, isDone, member);
    }

    protected override void OnDestroyed()
    {
        timerCoroutineHandle.Kill();
        base.OnDestroyed();
    }

    void ShowMission(MissionResource? mission, bool isDone, Member member)
    {
        timerCoroutineHandle.Kill();
        if (mission?.Minion is not { } minion)
        {
            MinionIcon.ClearImage();
            return;
        }
        MinionIcon.SetIconAddress(AssetAddressUtility.MinionIcon(minion.MinionId));
        MinionIcon.SetIconColor(isDone ? done : Color.White);
        if (isDone) return;
        if (mission.IsTimerFinished(member.GetDate())) MissionTimerText.SetLocalizedText("[UNLOCKED]");
        else timerCoroutineHandle = MecUtility.BeginUpdateCountdownLabel(
            MissionTimerText, mission.Timer!.EndDate, member.GetDateOffset(), () =>
                MissionTimerText.SetLocalizedText("[UNLOCKED]"), "[UNLOCKS_IN_N]");
    }
}
