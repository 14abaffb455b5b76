namespace Ostrevan.Client;

/// <summary>How many crests a kingdom has, and its place among the others.</summary>
public sealed class CrestAmountDisplay : VyrnBehaviour
{
    const float IconSize = 34;

    readonly Label amountLabel = Kit.Text("", bold: true), titleLabel = Kit.Note(""), rankLabel = Kit.Note("", Palette.Brass),
        timeLabel = Kit.Note("");
    readonly SceneObject timeGroup;

    public CrestAmountDisplay()
    {
        foreach (var label in new[] { amountLabel, titleLabel, rankLabel }) label.Wraps = false;
        timeGroup = Kit.Hourglass(timeLabel);
        var amount = Kit.Row(8, Kit.Icon("SA_Resources[crests]", IconSize).Object, amountLabel.Object, rankLabel.Object);
        foreach (var row in new[] { amount, timeGroup }) row.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        Kit.Column(2, amount, titleLabel.Object, timeGroup).Add(this);
    }

    /// <param name="rankIndex">From 0; negative for none.</param>
    /// <param name="expireTime">When counting begins anew; 0 for never.</param>
    public void SetData(int amount, string titleText, int rankIndex, long expireTime, long dateOffset, Action? onExpired = null)
    {
        amountLabel.SetLocalizedText(amount);
        titleLabel.SetLocalizedText(titleText);
        rankLabel.Object.SetActive(rankIndex >= 0);
        rankLabel.SetLocalizedText("[KINGDOM_PLACE_N]", (rankIndex + 1).Localize());
        timeGroup.SetActive(expireTime > 0);
        if (expireTime > 0) MecUtility.BeginUpdateCountdownLabel(timeLabel, expireTime, dateOffset, onExpired);
    }
}
