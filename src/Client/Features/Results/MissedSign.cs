namespace Ostrevan.Client;

/// <summary>What an enemy had announced, and nobody has answered: told where somebody has lost.</summary>
static class MissedSign
{
    /// <param name="id">Of the status effect; none when nothing has struck.</param>
    public static void Tell(string? id, Label label)
    {
        label.Object.SetActive(id != null);
        if (id == null) return;
        label.SetLocalizedText(
            "[MISSED_SIGN]", LocalizationUtility.GetStatusEffectName(id).Localize(), $"[{id.ToUpperInvariant()}!_HEADER]".Localize());
    }
}
