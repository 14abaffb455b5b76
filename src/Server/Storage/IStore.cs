namespace Ostrevan.Server.Storage;

/// <summary>A part of what the database keeps, which gathers what a request changes.</summary>
interface IStore
{
    /// <summary>Writes what is gathered.</summary>
    void Write();

    /// <param name="isStored">False when the disk has what it had before.</param>
    void End(bool isStored);
}
