using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// What the operators of the servers announce.
public static partial class LocalizationUtility
{
    /// <param name="localizationCode">None for the player's language.</param>
    public static string GetDescription(ReltorServerStatus_Status status, string? localizationCode = null) =>
        status.Description.GetValueOrDefault(localizationCode ?? LocalizationManager.Inst?.LocalizationCode ?? LocalizationCode[0])
        ?? status.Description.GetValueOrDefault(LocalizationCode[0])
        ?? "Failed to get Localized Server Status description";
}
