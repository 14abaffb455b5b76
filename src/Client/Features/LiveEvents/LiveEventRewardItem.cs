namespace Ostrevan.Client;

/// <summary>One reward of a live event, and whether the player has it, can have it, or has to go on.</summary>
sealed class LiveEventRewardItem : ItemRow<LiveEventReward>
{
    const float IconSize = 72, StatusSize = 44;

    readonly TWImage chest = Picture(), status = Picture();
    readonly Label number = Kit.Text("", bold: true), score = Kit.Text("");

    public LiveEventRewardItem() => Kit.ListRow(
        this, chest.Object.Sized(IconSize, IconSize), number.Object.Growing(), score.Object, status.Object.Sized(StatusSize, StatusSize));

    static TWImage Picture()
    {
        var image = new TWImage { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
        _ = new SceneObject("Picture", new RectTransform()) { image, image.Image! };
        return image;
    }

    protected override void Show(LiveEventReward reward)
    {
        chest.SetImageAddress(AssetAddressUtility.ChestKeyComboImage(reward.ChestTier));
        number.SetLocalizedText("[CHEST_N]", (reward.Index + 1).ToNumeral());
        score.SetLocalizedText("[SCORE:_N]", reward.ScoreRequired.Localize());
        status.SetImageAddress(reward.IsCollected ? "SA_CommonComponents[check]"
            : reward.IsWaiting ? "SA_MenuIcons[gift]" : "SA_MenuIcons[lock]");
    }
}
