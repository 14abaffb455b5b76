using System.Globalization;
using static Ostrevan.Client.SaveDataManager;

namespace Ostrevan.Client;

/// <summary>What the game remembers for the player on this device, each under a key that never changes.</summary>
public static partial class UserPreferences
{
    /// <summary>On only when exactly 1 is stored.</summary>
    static bool GetFlag(string key, bool defaultVal) => GetInt(key, defaultVal ? 1 : 0) == 1;

    /// <summary>The store has no 64-bit numbers, so they are kept as text.</summary>
    static long GetLong(string key, long defaultVal = 0) =>
        long.TryParse(GetString(key), CultureInfo.InvariantCulture, out var value) ? value : defaultVal;

    static void SetLong(string key, long value, bool cloudSave = false) =>
        SetString(key, value.ToString(CultureInfo.InvariantCulture), cloudSave);

    public static class Application
    {
        public static bool AllowGameCheats => false;
    }

    public static class Asset
    {
        /// <summary>0 standard, 1 high, 2 ultra high.</summary>
        public static int QualityLevel { get => GetInt("AssetQuality"); set => SetInt("AssetQuality", Math.Clamp(value, 0, 2)); }
    }

    public static class FpsCounter
    {
        public static bool Show { get => GetFlag("ShowFPSCounter", false); set => SetBool("ShowFPSCounter", value); }
        public static int Size { get => GetInt("FPSCounterSize", 24); set => SetInt("FPSCounterSize", value); }
    }

    public static class GamePreferences
    {
        public static int MinionMissionSorting { get => GetInt("MinionMissionSorting", 0); set => SetInt("MinionMissionSorting", value); }
    }

    public static class CheatMenu
    {
        /// <summary>From where places are well seen, as the model viewer writes it.</summary>
        public static string CameraPoses { get => GetString("CameraPoses", ""); set => SetString("CameraPoses", value); }

        public static int CheatsConversationChapter
        {
            get => GetInt("CheatsConversationChapterKey", 0);
            set => SetInt("CheatsConversationChapterKey", value);
        }

        public static int CheatsConversationPart
        {
            get => GetInt("CheatsConversationPartKey", 0);
            set => SetInt("CheatsConversationPartKey", value);
        }

        public static int CheatsConversationStep
        {
            get => GetInt("CheatsConversationStepKey", 0);
            set => SetInt("CheatsConversationStepKey", value);
        }

        public static int CheatsConversationDebugText
        {
            get => GetInt("CheatsConversationDebugText", 1);
            set => SetInt("CheatsConversationDebugText", value);
        }

        public static int CheatsConversationAutoAdvance
        {
            get => GetInt("CheatsConversationAutoAdvance", 1);
            set => SetInt("CheatsConversationAutoAdvance", value);
        }

        public static int CheatsConversationActiveHero
        {
            get => GetInt("CheatsConversationActiveHero", 0);
            set => SetInt("CheatsConversationActiveHero", value);
        }
    }
}
