namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>A question shown at the first start. The texts are localisation keys.</summary>
    public class ConsentMessages(
        string heading, string message, string externalURL, string button0Name, string button1Name,
        PlatformType[]? overridePossiblePlatforms, bool urlRequiresSecure)
    {
        public string Heading = heading;
        public string Message = message;
        public string Button0Name = button0Name;
        public string Button1Name = button1Name;
        public string ExternalURL = externalURL;
        public bool URLRequiresSecure = urlRequiresSecure;

        /// <summary>The only platforms that show it; null for all.</summary>
        public PlatformType[]? OverridePossiblePlatforms = overridePossiblePlatforms;

        /// <summary>Under which the answer is kept for the user; null to ask every time.</summary>
        public string? SaveDataKey;

        public bool CanShowOnPlatform(PlatformType platform) =>
            OverridePossiblePlatforms == null || OverridePossiblePlatforms.Contains(platform);

        public bool HasSaveDataKey() => !string.IsNullOrEmpty(SaveDataKey);

        public bool GetSaveDataResult() => !HasSaveDataKey() || GameServices.UserData.GetBool(SaveDataKey!, false);

        public void SetSaveDataResult(bool value)
        {
            if (HasSaveDataKey()) GameServices.UserData.SetBool(SaveDataKey!, value, true);
        }
    }
}
