using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

// Where developers choose the server. Its names and addresses stand in a file beside the program.
public sealed partial class EntryMenu
{
    const string NoEnvironment = "Not Set";

    readonly List<string> connectionKeys = [];

    public void UpdateEnvironmentKeys()
    {
        connectionKeys.Clear();
        CurrentEnvironmentText.SetOptions([]);
        Engine.Web.Get(new Uri(ClientConstants.ConnectionConfigFilePath), SetUpEnvironmentOptions);
    }

    /// <exception cref="IOException">There is no list.</exception>
    public void SetUpEnvironmentOptions(WebRequest request)
    {
        if (request.Error is { } error) throw new IOException(error);
        var addresses = JsonUtility.DeserializeObject<Dictionary<string, string>>(request.Text) ?? [];
        connectionKeys.AddRange([NoEnvironment, .. addresses.Keys]);
        CurrentEnvironmentText.SetOptions(connectionKeys);

        var saved = Connection.OnlineServerEnvironment;
        if (saved != "" && !addresses.ContainsKey(saved))
        {
            Debug.Log($"Saved Environment ({saved}) was not present in possible connections. Clearing...");
            saved = "";
        }
        if (addresses.Count == 1 || saved == "") SetEnvironment(Math.Min(1, addresses.Count));
        else SetEnvironment(connectionKeys.IndexOf(saved));
    }

    /// <param name="index">Within the list; 0 stands for none.</param>
    public void SetEnvironment(int index)
    {
        CurrentEnvironmentText.SetWithoutNotify(index);
        Connection.OnlineServerEnvironment = index == 0 ? "" : connectionKeys[index];
        UpdatePlayButtonState();
    }

    public void UpdatePlayButtonState()
    {
        var environment = Connection.OnlineServerEnvironment;
        PlayGameButton.Interactable = environment != "";
        PlayGameButtonText.Text = environment == "" ? "Select an Environment in Settings to continue" : "Play Game - " + environment;
    }
}
