namespace Ostrevan.Client;

/// <summary>The client's main loop as far as menus ask for it. There is no home hub and no daily reset yet; both say so.
/// </summary>
public static class StructureController
{
    public static TaskHandle BeginReturnToAnchorMenu(AnchorTabType tab)
    {
        Debug.LogWarning("There is no home hub to return to yet.");
        return default;
    }

    public static TaskHandle BeginDailyReset(bool returnToAnchor)
    {
        Debug.LogWarning("The day is not begun anew yet.");
        return default;
    }
}
