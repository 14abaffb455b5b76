namespace Ostrevan.Client;

/// <summary>After a part of the story: its map is there already, and the hero's piece goes on.</summary>
public sealed class RewardListStoryRewards : MapRewardsMenu
{
    const float MomentSeconds = 0.3f;

    [Template(AssetAddressConstants.Menu_RewardsList_StoryRewards)]
    static SceneObject Build() => Build(new RewardListStoryRewards());

    protected override IEnumerator<Wait> SetOutPlacesAsync()
    {
        MapLitterTile = Map!.GetMapLitterForQuest(Given.QuestId, Given.PartIndex);
        yield break;
    }

    protected override MapLitterContainer? FindNextPlace() => Map?.GetMapLitterForQuest(Given.QuestId, NextPart);

    protected override IEnumerator<Wait> MoveOnAsync()
    {
        NextMapLitterTile.IfExists()?.SetState(MapLitterContainer.State.Active, instant: false, useScales: true);
        yield return Wait.Seconds(MomentSeconds);
        Map?.MoveCharacterPin(NextMapLitterTile);
        yield return Wait.Seconds(MomentSeconds);
        MapLitterTile.IfExists()?.SetState(MapLitterContainer.State.Complete, instant: false, useScales: true);
    }

    protected override void MoveOnAtOnce()
    {
        NextMapLitterTile!.SetState(MapLitterContainer.State.Active, instant: true, useScales: true);
        MapLitterTile.IfExists()?.SetState(MapLitterContainer.State.Complete, instant: true, useScales: true);
        Map?.MoveCharacterPin(NextMapLitterTile);
    }
}
