using Ostrevan.Adventure;

namespace Ostrevan.Client;

/// <summary>The map of an event, on which a hero goes all the way alone.</summary>
public sealed class EventAdventureMapHandler(AdventureMapMenu menu, AdventureMapView view)
    : AdventureMapHandler<AdventureEventData>(menu, view)
{
    const int FirstLocator = 500;

    protected override AdventureProgressResource? FindProgress() => menu.FindRun(ActiveAdventureContainerData);

    /// <summary>The shop sells energy and waymarks, and is closed to whoever is down. They don't begin at what brings them back for gems:
    /// who only presses on would buy it.</summary>
    public override RectTransform? Help =>
        (menu.Supplies.ShopButton.Object.ActiveSelf ? menu.Supplies.ShopButton.Button : menu.GearButton.Button).Rectangle;

    protected override int GetLocatorId(Node node) => FirstLocator + Array.IndexOf(ActiveNodeGroupData!.Nodes!, node);

    protected override void DoBlockerAction(NodeStepBlocker blocker, AdventureStepGroup at)
    {
        if (IsCorrectHero()) base.DoBlockerAction(blocker, at);
    }

    protected override void DoBattleAction(NodeStepBattle battle, AdventureStepGroup at) => Prepare(
        battle, at, menu.Run!.FindNextMorning() == null ? "ADVENTURE_LAST_DAY" : "ADVENTURE", new MetroTile.Config
        {
            TitleText = "[ADVENTURE_BATTLE_HEADER]", SubTitleText = "[ADVENTURE_STEP_BATTLE_DESC]",
            BackgroundImageOverride = ActiveAdventureContainerData.BackgroundAddress ?? "",
        }, () => IsInItsRoom() && IsCorrectHero());

    /// <summary>The player may have been led elsewhere meanwhile.</summary>
    bool IsInItsRoom()
    {
        if (menu.AdventureRoom?.EventData.Id == ActiveAdventureContainerData.Id) return true;
        MessageDialog.ShowError("[ERROR_OUT_OF_DATE]");
        return false;
    }

    /// <summary>Another hero has to begin anew.</summary>
    bool IsCorrectHero()
    {
        if (menu.Run is not { } run || run.IsOf(Member.GetActiveHero())) return true;
        AdventureMapMenu.ConfirmLoss(
            "[ADVENTURE_WRONG_HERO_HEADER]", "[ADVENTURE_RESET_MESSAGE_WRONG_HERO]".Localize(Member.GetHero(run.ActiveHeroId)?.Name ?? ""),
            menu.BeginAnew);
        return false;
    }
}
