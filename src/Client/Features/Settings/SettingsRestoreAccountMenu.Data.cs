namespace Ostrevan.Client;

public partial class SettingsRestoreAccountMenu : VyrnMenu
{
    /// <summary>For an account that the platform has saved. Without this the player names it by e-mail address.</summary>
    public sealed class RestoreMenuData(long cloudId, string cloudToken) : MenuData
    {
        public long CloudId { get; } = cloudId;
        public string CloudToken { get; } = cloudToken;

        public bool HasValidCloudData() => CloudId != 0 && !string.IsNullOrEmpty(CloudToken);
    }
}
