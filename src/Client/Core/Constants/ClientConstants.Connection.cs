namespace Ostrevan.Client;

// Where the servers are.
public static partial class ClientConstants
{
    public const string ENVIRONMENT_DEVELOPMENT = nameof(Constants.EnvironmentType.Development);
    public const string ENVIRONMENT_STAGING_Vyrn = nameof(Constants.EnvironmentType.Staging_Vyrn);
    public const string ENVIRONMENT_STAGING_Brisq = nameof(Constants.EnvironmentType.Staging_Brisq);
    public const string ENVIRONMENT_STAGING = nameof(Constants.EnvironmentType.Staging);
    public const string ENVIRONMENT_PRODUCTION = nameof(Constants.EnvironmentType.Production);

    public const string OnlineServerHostLocal = "localhost";
    public const string OnlineServerHostDev = OnlineServerHostLocal;
    public const string OnlineServerHostProduction = "play.ostrevan.example";
    public const string OnlineServerHostStaging = OnlineServerHostProduction;
    public const string OnlineServerHostStaging_Vyrn = OnlineServerHostProduction;
    public const string OnlineServerHostStaging_Brisq = OnlineServerHostProduction;
    public const string OnlineServerHost = OnlineServerHostProduction;
    public const int OnlinePort = 2674;

    /// <summary>Lists the servers that players can be sent to.</summary>
    public const string OnlineConnectionProduction = "https://play.ostrevan.example/processes";

    /// <summary>Where players get a newer version.</summary>
    public const string DownloadPage = "https://www.ostrevan.example/download";

    /// <summary>Whose assets each server environment uses.</summary>
    public static readonly IReadOnlyDictionary<string, string> AssetBundleEnvironments = new Dictionary<string, string>
    {
        [ENVIRONMENT_DEVELOPMENT] = ENVIRONMENT_DEVELOPMENT,
        [ENVIRONMENT_STAGING_Vyrn] = ENVIRONMENT_DEVELOPMENT,
        [ENVIRONMENT_STAGING] = ENVIRONMENT_STAGING,
        [ENVIRONMENT_STAGING_Brisq] = ENVIRONMENT_STAGING,
        [ENVIRONMENT_PRODUCTION] = ENVIRONMENT_PRODUCTION,
    };

    /// <summary>A developer's own list of connection addresses by environment, beside the program.</summary>
    public static string ConnectionConfigFilePath => Path.Combine(AppContext.BaseDirectory, "connection_config.json");
}
