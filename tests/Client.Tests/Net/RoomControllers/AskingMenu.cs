/*
 * A menu that notes the start and end of each request it is told of, and can fail at the end on
 * demand.
 */
using Tabletop;

namespace Ostrevan.Client.Tests.Net.RoomControllers;

/// <summary>Writes down what it hears of its requests.</summary>
sealed class AskingMenu : VyrnMenu
{
    public List<string> Heard { get; } = [];
    public bool FailsAtEnd { get; init; }

    public static AskingMenu Create(bool failsAtEnd = false)
    {
        var menu = new AskingMenu { FailsAtEnd = failsAtEnd };
        new SceneObject("Menu", new RectTransform()) { menu }.Awaken();
        return menu;
    }

    public override void OnSyncInfoStarted(EditableSyncInfo sync) => Heard.Add("started");

    public override void OnSyncInfoCompleted(EditableSyncInfo sync)
    {
        // Noted before the throw, so Heard is complete even when the menu fails.
        Heard.Add(sync.error ? "refused" : "done");
        if (FailsAtEnd) throw new InvalidOperationException("the menu fails");
    }
}
