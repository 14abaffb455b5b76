namespace Ostrevan.Client;

/// <summary>One kind of potion, with how many of it are taken.</summary>
sealed class ChooseConsumablesItem(
    LiveEventData.ConsumableType kind, Action<LiveEventData.ConsumableType> add, Action<LiveEventData.ConsumableType> remove)
{
    readonly Label amount = Kit.Text("", alignment: Anchor.MiddleCenter);
    readonly Button more = Kit.IconButton("SA_MenuIcons[plus]", () => add(kind), 52), less = Kit.IconButton("SA_MenuIcons[minus]", () => remove(kind), 52);

    public LiveEventData.ConsumableType Kind { get; } = kind;
    public required bool IsAllowed { get; init; }

    public SceneObject Build() => Kit.Column(10, BuildPicture(), amount, Kit.Row(8, less, more)).Growing();

    /// <summary>Pressed, it tells what the potion does.</summary>
    SceneObject BuildPicture()
    {
        var help = new ResourceToolTipButton { ResourceType = Kind.ToString(), TooltipAnchor = Anchor.MiddleRight };
        var button = (VyrnButton)Kit.IconButton(RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash[Kind.ToString()]), help.ShowTooltip, 110);
        help.Button = button;
        button.Object.Add(help);
        return button;
    }

    /// <param name="hasRoom">Whether one more of any kind may be taken.</param>
    public void Show(int owned, int used, bool hasRoom)
    {
        amount.Text = LocalizationUtility.GetOwnedUsedAmount(owned, used);
        (more.Interactable, less.Interactable) = (IsAllowed && hasRoom && used < owned, used > 0);
    }
}
