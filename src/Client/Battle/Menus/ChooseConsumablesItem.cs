using System.Numerics;

namespace Ostrevan.Client;

/// <summary>One kind of potion, with how many of it are taken.</summary>
sealed class ChooseConsumablesItem(
    LiveEventData.ConsumableType kind, Action<LiveEventData.ConsumableType> add, Action<LiveEventData.ConsumableType> remove)
{
    const float PictureSize = 110, ButtonSize = 52, NameHeight = 36;

    public static readonly Vector2 Size = new(230, 260);

    readonly Label amount = Kit.Text("", alignment: Anchor.MiddleCenter);
    readonly Button less = Kit.IconButton("SA_MenuIcons[minus]", () => remove(kind), ButtonSize);

    public Button More { get; } = Kit.IconButton("SA_MenuIcons[plus]", () => add(kind), ButtonSize);
    public LiveEventData.ConsumableType Kind { get; } = kind;
    public required bool IsAllowed { get; init; }

    public SceneObject Build()
    {
        var name = Kit.Note(LocalizationCodesUtility.GetResourceName(Kind.ToString()), Palette.Cream);
        name.Alignment = Anchor.MiddleCenter;
        return Kit.Column(8, BuildPicture(), name.Object.Sized(height: NameHeight), amount, Kit.Row(8, less, More));
    }

    /// <summary>Pressed, it tells what the potion does.</summary>
    SceneObject BuildPicture()
    {
        var help = new ResourceToolTipButton { ResourceType = Kind.ToString(), TooltipAnchor = Anchor.MiddleRight };
        var button = (VyrnButton)Kit.IconButton(
            RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash[Kind.ToString()]), help.ShowTooltip, PictureSize);
        help.Button = button;
        button.Object.Add(help);
        return button;
    }

    /// <param name="hasRoom">Whether one more of any kind may be taken.</param>
    public void Show(int owned, int used, bool hasRoom)
    {
        amount.Text = LocalizationUtility.GetOwnedUsedAmount(owned, used);
        More.Interactable = IsAllowed && hasRoom && used < owned;
        less.Interactable = used > 0;
    }

    /// <summary>For keys and gamepad.</summary>
    /// <param name="control">None lets the nearest be found.</param>
    public void LeadDownTo(Selectable? control)
    {
        foreach (var button in new[] { less, More }) button.SetNeighbour(MoveDirection.Down, control);
    }
}
