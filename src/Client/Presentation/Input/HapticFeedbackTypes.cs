namespace Ostrevan.Client;

/// <summary>Short taps that the player's hand knows apart.</summary>
public enum HapticFeedbackTypes
{
    ImpactLight, ImpactMedium, ImpactHeavy, NotificationError, NotificationWarning, NotificationSuccess, Selection, Count,
}
