namespace Ostrevan.Client;

/// <summary>What an enemy had announced, and nobody has answered: told where somebody has lost, with the answer.</summary>
sealed class MissedSign
{
    const float IconSize = 84;

    readonly Image icon = Kit.Icon("", IconSize);
    readonly Label about = Kit.Note(""), answer = Kit.Text("", FontSizes.Heading, bold: true);

    public MissedSign() => Row = Kit.Row(20, icon.Object, Kit.Column(2, about, answer).Growing());

    public SceneObject Row { get; }

    /// <param name="id">Of the status effect; none when nothing has struck.</param>
    public void Tell(string? id)
    {
        Row.SetActive(id != null);
        if (id == null) return;
        icon.Sprite = Kit.Sprite(AssetAddressUtility.StatusEffectIcon(id));
        about.SetLocalizedText("[MISSED_SIGN]", LocalizationUtility.GetStatusEffectName(id).Localize());
        answer.SetLocalizedText($"[{id.ToUpperInvariant()}!_HEADER]");
    }
}
