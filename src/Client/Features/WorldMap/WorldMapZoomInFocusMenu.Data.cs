using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class WorldMapZoomInFocusMenu
{
    public sealed class InitData : MenuData
    {
        /// <summary>Shows a place as soon as the menu is there.</summary>
        public InitData(Vector3 focusLocation, bool playOnPushComplete = true, int nodesToSpawnQuestId = 0,
            int nodesToSpawnPartIndex = 0) =>
            (FocusLocation, PlayOnPushComplete, NodesToSpawnQuestId, NodesToSpawnPartIndex) = (focusLocation, playOnPushComplete,
                nodesToSpawnQuestId, nodesToSpawnPartIndex);

        /// <summary>Shows a chapter up to a part, and waits to be told where to look.</summary>
        /// <param name="startLocatorName">Where the map opens.</param>
        public InitData(int nodesToSpawnQuestId, int nodesToSpawnPartIndex, bool fadeToBlackOnComplete = false,
            string startLocatorName = "") =>
            (PlayOnPushComplete, NodesToSpawnQuestId, NodesToSpawnPartIndex, FadeToBlackOnComplete, StartLocatorName) =
                (false, nodesToSpawnQuestId, nodesToSpawnPartIndex, fadeToBlackOnComplete, startLocatorName);

        public Vector3 FocusLocation { get; }
        public bool PlayOnPushComplete { get; }
        public int NodesToSpawnQuestId { get; }
        public int NodesToSpawnPartIndex { get; }
        public bool FadeToBlackOnComplete { get; }
        public string StartLocatorName { get; } = "";
    }
}
