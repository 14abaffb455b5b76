namespace Ostrevan.Client;

/// <summary>One reward of a pass, and whether it can be collected.</summary>
public sealed class PassRewardDisplay : VyrnBehaviour
{
    public enum State { Locked, Unlocked, Ready, ReadyBonus, Collected }

    const float MarkSize = 36, MarkRoom = MarkSize + 6;

    readonly ResourceToolTipButton explanation = new();
    Action<int, object?>? onClicked;
    bool isReady;

    public required MetroTile Tile { get; init; }
    public bool ShowFullResourceName { get; init; }
    public SceneObject? LockedIcon { get; init; }
    public SceneObject? CollectedIcon { get; init; }
    public SceneObject? CollectableIcon { get; init; }

    public int ResourceHash { get; private set; }
    public int RewardLevelIndex { get; private set; } = -1;
    public object? CustomData { get; private set; }

    public static PassRewardDisplay Create(float width = 180, float height = 112, bool showFullResourceName = false)
    {
        PassRewardDisplay? display = null;
        var tile = MetroTile.CreatePlain(() => display!.OnPressed(), width, height);
        (tile.SubTitleText!.Wraps, tile.SubTitleText.Shrinks) = (false, true);
        tile.SubTitleText.Object.Parent!.GetComponent<VerticalGroup>()!.Padding = new Padding(0, MarkRoom, 0, 0);
        display = new PassRewardDisplay
        {
            Tile = tile, LockedIcon = Mark("SA_MenuIcons[lock]"), CollectedIcon = Mark("SA_CommonComponents[check]"),
            CollectableIcon = Mark("SA_MenuIcons[gift]"), ShowFullResourceName = showFullResourceName,
        };
        tile.Object.Add(display);
        tile.Object.Add(display.explanation);
        tile.Object.Add([display.LockedIcon, display.CollectedIcon, display.CollectableIcon]);
        return display;
    }

    /// <param name="callback">Gets the level and the custom data of a reward that is to be collected.</param>
    public void Initialise(Action<int, object?>? callback) => onClicked = callback;

    /// <param name="extraText">Follows the amount.</param>
    /// <param name="opener">What opens a reward whose level alone does not.</param>
    public void SetData(int levelIndex, ResourceChange? change, State state, object? customData = null, string extraText = "",
        string opener = "")
    {
        (RewardLevelIndex, CustomData, ResourceHash) = (levelIndex, customData, (change as NamedChange)?.Hash ?? change.GetResourceHash());
        isReady = state is State.Ready or State.ReadyBonus;
        LockedIcon?.SetActive(state is State.Locked or State.Unlocked);
        CollectedIcon?.SetActive(state == State.Collected);
        CollectableIcon?.SetActive(isReady);
        // What is still to come keeps its colours: it is what one buys a pass for.
        Tile.Button?.SetCustomVisualState(state switch
        {
            State.Locked => VisualStateFlagType.Locked,
            State.Collected => VisualStateFlagType.Disabled,
            _ => VisualStateFlagType.None,
        }, instant: true);
        Tile.ShowLight(isReady);
        Tile.SetIconImage(change);
        explanation.SetData(ResourceHash);
        // Other kinds have nothing to tell beyond their type.
        if (change is ChangeObjectAdd || change is ChangeBitArrayFlagAdd flag && RewardUtility.IsShown(flag)) explanation.SetData(change);
        Tile.SetText(Describe(change, extraText), state switch
        {
            State.Locked => "[LOCKED]",
            State.Unlocked => opener,
            State.Ready => "[READY!]",
            State.ReadyBonus => "[READY!+]",
            State.Collected => "[COLLECTED]",
            _ => "",
        }, forceIfEmpty: true);
    }

    public void OnCollectRewards() => onClicked?.Invoke(RewardLevelIndex, CustomData);

    public void OnShowToolTip() => explanation.ShowTooltip();

    void OnPressed()
    {
        if (isReady && onClicked != null) OnCollectRewards();
        else OnShowToolTip();
    }

    string Describe(ResourceChange? change, string extraText)
    {
        var amount = change.GetAmount(alwaysPositive: true);
        var text = LocalizationManager.GetText("[X_N]", amount.Localize());
        if (ShowFullResourceName && change != null)
            text = LocalizationUtility.GetAmountOf(text, LocalizationCodesUtility.GetResourceName(change, allowPlural: amount != 1));
        return extraText == "" ? text : $"{text} {LocalizationManager.GetText(extraText)}";
    }

    static SceneObject Mark(string icon)
    {
        var mark = Kit.Icon(icon, MarkSize).Object.Placed(new(1, 0.5f), new(-MarkSize / 2, 0));
        mark.SetActive(false);
        return mark;
    }
}
