namespace Ostrevan.Client;

/// <summary>Tells the game that the player has changed settings. Changes of the window come from the screen.</summary>
public static class SettingsManager
{
    static Action<bool>? settingsChanged;

    /// <summary>Gets whether the change may need costly work. A handler is held once.</summary>
    public static event Action<bool>? OnSettingsChanged
    {
        add => settingsChanged = (settingsChanged - value) + value;
        remove => settingsChanged -= value;
    }

    public static void NotifySettingsChanged(bool expensiveChanges) => settingsChanged?.Invoke(expensiveChanges);
}
