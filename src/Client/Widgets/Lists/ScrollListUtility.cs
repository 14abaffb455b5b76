namespace Ostrevan.Client;

/// <summary>Scrolls to what a player is to see.</summary>
public static class ScrollListUtility
{
    /// <returns>False when the entry is seen already.</returns>
    public static bool HighlightEntry(ListView? list, int dataIndex, float tweenTime = 0.15f) =>
        list.Exists() && list.BringIntoView(dataIndex, tweenTime);
}
