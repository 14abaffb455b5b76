namespace Ostrevan.Client;

/// <summary>A menu with choices that may wait to be applied.</summary>
public interface IUnsavedMenu
{
    /// <summary>Asks what becomes of them before the player leaves.</summary>
    void Leave(Action leave);
}
