namespace Ostrevan.Client;

/// <summary>Where the asset server is.</summary>
public static class ClientServerManager
{
    /// <summary>The name of a file follows directly. The program sets it before the first download.</summary>
    public static string DATA_SERVER_ASSETS_URL { get; set; } =
        Environment.GetEnvironmentVariable("TWJ_ASSETS_SERVER_URL") is { Length: > 0 } address ? address : "https://localhost/Objects/";
}
