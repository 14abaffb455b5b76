namespace Ostrevan.Client;

/// <summary>A reward of the quest pass, in the colour of its track. A press collects it, or explains what cannot be collected.</summary>
public sealed class QuestPassRewardDisplay : VyrnBehaviour
{
    const float MarkSize = 40, MarkEdge = 12;

    Action<int, bool>? onClicked;
    int resourceHash, rewardLevel;
    bool isPremiumReward;

    public required MetroTile Tile { get; init; }
    /// <summary>Of the button that explains the reward. It lies over the tile.</summary>
    public required CanvasGroup ButtonCanvasGroup { get; init; }
    public required SceneObject LockedIcon { get; init; }
    public required SceneObject CollectedIcon { get; init; }
    public required SceneObject CollectableIcon { get; init; }

    internal static QuestPassRewardDisplay Create(float height)
    {
        QuestPassRewardDisplay display = null!;
        display = new QuestPassRewardDisplay
        {
            Tile = MetroTile.Create(() => display.OnCollectRewards(), height: height), ButtonCanvasGroup = new CanvasGroup(),
            LockedIcon = Mark("SA_MenuIcons[lock]"), CollectedIcon = Mark("SA_CommonComponents[check]"),
            CollectableIcon = Mark("SA_MenuIcons[gift]"),
        };
        var help = Kit.NewButton();
        help.Clicked = display.OnShowToolTip;
        display.Tile.Object.Add(display);
        display.Tile.Object.Add([display.LockedIcon, display.CollectedIcon, display.CollectableIcon]);
        display.Tile.Object.Add(new SceneObject("Help", new RectTransform().Stretch())
        {
            new Image { Color = Color.Clear }, help, display.ButtonCanvasGroup,
        }.Framed());
        return display;
    }

    /// <param name="callback">Gets the level, from 1, and whether it is the premium reward that is to be collected.</param>
    public void Initialise(Action<int, bool>? callback) => onClicked = callback;

    /// <param name="level">From 1.</param>
    public void SetData(int level, bool premiumReward, BattlePassResource questPass, ResourceChange? reward)
    {
        rewardLevel = level;
        isPremiumReward = premiumReward;
        resourceHash = (reward as NamedChange)?.Hash ?? reward.GetResourceHash();
        var isLevelReached = questPass.GetCurrentLevel() >= level;
        var isOpen = isLevelReached && (!premiumReward || questPass.BattlePassType >= BattlePassType.Premium);
        var isCollected = questPass.AreRewardsCollected(level - 1, premiumReward, doubled: false);
        var isCollectable = isOpen
            && (!isCollected || questPass.GivesTwice && !questPass.AreRewardsCollected(level - 1, premiumReward, doubled: true));

        LockedIcon.SetActive(!isOpen);
        CollectedIcon.SetActive(isOpen && !isCollectable);
        CollectableIcon.SetActive(isCollectable);
        ButtonCanvasGroup.SetInteractable(!isCollectable);
        Tile.Interactable = isCollectable;
        Tile.SetTheme(premiumReward ? ShopColorScheme.Gold : ShopColorScheme.Blue, instant: true);
        Tile.Button!.SetCustomVisualState(isLevelReached ? VisualStateFlagType.None : VisualStateFlagType.Locked, instant: true);
        Tile.SetIconImage(resourceHash);
        var amount = LocalizationManager.GetText("[X_N]", reward.GetAmount(alwaysPositive: true).Localize());
        // What is left over of it comes once.
        Tile.SetText(questPass.GivesTwice && isCollected != isCollectable ? $"{amount} <style=Denominator>(x2)</style>" : amount,
            !isOpen ? "[LOCKED]" : !isCollectable ? "[COLLECTED]" : isCollected ? "[READY!+]" : "[READY!]");
    }

    public void OnCollectRewards() => onClicked?.Invoke(rewardLevel, isPremiumReward);

    public void OnShowToolTip()
    {
        var popups = MenuSystem.Get(MenuSystem.LayerType.Popup)!;
        popups.BeginPushChildMenu(
            AssetAddressConstants.Menu_Tooltip, new TooltipMenu.InitData(TooltipMenu.PositionOf(Tile.Transform, popups), resourceHash));
    }

    static SceneObject Mark(string icon) => Kit.Icon(icon, MarkSize).Object.Placed(new(0, 1), new(MarkEdge, -MarkEdge));
}
