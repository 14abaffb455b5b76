namespace Ostrevan;

/// <summary>A season, and what it gives.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Season+SeasonRoomInfo")]
public sealed class SeasonRoomInfo : AdventureRoomInfo
{
    [BlobPack] public Dictionary<string, int> InterstitialPopupIds = [];
    [BlobPack] public SeasonData? SeasonData;
    [BlobPack] public Dictionary<BattlePassType, ResourceRecipe> SeasonPassRewards = [];

    /// <summary>Of the part that comes next.</summary>
    [BlobPack] public ResourceChange[]? StoryQuestRewards;
    [BlobPack] public Dictionary<string, ResourceRecipe>? TaskRewards;

    /// <summary>Each season has a currency of its own; the recipes are the same for all.</summary>
    public void StampCurrency()
    {
        if (TaskRewards == null) return;
        foreach (var recipe in TaskRewards.Values.Concat(AdventureRecipes.Values))
            foreach (var change in ResourceUtility.GetResourceChangesOfType<ChangeIntAddSeasonCurrency>(recipe.Changes))
                change.SeasonType = SeasonData?.FileBase;
    }
}
