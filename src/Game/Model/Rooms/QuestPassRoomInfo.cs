namespace Ostrevan;

/// <summary>What the levels and the tasks of the quest pass are worth.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_QuestPass+RoomInfo")]
public sealed class QuestPassRoomInfo
{
    /// <summary>By level.</summary>
    [BlobPack] public ResourceRecipe[] FreeRewardTrack = [];

    /// <inheritdoc cref="FreeRewardTrack"/>
    [BlobPack] public ResourceRecipe[] PremiumRewardTrack = [];

    /// <summary>Those of the day, of the week and of the whole pass.</summary>
    [BlobPack] public TaskData[][] QuestPassTasksData = [];
}
