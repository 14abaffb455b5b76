namespace Ostrevan.Client;

public static partial class LocalizationUtility
{
    public static string LocalizeHelp(this PuzzleGem gem, int gemCount = 0) =>
        GetLocalizedPuzzleGemHelp((int)gem.Color, gem.GemType, gem.GemLevel, out _, gemCount);

    public static bool CanGemBeActivated(PuzzleGem? gem) => gem != null && CanGemBeActivated(gem.GemType);
}
