namespace Ostrevan.Client;

/// <summary>A room that belongs to a tab of the home hub.</summary>
public interface IAnchorTabRoomController
{
    Member? NetMember { get; }
    AnchorTabType CurrentTab { get; }
}
