namespace Reltor;

/// <summary>The numbers with which both sides make sure that they speak the same language.</summary>
public static class Handshake
{
    public const int Id = 2184;

    /// <summary>Stays, as does the layout of what is sent: what one side has to know beyond it gets a notice or a request.</summary>
    public const int ProtocolVersion = 18;
}
