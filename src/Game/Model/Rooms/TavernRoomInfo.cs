namespace Ostrevan;

/// <summary>What the citadel has on offer.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Tavern+RoomInfo")]
public sealed class TavernRoomInfo
{
    /// <summary>By quest.</summary>
    [BlobPack] public Dictionary<int, ResourceChange[]> CurrentFirstTimeClearSideQuestRewards = [];

    /// <inheritdoc cref="CurrentFirstTimeClearSideQuestRewards"/>
    [BlobPack] public Dictionary<int, ResourceChange[]> CurrentSideQuestRewards = [];

    /// <summary>What follows from the answer that brings this.</summary>
    [BlobPack] public ChangeSet? PendingChanges;
    [BlobPack] public List<ResourceRecipe> RecoveringMinionRecipes = [];

    /// <summary>Once: they join the changes of the answer, of which those that are made already are not made again.</summary>
    public void ApplyPendingChanges(ChangeSet changeSet, Member member)
    {
        if (PendingChanges == null) return;
        changeSet.AddChanges(PendingChanges.Changes);
        member.ApplyChangeSet(changeSet, capResource: false);
        PendingChanges = null;
    }
}
