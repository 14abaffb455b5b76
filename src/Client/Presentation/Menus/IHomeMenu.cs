namespace Ostrevan.Client;

/// <summary>The menu to which everything leads back.</summary>
public interface IHomeMenu
{
    /// <summary>Something new may wait there.</summary>
    void RefreshAnchorTabNotifications();
}
