using System.Diagnostics.CodeAnalysis;

namespace Ostrevan.Client;

/// <summary>The menu to which everything leads back.</summary>
public interface IHomeMenu
{
    /// <summary>Something new may wait there.</summary>
    void RefreshAnchorTabNotifications();
    void RefreshHolidayEventList();

    SceneObject Object { get; }
    /// <summary>The active hero, who may stand in the way of another screen's figure.</summary>
    CharacterPreviewDisplay HeroPortrait { get; }

    /// <summary>Among those that the hub shows within itself.</summary>
    bool TryGetEmbeddedMenu<T>([NotNullWhen(true)] out T? menu) where T : VyrnMenu;
}
