namespace Reltor;

/// <summary>One connection to a server. It is used once; after a loss its owner makes another.</summary>
public interface IClientSocket : IDisposable
{
    string RemoteAddress { get; }
    void Close();
    void Connect(string url);
    void Disconnect();
    void Flush();
    bool GetClosed();
    bool GetConnected();
    bool GetConnecting();
    bool GetPending();
    void Queue(Blob payload);
    Blob? Recieve();
}

public interface IClientSocketFactory
{
    IClientSocket CreateSocket();
}

public sealed class GenericClientSocketFactory : IClientSocketFactory
{
    public IClientSocket CreateSocket() => new ClientSocket();
}
