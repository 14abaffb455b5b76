namespace Reltor;

/// <summary>The numbers with which both sides make sure that they speak the same language.</summary>
public static class Handshake
{
    public const int Id = 2184;

    /// <summary>Raised with every change after which an older client or server would misread what the other one sends.</summary>
    public const int ProtocolVersion = 19;
}
