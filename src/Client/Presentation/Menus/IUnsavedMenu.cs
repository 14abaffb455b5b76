namespace Ostrevan.Client;

/// <summary>A menu with choices that may wait to be applied.</summary>
public interface IUnsavedMenu
{
    /// <summary>Asks what becomes of them before the player leaves. Whoever goes back from the question stays.</summary>
    void Leave(Action leave);
}
