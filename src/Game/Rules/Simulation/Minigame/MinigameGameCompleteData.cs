namespace Ostrevan;

/// <summary>What the member did in a minigame, counted from the executed actions.</summary>
public class MinigameGameCompleteData : Dictionary<string, object>
{
    public const string KEY_GEMS_DESTROYED_PER_COLOR = "gemsDestroyedPerColor";
    public const string KEY_SPELLS_CAST_PER_MANA_SOURCE = "spellsCastPerManaSource";

    public MinigameGameCompleteData(MinigameInstance battleInstance, MinigameGame battleGameToParse) =>
        throw new NotImplementedException();

    public int[]? GemsDestroyedPerColor => this[KEY_GEMS_DESTROYED_PER_COLOR] as int[];
}
