using static Ostrevan.Client.SaveDataManager;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

public static partial class UserPreferences
{
    // Sound, input and play.
    public static partial class Settings
    {
        public static float SFXValue { get => GetFloat("SFXValue", 0.8f); set => SetFloat("SFXValue", value); }
        public static float MusicValue { get => GetFloat("MusicValue", 0.8f); set => SetFloat("MusicValue", value); }
        public static bool PuzzleHintsEnabled { get => GetFlag("PuzzleHintsValue", true); set => SetBool("PuzzleHintsValue", value); }

        public static float ControllerSensitivityValue
        {
            get => GetFloat("ControllerSensitivity", 0.5f);
            set => SetFloat("ControllerSensitivity", value);
        }

        public static float ControllerDPadSpeedValue
        {
            get => GetFloat("ControllerDPadSpeed", 0.5f);
            set => SetFloat("ControllerDPadSpeed", value);
        }

        public static float ControllerRightClickScrollSpeedValue
        {
            get => GetFloat("ControllerRightStickScrollSpeed", 0.5f);
            set => SetFloat("ControllerRightStickScrollSpeed", value);
        }

        public static bool ControllerVibrationEnabled
        {
            get => GetFlag("ControllerVibrationEnabled", false);
            set => SetBool("ControllerVibrationEnabled", value);
        }

        public static float ControllerVibrationIntensityValue
        {
            get => GetFloat("ControllerVibrationIntensity", 0.8f);
            set => SetFloat("ControllerVibrationIntensity", value);
        }

        public static bool ControllerOverrideCursorPositionsEnabled
        {
            get => GetFlag("ControllerOverrideCursorPositions", true);
            set => SetBool("ControllerOverrideCursorPositions", value);
        }

        public static bool ControllerJoystickSnappingEnabled
        {
            get => GetFlag("JoystickSnapping", false);
            set => SetBool("JoystickSnapping", value);
        }

        public static int ControllerLeftStickInvertedValue
        {
            get => GetInt("ControllerLeftStickAxisInverted", 0);
            set => SetInt("ControllerLeftStickAxisInverted", value);
        }

        public static int ControllerRightStickInvertedValue
        {
            get => GetInt("ControllerRightStickAxisInverted", 0);
            set => SetInt("ControllerRightStickAxisInverted", value);
        }

        public static int ControllerControlSchemeValue
        {
            get => GetInt("ControllerSchemeIndex", 0);
            set => SetInt("ControllerSchemeIndex", value);
        }

        /// <summary>Nothing here taps but gamepads, whose taps belong to their vibration.</summary>
        public static bool HapticsEnabled
        {
            get => GetFlag("HapticsEnabled", ControllerVibrationEnabled);
            set => SetBool("HapticsEnabled", value);
        }

        public static bool AutoplayAutoPickAltar
        {
            get => GetFlag("AutoplayAutoAltars", true);
            set => SetBool("AutoplayAutoAltars", value);
        }

        public static bool AutoplayAutoPickPotion
        {
            get => GetFlag("AutoplayAutoPotions", false);
            set => SetBool("AutoplayAutoPotions", value);
        }

        public static bool ConversationAutoAdvanceEnabled
        {
            get => GetFlag("ConversationAutoAdvanceEnabled", false);
            set => SetBool("ConversationAutoAdvanceEnabled", value);
        }

        public static float ConversationAutoAdvanceWaitTimePercent
        {
            get => GetFloat("ConversationAutoAdvanceWaitTimePercent", 0.5f);
            set => SetFloat("ConversationAutoAdvanceWaitTimePercent", value);
        }

        public static float ConversationTextAnimationMultiplier
        {
            get => GetFloat("ConversationTextAnimationMultiplier", 1);
            set => SetFloat("ConversationTextAnimationMultiplier", value);
        }

        public static int ChatFontSizeIndex { get => GetInt("ChatFontSize", 1); set => SetInt("ChatFontSize", value); }
        public static int MobileDownloadsMode { get => GetInt("MobileDownloadsMode", 0); set => SetInt("MobileDownloadsMode", value); }

        public static LanguageType SelectedLanguage
        {
            get => LocalizationManager.LanguageForNow
                ?? (LanguageType)GetInt("SelectedLanguage", (int)LocalizationManager.GetSupportedSystemLanguage());
            set
            {
                LocalizationManager.LanguageForNow = null;
                SetInt("SelectedLanguage", (int)value);
            }
        }

        public static long LastSupportIdRegenDate { get => GetLong("SupportIdRegenDate"); set => SetLong("SupportIdRegenDate", value); }
        public static string CachedSupportId { get => GetString("CachedSupportId", ""); set => SetString("CachedSupportId", value); }

        /// <summary>Drawn at the first use.</summary>
        public static string UniqueDeviceId
        {
            get
            {
                if (GetString("UniqueDeviceId") == "") SetString("UniqueDeviceId", Guid.NewGuid().ToString());
                return GetString("UniqueDeviceId");
            }
        }
    }
}
