namespace Ostrevan.Client;

public partial class MenuSystem
{
    /// <summary>For buttons: a screen that the game does not have yet says so.</summary>
    public static TaskHandle BeginOpenMenu(LayerType layer, string menuAddress, VyrnMenu.MenuData? menuData = null)
    {
        if (Engine.Templates.Exists(menuAddress)) return BeginPushChildMenu(layer, menuAddress, menuData);
        Debug.LogWarning($"There is no screen '{menuAddress}' yet.");
        return MessageDialog.ShowMessage("[SCREEN_LATER_HEADER]", "[SCREEN_LATER]");
    }
}
