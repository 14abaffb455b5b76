namespace Ostrevan;

public sealed partial class GameVariables
{
    public class SettingsVariables
    {
        public float MinAllowableAspectRatio { get; private set; } = 1.25f;
        public float MaxAllowableAspectRatio { get; private set; } = 2.34f;
        public int ResolutionWarningInitialDelay { get; private set; } = 15; // seconds
        public int ResolutionWarningDelayBeforeWarning { get; private set; } = 3; // seconds
        public int ResolutionWarningIntervalTime { get; private set; } = 300; // seconds

        public PlatformType[] DeviceNotificationsEnabledPlatforms { get; private set; } =
            [PlatformType.Android, PlatformType.iOS];

        public PlatformType[] EmailNotificationsEnabledPlatforms { get; private set; } = [];
        public List<DeviceInformation>? BlockQuitButtonSteamDevices { get; private set; }
        public List<DeviceInformation>? BlockQuitButtonIOSDevices { get; private set; }

        /// <summary>The devices on which the game must not quit by itself.</summary>
        public List<DeviceInformation?>? BlockQuitButtonAndroidDevices { get; private set; } =
        [
            new("moto g", ["30", "31", "32", "33", "34", "35", "36", "37", "38", "39"]),
            new("moto e", ["29", "30", "31", "32", "33", "34", "35", "36", "37", "38"]),
            new("motorola one", ["30", "31", "32", "33", "34", "35", "36", "37", "38", "39"]),
        ];

        public bool AnyNotificationsEnabled(PlatformType platform) =>
            GetDeviceNotificationsEnabled(platform) || GetEmailNotificationsEnabled(platform);

        public bool GetDeviceNotificationsEnabled(PlatformType platform) =>
            GetNotificationsEnabled(DeviceNotificationsEnabledPlatforms, platform);

        public bool GetEmailNotificationsEnabled(PlatformType platform) =>
            GetNotificationsEnabled(EmailNotificationsEnabledPlatforms, platform);

        public bool GetNotificationsEnabled(PlatformType[] platforms, PlatformType platform) =>
            platforms.Contains(platform);

        public bool IsResolutionAspectRatioAllowable(out float aspectRatio) =>
            IsResolutionAspectRatioAllowable(
                GameServices.Device.ScreenWidth, GameServices.Device.ScreenHeight, out aspectRatio);

        public bool IsResolutionAspectRatioAllowable(int width, int height, out float aspectRatio)
        {
            aspectRatio = (float)width / (height == 0 ? 1 : height);
            return aspectRatio >= MinAllowableAspectRatio && aspectRatio <= MaxAllowableAspectRatio;
        }

        public List<DeviceInformation?>? GetQuitButtonDeviceList() => BlockQuitButtonAndroidDevices;

        public bool IsDeviceQuitBlocked() =>
            IsDeviceQuitBlocked(GameServices.Device.Model, GameServices.Device.OperatingSystem);

        public bool IsDeviceQuitBlocked(string model, string version) =>
            model != "" && version != ""
            && BlockQuitButtonAndroidDevices?.Exists(device => device?.DoesDeviceMatch(model, version) == true) == true;
    }
}
