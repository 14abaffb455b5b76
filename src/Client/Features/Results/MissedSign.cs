namespace Ostrevan.Client;

/// <summary>What an enemy had announced, and nobody has answered.</summary>
/// <param name="Answer">That would have stopped it.</param>
public sealed record MissedSign(string Name, string Answer)
{
    /// <summary>Stands where somebody has lost; a label without a text takes no place.</summary>
    public static void Tell(MissedSign? sign, Label label)
    {
        label.Object.SetActive(sign != null);
        if (sign != null) label.SetLocalizedText("[MISSED_SIGN]", sign.Name, sign.Answer);
    }
}
