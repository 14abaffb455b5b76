using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A few battles one after the other for a chest. Without a hunt the player chooses one; with one they follow it over the
/// map.</summary>
public sealed partial class HuntsMenu : WorldMapMenu
{
    const string ChestMenu = AssetAddressConstants.Menu_ChestActionSingle_Hunts;

    public required PanelHuntsData HuntsPanel { get; init; }
    public required PanelHuntsMap HuntsMap { get; init; }
    public required HeaderLoadoutItems Equipment { get; init; }

    protected override float CoveredBelow => MapCardLayout.CoveredBelow;

    public override void LoadData(MenuData? menuData)
    {
        HuntsPanel.Initialise(this);
        HuntsMap.Initialise(this);
        base.LoadData(menuData);
    }

    protected override void WorldMapEnvironmentLoaded()
    {
        if (HuntsMap.IsShowing) HuntsMap.Show();
    }

    public override void OnEnter()
    {
        RefreshData();
        base.OnEnter();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        HuntsPanel.Hide();
        HuntsMap.Hide();
        base.OnExit(willBePoppedOrReplaced);
    }

    protected override void OnLoadoutChosen()
    {
        Equipment.SetData(NetMember!);
        RefreshGearScoreData();
    }

    internal void BeginHunt(int choice, int hunt) => AskAndShow(
        (ClientRoom_Quests room) => room.Do_BeginHunt(choice, hunt, UserPreferences.PuzzleGame.SelectedBattleDifficulty),
            _ => RefreshData());

    internal void AbandonHunt(int hunt) => AskAndShow((ClientRoom_Quests room) => room.Do_AbandonHunt(hunt), _ => RefreshData());

    internal void CollectRewards(int hunt) => AskAndShow((ClientRoom_Quests room) => room.Do_CollectHuntRewards(hunt),
        rewards => ShowChest(rewards.OfType<ChangeObjectAdd>().Select(reward => reward.Field).OfType<ChestResource>().FirstOrDefault()));

    public void RefreshData()
    {
        if (NetMember is { } member) Equipment.SetData(member);
        UpdatePanelVisibility();
    }

    public void RefreshGearScoreData()
    {
        HuntsPanel.RefreshGearScoreData();
        HuntsMap.RefreshGearScoreData();
    }

    public void UpdatePanelVisibility()
    {
        if (NetMember?.GetActiveHero()?.ActiveHuntProgress != null)
        {
            HuntsPanel.Hide();
            HuntsMap.Show();
        }
        else
        {
            HuntsMap.Hide();
            HuntsPanel.Show();
        }
    }

    /// <summary>The words on the bar of a hunt: once only the chest is left, no part is under way.</summary>
    internal static string GetProgressText(HuntProgressResource progress) =>
        progress.IsHuntComplete() ? ProgressBar.Done : ProgressBar.PartUnderWay;

    /// <summary>It stands on the left, for the picture shows its owners on the right.</summary>
    internal static void ShowChestOf(HuntData hunt, MetroTile tile)
    {
        tile.SetIconImage(ResourceCache.TypeHash["ChestRegular"], hunt.ChestTier);
        tile.ResourceIcon!.Object.Within(new Vector2(0.03f, 0.68f), new Vector2(0.16f, 0.95f));
    }

    /// <summary>What the player does with it comes before the next hunt.</summary>
    void ShowChest(ChestResource? chest)
    {
        if (chest == null) RefreshData();
        else
            Owner!.BeginPushChildMenu(ChestMenu, new ChestActionSingleMenu.InitData(
                chest, _ => RefreshData(), Tutorials.StepId.Invalid, HuntsMap.MainTile.ResourceIcon!.Rectangle, ""));
    }
}
