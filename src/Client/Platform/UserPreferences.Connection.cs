using static Ostrevan.Client.SaveDataManager;

namespace Ostrevan.Client;

public static partial class UserPreferences
{
    /// <summary>Which server the player uses and how the game logs in there. Login details are kept for each server environment.</summary>
    public static class Connection
    {
        static string Version => typeof(Connection).Assembly.GetName().Version?.ToString() ?? "";

        static readonly string[] loginKeys =
            ["Server Member Id", "Server Token", "Local Member Id", "Local Token", "Own Member Id", "Own Token"];

        /// <summary>How this device logs in. Another one gets a login of its own for what the cloud keeps.</summary>
        public static bool IsLoginKey(string key) => loginKeys.Any(start => key.StartsWith(start, StringComparison.Ordinal));

        public static string OnlineServerEnvironmentVersion
        {
            get => GetString("Server Environment Version", "");
            set => SetString("Server Environment Version", value);
        }

        /// <summary>Empty when another version of the game has stored it.</summary>
        public static string OnlineServerEnvironment
        {
            get => OnlineServerEnvironmentVersion == Version
                ? GetString("Server Environment", ClientConstants.ENVIRONMENT_PRODUCTION) : "";
            set
            {
                OnlineServerEnvironmentVersion = Version;
                SetString("Server Environment", value);
            }
        }

        public static string OnlineServerHost
        {
            get => GetString("Server Host", ClientConstants.OnlineServerHost);
            set
            {
                if (string.IsNullOrEmpty(value)) DeleteKey("Server Host");
                else SetString("Server Host", value);
            }
        }

        public static long OnlineServerLoginMemberId
        {
            get => GetLong("Server Member Id" + OnlineServerEnvironment, -1);
            set => SetLong("Server Member Id" + OnlineServerEnvironment, value);
        }

        public static string OnlineServerLoginToken
        {
            get => GetString("Server Token" + OnlineServerEnvironment);
            set => SetString("Server Token" + OnlineServerEnvironment, value);
        }

        public static long OnlineServerCloudId
        {
            get => GetLong("Server Cloud Id" + OnlineServerEnvironment);
            set => SetLong("Server Cloud Id" + OnlineServerEnvironment, value, cloudSave: true);
        }

        public static string OnlineServerCloudToken
        {
            get => GetString("Server Cloud Token" + OnlineServerEnvironment);
            set => SetString("Server Cloud Token" + OnlineServerEnvironment, value, cloudSave: true);
        }

        /// <summary>The server that the game brings along knows other accounts than one that the player has named.</summary>
        static string LocalKind => LocalServer == null ? "Local" : "Own";

        /// <summary>Whoever has not played since accounts were files is known under the first name alone.</summary>
        static string KnownLocalKind => !HasKey($"{LocalKind} Member Id{OnlineServerEnvironment}")
            && LocalServer?.HasFileOf(GetLong($"Local Member Id{OnlineServerEnvironment}", -1)) == true ? "Local" : LocalKind;

        public static long LocalServerLoginMemberId
        {
            get => GetLong($"{KnownLocalKind} Member Id{OnlineServerEnvironment}", -1);
            set => SetLong($"{LocalKind} Member Id{OnlineServerEnvironment}", value);
        }

        public static string LocalServerLoginToken
        {
            get => GetString($"{KnownLocalKind} Token{OnlineServerEnvironment}");
            set => SetString($"{LocalKind} Token{OnlineServerEnvironment}", value);
        }

        public static long LocalServerCloudId
        {
            get => GetLong("Local Cloud Id" + OnlineServerEnvironment);
            set => SetLong("Local Cloud Id" + OnlineServerEnvironment, value, cloudSave: true);
        }

        public static string LocalServerCloudToken
        {
            get => GetString("Local Cloud Token" + OnlineServerEnvironment);
            set => SetString("Local Cloud Token" + OnlineServerEnvironment, value, cloudSave: true);
        }

        /// <summary>A game server on this machine; empty for none.</summary>
        public static string LocalServerAddress =>
            Environment.GetEnvironmentVariable(LocalServerVariable) is { Length: > 0 } named ? named : ownServerAddress;

        /// <summary>The one that the game brings along; none when the player has named another.</summary>
        public static LocalServer? LocalServer { get; set; }

        /// <summary>Where accounts live in a folder of this computer: none while the player is on a server elsewhere.</summary>
        public static LocalServer? OwnServer => IsOnline == true ? null : LocalServer;

        public static bool HasLocalServer => LocalServer != null || LocalServerAddress != "";

        public static void SetOwnServerAddress(string address) => ownServerAddress = address;

        public const string LocalServerVariable = "TWJ_LOCAL_SERVER_URL";
        static string ownServerAddress = "";

        public static int LocalServerPort => ClientConstants.OnlinePort;

        /// <summary>Whether the active login is one of the online server; null before the first login.</summary>
        public static bool? IsOnline { get; private set; }
        public static long LastActiveLoginMemberId { get; private set; } = -1;
        public static string LastActiveLoginToken { get; private set; } = "";
        public static bool DidStartNewAccount { get; set; }

