namespace Ostrevan;

/// <summary>What becomes of the wish to join a party.</summary>
/// <param name="Refusal">None for whoever is in.</param>
public readonly record struct JoinedParty(string? Refusal, int Party = 0, PartyVisibility Visibility = PartyVisibility.Public)
    : ISelfPacked<JoinedParty>
{
    public void Pack(Blob blob)
    {
        blob.Pack(Refusal == null);
        if (Refusal != null) blob.Pack(Refusal);
        else blob.Pack((Party, (int)Visibility));
    }

    public static JoinedParty Unpack(Blob blob) =>
        blob.UnpackBool() ? new(null, blob.UnpackInt(), (PartyVisibility)blob.UnpackInt()) : new(blob.UnpackString());
}
