namespace Ostrevan.Client;

/// <summary>Adds to the templates what is seen of status effects.</summary>
sealed class StatusTemplateSource(IAssetSource others, DataAssetSource<StatusEffectLook> looks) : IAssetSource
{
    static readonly string prefix = AssetAddressUtility.StatusEffectEffect("");

    public bool Exists(string address) => IdOf(address) != null || others.Exists(address);

    public EngineObject? Create(string address) => IdOf(address) is { } id
        ? new Template(address, () => StatusLooks.Build((StatusEffectLook)looks.Create(id))) : others.Create(address);

    string? IdOf(string address) =>
        address.StartsWith(prefix, StringComparison.Ordinal) && address[prefix.Length..] is var id && looks.Exists(id) ? id : null;
}
