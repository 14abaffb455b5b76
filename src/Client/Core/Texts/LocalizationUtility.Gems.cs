using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// What a gem on the board does: matched, destroyed, pressed, or only lying there.
public static partial class LocalizationUtility
{
    /// <summary>Letters are thin: on dark wood they need more light than a gem.</summary>
    const float Lightened = 0.4f;

    /// <param name="activateExists">Whether the text tells of a press.</param>
    /// <param name="canBeActivated">Only some battles let a press set off gems of this type.</param>
    public static string GetLocalizedPuzzleGemHelp(
        int gemColor, int gemType, int gemLevel, out bool activateExists, int gemCount = 0, bool canBeActivated = true)
    {
        var text = "";
        var isBig = gemLevel > 0;
        var color = TextUtility.ColorToHex(
            gemColor < 0 ? Color.White : Color.Lerp(ColorPaletteManager.GetColorForGem((GemColor)gemColor), Color.White, Lightened));
        var indent = gemType < (int)GemColor.BaseGemTypeCount ? "32%" : "25%";
        Add(GetGemMatches(gemType), "[GEM_HELP_MATCHES]");
        Add(GetGemWhenMatched(gemType, isBig), "[GEM_HELP_WHEN_MATCHED]", gemCount.Localize());
        Add(GetGemWhenDestroyed(gemType, isBig), "[GEM_HELP_WHEN_DESTROYED]", gemCount.Localize());
        if (gemLevel >= GameVariables.Inst.BigGemLevelForGoldBonus)
            Add("[BIG_GEM_WHEN_MATCHED_GOLD]", "[GEM_HELP_EXTRA_LINE]", GameVariables.Inst.BigGemGoldBonus.Localize());
        activateExists = canBeActivated && Add(GetGemWhenActivated(gemType), "[GEM_HELP_WHEN_ACTIVATED]");
        Add(GetGemInPlay(gemType), "[GEM_HELP_IN_PLAY]");
        return text;

        bool Add(string key, string line, params object[] args) =>
            AddLocalizationIfEntryExists(ref text, key, line, color, textIndent: indent, checkLocCodeParams: args);
    }

    /// <summary>Adds a line where there is something to tell.</summary>
    /// <param name="checkLocCode">What is told.</param>
    /// <param name="mainLocalizationCode">How the line is laid out.</param>
    public static bool AddLocalizationIfEntryExists(
        ref string messageString, string checkLocCode, string mainLocalizationCode, string colorHex, LocalizationManager? locMan = null,
        bool addNewLine = true, string textIndent = "35%", params object[] checkLocCodeParams)
    {
        if ((locMan ?? LocalizationManager.Inst)?.EntryExists(checkLocCode) != true) return false;
        if (addNewLine && messageString != "") messageString += "\n";
        messageString += Text(mainLocalizationCode, colorHex, textIndent, Text(checkLocCode, checkLocCodeParams));
        return true;
    }

    public static bool CanGemBeActivated(int gemType) => Exists(GetGemWhenActivated(gemType));
}
