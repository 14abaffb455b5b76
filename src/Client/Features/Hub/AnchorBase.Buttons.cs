namespace Ostrevan.Client;

// Where the buttons lead.
public sealed partial class AnchorBase
{
    public void OnButtonGear() => Open(
        "Inventory/PF_Menu_Inventory", new InventoryMenu.InitData(InventoryMenu.DisplayModeType.Gear, gearElementFilterFlags: 0, ""));

    public void OnButtonShowTavern() => Open("PF_Menu_Tavern");
    public void OnButtonShowKingdom() => Open("PF_Menu_KingdomLanding");
    public void OnButtonShowBattles() => Open("PF_Menu_Battles");
    public void OnButtonShowShop() => Open("PF_Menu_Shop");
    public void OnButtonShowSession() => Open("PF_Menu_Session");

    public void OnButtonActiveSeason()
    {
        if (!InputBlocked) OpenSeason();
    }

    /// <summary>The season takes long to load; the word that there is none yet does not.</summary>
    internal static void OpenSeason()
    {
        const string address = "PF_Menu_Season";
        if (Engine.Templates.Exists(address)) LoadingScreenUtility.DoWithLoadingScreen(OpenAsync());
        else MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, address);

        static IEnumerator<Wait> OpenAsync()
        {
            yield return Wait.NextFrame;
            yield return Wait.For(MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, address));
        }
    }

    void Open(string address, MenuData? menuData = null)
    {
        if (!InputBlocked) MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, address, menuData);
    }

    void OnTimedEventSelected(HolidayEventsList.TimedEventType type, int id)
    {
        switch (type)
        {
            case HolidayEventsList.TimedEventType.HolidayEvent: Open("PF_Menu_HolidayEvent", new HolidayEventMenu.InitData(id)); break;
            case HolidayEventsList.TimedEventType.Adventure: Open("PF_Menu_Adventure"); break;
            case HolidayEventsList.TimedEventType.QuestPass: Open("QuestPass/PF_Menu_QuestPass"); break;
            case HolidayEventsList.TimedEventType.Freebie:
                MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, "Menu_FreebieInterstitial", new FreebieInterstitialMenu.InitData(id));
                break;
            default: throw new InvalidOperationException($"Unhandled Timed Event Selected {type}");
        }
    }
}
