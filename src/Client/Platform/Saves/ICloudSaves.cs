namespace Ostrevan.Client;

/// <summary>A platform that keeps the player's account for their other devices.</summary>
public interface ICloudSaves
{
    /// <summary>Whether the platform is still looking for an account.</summary>
    bool IsPending { get; }

    /// <summary>Whether it keeps an account that can be restored.</summary>
    bool HasValidCloudSaveData { get; }

    /// <summary>Whether that is another one than the player's own here.</summary>
    bool KeepsOther { get; }

    /// <summary>Asks the platform what it keeps by now.</summary>
    TaskHandle Look();

    /// <summary>What is wrong with the account that it keeps, as codes for the support; empty when all is well.</summary>
    string FindFaults();

    /// <summary>The key of a text when the platform runs out of room; else empty.</summary>
    string StorageWarning { get; }

    /// <summary>Keeps the account as it is now, unless another one lies there.</summary>
    void Refresh();

    /// <summary>Keeps it in place of the other one, which the player gives up.</summary>
    void Replace();

    /// <summary>After the player has signed in while playing: an older account there is offered before this one takes its place.</summary>
    TaskHandle JoinAccount();

    /// <summary>Signs the player in, if need be, and offers the account that is kept. Errors are shown.</summary>
    TaskHandle RequestCloudSaveAccountLink(float timeOut);
}
