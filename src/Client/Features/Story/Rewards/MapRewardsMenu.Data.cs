namespace Ostrevan.Client;

public abstract partial class MapRewardsMenu
{
    protected static SceneObject Build(MapRewardsMenu menu)
    {
        var root = Build((MapCelebrationMenu)menu);
        root.Add(menu.LevelUp.Object);
        return root;
    }

    [Sample]
    static MenuData Sample() =>
        new InitData([.. Samples.Rewards[..3], .. SkinGroup.Unlock(ProfessionType.Paladin, skinIndex: 1)], questId: 700002, partIndex: 3);

    /// <param name="questId">The chapter.</param>
    /// <param name="partIndex">The part that is done.</param>
    /// <param name="onCloseOverride">In place of closing the menu.</param>
    /// <param name="seasonName">A text key, when the chapter is one of a season.</param>
    public sealed class InitData(
        IReadOnlyList<ResourceChange> rewards, int questId, int partIndex, Action? onCloseOverride = null, string openingAudioEvent = "",
        string seasonName = "") : MenuData
    {
        public IReadOnlyList<ResourceChange> Rewards { get; } = rewards;
        public int QuestId { get; } = questId;
        public int PartIndex { get; } = partIndex;
        public Action? OnCloseOverride { get; } = onCloseOverride;
        public string OnPushAudioEvent { get; } = openingAudioEvent;
        public string SeasonName { get; } = seasonName;

        /// <summary>What a new level has opened.</summary>
        public IReadOnlyList<ResourceChange> LevelUpRewards { get; init; } = [];
    }
}
