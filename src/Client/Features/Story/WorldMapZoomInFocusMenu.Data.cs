namespace Ostrevan.Client;

public partial class WorldMapZoomInFocusMenu : VyrnMenu
{
    /// <summary>Glides over the map to a part of the story. The menu alone knows its map; until it is drawn there is no way to go.</summary>
    public virtual TaskHandle BeginFocusOnLocation(int questId, int partIndex) => default;

    /// <param name="startLocatorName">Where the map opens; empty for where it was left.</param>
    public sealed class InitData(int questId, int partIndex, bool fadeToBlackOnComplete = false, string startLocatorName = "") : MenuData
    {
        public int QuestId { get; } = questId;
        public int PartIndex { get; } = partIndex;
        public bool FadeToBlackOnComplete { get; } = fadeToBlackOnComplete;
        public string StartLocatorName { get; } = startLocatorName;
    }
}
