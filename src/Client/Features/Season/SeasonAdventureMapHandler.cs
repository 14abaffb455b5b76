using System.Numerics;
using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>The map on which a season's story is played.</summary>
public sealed class SeasonAdventureMapHandler(SeasonMenu menu, AdventureMapView view) : AdventureMapHandler<SeasonData>(menu, view)
{
    protected override AdventureProgressResource? FindProgress() =>
        Menu.NetMember?.GetAdventureProgressByAdventureId<AdventureProgressResource>(ActiveAdventureContainerData.AdventureId);

    protected override bool CanGoOn => menu.IsSeasonOpen;

    /// <summary>It goes ahead where there is only one way.</summary>
    protected override int PinNode => NextNodeIds is [var next] && ActiveAdventureData!.TryGetNodeInGroup(next, ActiveNodeGroupData!, out _)
        ? next : base.PinNode;

    protected override AdventureNodeUI.NodeConfig CreateNodeConfig() => new(HideStepsIfInaccessable: true, ShowFooterLabels: false);

    protected override void SetCameraLevel(WorldMapController worldMapController) => worldMapController.SetToSeasonAdventureLevel();

    /// <summary>A stop may lie above the ground.</summary>
    protected override Vector3 FindPlace(WorldMapController world, Node node) =>
        node.LocationHeight > 0 ? node.Location : base.FindPlace(world, node);

    /// <summary>The card of a stop has come or gone.</summary>
    public Action? CardChanged { get; set; }

    public override void ShowForkNote()
    {
        base.ShowForkNote();
        CardChanged?.Invoke();
    }

    /// <summary>The archive pays in other money, of which there may be some already.</summary>
    public override List<ResourceChange> GetRewardStepRewards(NodeStepReward nodeStepReward, int nodeId)
    {
        var rewards = SeasonUtility.ConvertSeasonCurrencyRewards(
            [.. base.GetRewardStepRewards(nodeStepReward, nodeId)], menu.IsArchivedSeason,
            isReplay: AdventureProgress is AdventureSeasonProgressResource run && run.IsNodeRewarded(nodeId));
        return [.. RewardUtility.GetConsolidatedResourceChanges(rewards).OfType<ResourceChange>()];
    }

    protected override void DoBattleAction(NodeStepBattle battle, AdventureStepGroup at) => Prepare(battle, at, "SEASON",
        new MetroTile.Config
        {
            TitleText = LocalizationManager.GetText("[CHAPTER_N]", at.NodeGroup.ChapterNumber.ToNumeral()),
            SubTitleText = at.Node.Name ?? "",
            BackgroundImageOverride = AssetAddressUtility.SeasonBackground(ActiveAdventureContainerData.FileBase ?? ""),
        }, canStart: () => true);

    /// <summary>By the difficulty of the story.</summary>
    protected override int ChooseReward(NodeStepReward reward) =>
        Math.Clamp(AdventureProgress?.Difficulty ?? 0, 0, reward.RecipeIds!.Length - 1);
}