        /// <summary>What the next login uses. The id is −1 when there is none.</summary>
        public static (long MemberId, string Token, long CloudId) FindLogin(bool isLocal)
        {
            if (!isLocal) return (OnlineServerLoginMemberId, OnlineServerLoginToken, OnlineServerCloudId);
            // It lies beside the accounts, so it fits them also when they come from another computer.
            var (memberId, token) = LocalServer?.Login ?? (-1, "");
            if (memberId == -1) (memberId, token) = (LocalServerLoginMemberId, LocalServerLoginToken);
            return (memberId, token, LocalServerCloudId);
        }

        public static void SetActiveLoginDetails(bool? isServer, long memberId, string token) =>
            (IsOnline, LastActiveLoginMemberId, LastActiveLoginToken) = (isServer, memberId, token);

        public static void ResetLoginDetails() => ResetLoginDetails(IsOnline ?? true);

        public static void ResetLoginDetails(bool isServer)
        {
            if (isServer) SetOnlineServerLoginDetails(-1, "");
            else SetLocalServerLoginDetails(-1, "");
            SetActiveLoginDetails(isServer, -1, "");
        }

        public static void ForgetLogins()
        {
            SetOnlineServerLoginDetails(-1, "");
            SetLocalServerLoginDetails(-1, "");
            SetActiveLoginDetails(IsOnline, -1, "");
        }

        /// <summary>The next start of the game logs in with it.</summary>
        /// <returns>False while nobody knows on which server that account is.</returns>
        public static bool TakeLogin(LoginResult login)
        {
            if (IsOnline is not { } isOnline) return false;
            if (login.MemberId != FindLogin(isLocal: !isOnline).MemberId) ForgetProgress();
            if (isOnline) SetOnlineServerLoginDetails(login.MemberId, login.Token ?? "");
            else SetLocalServerLoginDetails(login.MemberId, login.Token ?? "");
            SetCloudDetails(!isOnline, login.CloudId, login.CloudToken ?? "");
            return true;
        }

        public static void SetOnlineServerLoginDetails(long memberId, string token) =>
            (OnlineServerLoginMemberId, OnlineServerLoginToken) = (memberId, token);

        public static void SetLocalServerLoginDetails(long memberId, string token)
        {
            LocalServerLoginMemberId = memberId;
            LocalServerLoginToken = token;
            if (LocalServer != null) LocalServer.Login = (memberId, token);
        }

        /// <summary>What names the account on another device, as it was found in the cloud.</summary>
        internal static (object? Id, object? Token) FindCloudDetails(IReadOnlyDictionary<string, object?> found)
        {
            var kind = IsLocal ? "Local" : "Server";
            return (
                found.GetValueOrDefault($"{kind} Cloud Id{OnlineServerEnvironment}"),
                found.GetValueOrDefault($"{kind} Cloud Token{OnlineServerEnvironment}"));
        }

        internal static long CloudId => IsLocal ? LocalServerCloudId : OnlineServerCloudId;

        /// <summary>Before a server has answered it goes by the one that will be used.</summary>
        static bool IsLocal => IsOnline == null ? HasLocalServer : IsOnline == false;

        /// <summary>Puts the account's details into the cloud again.</summary>
        internal static void RefreshCloudDetails()
        {
            if (IsLocal) SetCloudDetails(isLocal: true, LocalServerCloudId, LocalServerCloudToken);
            else SetCloudDetails(isLocal: false, OnlineServerCloudId, OnlineServerCloudToken);
        }

        /// <summary>Keeps what restores the account on another device. Incomplete details change nothing, and no cloud keeps what lies in
        /// a folder of this computer.</summary>
        public static void SetCloudDetails(bool isLocal, long cloudId, string cloudToken)
        {
            if (cloudId == 0 || string.IsNullOrEmpty(cloudToken) || isLocal && LocalServer != null) return;
            if (isLocal) (LocalServerCloudId, LocalServerCloudToken) = (cloudId, cloudToken);
            else (OnlineServerCloudId, OnlineServerCloudToken) = (cloudId, cloudToken);
            Save(cloudSave: true);
        }
    }

    public static class ConsentOptions
    {
        public static bool HasSeenConsent { get => GetBool("HasSeenAnyConsent", false); set => SetBool("HasSeenAnyConsent", value); }

        /// <param name="messages">Null for those of this platform.</param>
        public static bool ShouldShowConsentMessages(IReadOnlyList<GameVariables.ConsentMessages>? messages = null)
        {
            messages ??= GameVariables.Inst?.GetConsentMessagesForPlatform(checkSavedAnswers: false);
            if (messages == null) return false;
            if (messages.Any(message => !message.GetSaveDataResult())) return true;
            return !HasSeenConsent && (Connection.OnlineServerCloudId < 1 || Connection.OnlineServerCloudToken == "");
        }
    }
}
